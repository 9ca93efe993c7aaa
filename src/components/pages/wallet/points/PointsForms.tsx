import { useState } from 'react';
import { change } from '@/api/call';
import { useContactNames } from '@/chat/ContactNames';
import { tellFailure } from '@/components/organism/loading/useChange';
import { tell } from '@/components/organism/wallet/tell';
import { store, useAppSelector } from '@/store/store';
import { inSentence } from '@/translations/inSentence';
import { textOf } from '@/translations/useText';
import { wordOf } from '@/translations/words';
import { RecipientForm, type Run } from '../send/RecipientForm';
import { RequestCard } from '../send/RequestCard';
import { words } from '../words';
import { answerRequest, type End, givePoints, type PointsRequest, pointsRequests } from './points';

/** Without an account to look for, whoever is chosen is found. */
const found = { accountId: '' };

/** Says how it ended. Tells whether the form starts anew: what may have happened isn't offered again. */
async function tellEnd(end: End, success: string, unclear: string): Promise<boolean> {
  if (end === 'done') await tell('Success', success);
  else if (end === 'unclear') await tell('Error', unclear);
  else await tell('Error', end === 'notSent' ? textOf('app', 'noLine') : 'something went wrong');
  return end === 'done' || end === 'unclear';
}

async function refuse(): Promise<boolean> {
  await tell('Error', 'Please enter lumi points');
  return false;
}

const hasPoints = (points: string | number) => points !== '' && Number(points) !== 0;

/** Sends Lumi points, and answers who has asked for some. */
export function SendPoints() {
  const people = useAppSelector(state => state.wallet.favourite);
  const answered = useAppSelector(state => state.wallet.answeredPoints);
  const contactName = useContactNames();
  const [requested, setRequested] = useState<PointsRequest[]>([]);
  const nameOf = (username: string) =>
    people.find(person => person.username === username)?.name || contactName(username) || username;

  const find = async () => {
    setRequested([]);
    pointsRequests().then(setRequested, () => undefined);
    return found;
  };
  const accept = async (request: PointsRequest) => {
    if (!hasPoints(request.vuzeZovaro)) return refuse();
    const unclear = wordOf(words, 'sentMaybe', { who: nameOf(request.requestByUsername) });
    return tellEnd(await answerRequest(request), 'Vuzezovaro sent successfully', unclear);
  };
  const decline = async ({ _id }: PointsRequest) => {
    const outcome = await change('social.updateRequest', { body: { requestId: _id, status: 'sent' } });
    tellFailure(outcome);
    if (outcome.is === 'done') setRequested(all => all.filter(other => other._id !== _id));
    return false;
  };
  const cards = (run: Run) =>
    requested
      .filter(({ _id }) => !answered.includes(_id))
      .map(request => (
        <RequestCard
          key={request._id}
          title={`${inSentence(nameOf(request.requestByUsername))} has requested Lumi points.${request.vuzeZovaro}`}
          onAccept={() => run(() => accept(request))}
          onDecline={() => run(() => decline(request))}
        />
      ));

  return (
    <RecipientForm
      units="points"
      picker="Select Recipient"
      buttons={['Next', 'Send']}
      strip={{ people }}
      find={find}
      act={async ({ recipient: { username, name }, amount }) =>
        amount
          ? tellEnd(
              await givePoints(username, amount),
              'Vuzezovaro send successfully',
              wordOf(words, 'sentMaybe', { who: name }),
            )
          : refuse()
      }
      cards={cards}
    />
  );
}

/** Asks somebody for Lumi points. */
export function RequestPoints() {
  const people = useAppSelector(state => state.wallet.favourite);
  return (
    <RecipientForm
      units="points"
      picker="Select Recipient"
      buttons={['Next', 'Request']}
      strip={{ people }}
      find={async () => found}
      act={async ({ recipient: { username, name }, amount }) => {
        const vuzeZovaro = Number.parseFloat(amount);
        if (!vuzeZovaro) return refuse();
        const requestByUsername = store.getState().userData.user.username;
        const body = { requestToUsername: username, requestByUsername, vuzeZovaro };
        const { is } = await change('social.createRequest', { body });
        return tellEnd(is, 'Requested lumi points successfuly', wordOf(words, 'pointsAskedMaybe', { who: name }));
      }}
    />
  );
}
