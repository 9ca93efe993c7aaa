/*
 * Two forms for Lumi points, both built on RecipientForm: one sends them or answers requests for
 * them, the other asks somebody for them. Each passes a find function, which accepts everybody,
 * and an act function, which does the work and tells its end through tellPoints. SendPoints also
 * keeps the list of requests received, shown as cards to accept or decline. Amounts that count as
 * none are turned away by refuse before anything is sent.
 */
import { useState } from 'react';
import type { End } from '@/api/once/row';
import { useArrivedLate } from '@/api/once/useArrivedLate';
import { tellFailure } from '@/api/tellFailure';
import { useContactNames } from '@/chat/ContactNames';
import { alert } from '@/platform/notices';
import { useAppSelector } from '@/store/store';
import { inSentence } from '@/translations/inSentence';
import { RecipientForm, type Run } from '../send/RecipientForm';
import { tellEnd } from '../tellEnd';
import { askForPoints, declinePoints, givePoints, type PointsRequest, pointsRequests } from './points';

/** Points need no account, so everybody counts as found. */
const found = { accountId: '' };

const tellPoints = (end: End<unknown>, success: string) => tellEnd(end, ['Success', success], 'something went wrong');

async function refuse(): Promise<boolean> {
  await alert('Error', 'Please enter lumi points');
  return false;
}

/**
 * Takes the points of a request as text or number: '', '0' and 0 count as none, '5' and 5 as some.
 */
const hasPoints = (points: string | number) => points !== '' && Number(points) !== 0;

/** The form for sending Lumi points, or answering a request for some. */
export function SendPoints() {
  const people = useAppSelector(state => state.wallet.favourite);
  const answered = useAppSelector(state => state.wallet.answeredPoints);
  const contactName = useContactNames();
  const [requested, setRequested] = useState<PointsRequest[]>([]);
  // An empty name counts as missing too, so the search goes on from the favourites to the contacts
  // and ends at the username.
  const nameOf = (username: string) =>
    people.find(person => person.username === username)?.name || contactName(username) || username;

  // A failed load is passed over in silence and leaves the list as it is.
  const load = () => void pointsRequests().then(setRequested, () => undefined);
  // Empties the cards first, so old requests don't stay if the load fails. The load isn't awaited,
  // so the form can go on while the cards are still coming.
  const find = async () => {
    setRequested([]);
    load();
    return found;
  };
  // Sends the points with the request's id, which ties the payment to the request; points sent
  // from the form itself carry none.
  const accept = async (request: PointsRequest) => {
    if (!hasPoints(request.vuzeZovaro)) return refuse();
    const { _id: requestId, requestByUsername: username, vuzeZovaro: points } = request;
    const end = await givePoints({ username, name: nameOf(username), points, requestId });
    // The request may have been answered on another phone.
    if (end.is === 'refused') load();
    return tellPoints(end, 'Vuzezovaro sent successfully');
  };
  // Works on the newest list, not the one of this render, so two requests dropped shortly after
  // each other both go.
  const drop = (id: string) => setRequested(all => all.filter(({ _id }) => _id !== id));
  // The card goes only when the end is 'done'; after any other end it stays and can be tried
  // again.
  const decline = async ({ _id: id, requestByUsername }: PointsRequest) => {
    const end = await declinePoints({ id, who: nameOf(requestByUsername) });
    tellFailure(end);
    if (end.is === 'done') drop(id);
    return false;
  };
  // A decline whose end arrives late removes its card here, just as decline does for one that ends
  // at once.
  useArrivedLate(declinePoints, ({ id }) => drop(id));
  // Requests whose ids are in the store's answered list are hidden, even while the loaded list
  // still holds them. Both answers go through the form's run.
  const cards = (run: Run) =>
    requested
      .filter(({ _id }) => !answered.includes(_id))
      .map(request => ({
        id: request._id,
        title: `${inSentence(nameOf(request.requestByUsername))} has requested Lumi points.${request.vuzeZovaro}`,
        onAccept: () => run(() => accept(request)),
        onDecline: () => run(() => decline(request)),
      }));

  return (
    <RecipientForm
      units="points"
      picker="Select Recipient"
      buttons={['Next', 'Send']}
      strip={{ people }}
      find={find}
      act={async ({ recipient: { username, name }, amount }) =>
        amount
          ? tellPoints(await givePoints({ username, name, points: amount }), 'Vuzezovaro send successfully')
          : refuse()
      }
      cards={cards}
    />
  );
}

/** The form for asking somebody for Lumi points. */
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
        // Reads the typed text as a number: '2.5' gives 2.5, while '' gives NaN and '0' gives 0,
        // which are both refused on the next line.
        const points = Number.parseFloat(amount);
        if (!points) return refuse();
        return tellPoints(await askForPoints({ username, name, points }), 'Requested lumi points successfuly');
      }}
    />
  );
}
