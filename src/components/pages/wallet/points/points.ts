import { unlessLeft } from '@/api/asker';
import { call, change, type Outcome } from '@/api/call';
import { attempts } from '@/api/once/attempts';
import { once } from '@/api/once/once';
import { isSame } from '@/api/once/same';
import { at, number, record, text } from '@/api/read';
import { tellUntilRead } from '@/api/unread';
import { store } from '@/store/store';
import { refreshVuzeZovaro, setAnsweredPoints } from '@/store/wallet';
import { textOf } from '@/translations/useText';
import { wordOf } from '@/translations/words';
import { words } from '../words';

/** A row of the history. */
export type PointsMove = { type: string; senderUsername: string; createdAt: string; vuzeZovaro: string };

export type PointsRequest = { _id: string; requestByUsername: string; vuzeZovaro: string | number };

/** The history, newest first; `undefined` unless the service has sent it. */
export async function pointsHistory(signal?: AbortSignal): Promise<PointsMove[] | undefined> {
  const reply = await call('social.lumiTransactionHIstory', { signal });
  if (at(reply, 'success') !== true) return undefined;
  const rows = at(reply, 'transactions') ?? [];
  return Array.isArray(rows)
    ? rows.map(record).map(row => ({
        type: text(row.type),
        senderUsername: text(row.senderUsername),
        createdAt: text(row.createdAt),
        vuzeZovaro: text(row.vuzeZovaro),
      }))
    : undefined;
}

/** The requests to the user for points. Throws if the service doesn't send them. */
export async function pointsRequests(): Promise<PointsRequest[]> {
  const requests = at(await call('social.checkRequest'), 'requests');
  if (!Array.isArray(requests)) throw new Error('The requests can’t be read');
  return requests.map(record).map(({ _id, requestByUsername, vuzeZovaro }) => ({
    _id: text(_id),
    requestByUsername: text(requestByUsername),
    vuzeZovaro: typeof vuzeZovaro === 'number' ? vuzeZovaro : text(vuzeZovaro),
  }));
}

type Gift = {
  username: string;
  name: string;
  points: string | number;
  /** The request that this gift answers. */
  requestId?: string;
};

/**
 * The gifts in the history. They have no ids, so each is named by its number of points and its place among the equal
 * ones.
 */
async function pointsSent() {
  const moves = await pointsHistory();
  if (!moves) throw new Error('The history can’t be read');
  const times = new Map<number | undefined, number>();
  return moves
    .filter(({ type }) => type === 'sent')
    .map(({ vuzeZovaro }) => {
      const points = number(vuzeZovaro);
      const time = (times.get(points) ?? 0) + 1;
      times.set(points, time);
      return { id: `${points} ${time}`, points };
    });
}

const notSent = (text: string) => ({ is: 'refused', text, reply: undefined, hasStayed: true }) as const;

/** Why a request can't be answered with points: the user's other phone may have answered it. */
async function whyNotAnswered(requestId: string) {
  const open = await pointsRequests().catch(unlessLeft);
  if (!open) return notSent(textOf('app', 'noLine'));
  return open.some(({ _id }) => _id === requestId) ? undefined : notSent(wordOf(words, 'pointsRequestGone'));
}

/** Two requests of the same person are answered separately. */
const keyOf = ({ username, requestId = '' }: Gift) => `${username} ${requestId}`;

/** The number of gifts that were sent since the app started. */
let gifts = 0;

/** Tells the user if the line has brought their gift twice by itself: only the receiver can give points back. */
async function tellIfTwice(gift: Gift) {
  const sentBefore = gifts;
  const sent = (await attempts.all()).filter(({ row, said }) => row === 'points' && isSame(said, gift));
  const [attempt] = sent;
  // A user who has sent the gift twice wanted both.
  if (!attempt || sent.length > 1) return;
  const { points, name: who } = gift;
  const there = (await pointsSent()).filter(one => !attempt.before.includes(one.id) && one.points === number(points));
  // The history may have been slow, and show the next gift too.
  if (there.length < 2 || gifts > sentBefore) return;
  await tellUntilRead({ id: `points ${attempt.mark}`, text: wordOf(words, 'pointsTwice', { points, who }) });
}

/** Sends points to somebody, once. */
export const givePoints = once<Gift, Awaited<ReturnType<typeof pointsSent>>[number]>({
  name: 'points',
  what: ({ points, name }) => wordOf(words, 'pointsTo', { points, who: name }),
  subject: keyOf,
  repeat: 'adds',
  async send(gift): Promise<Outcome> {
    const { username, points, requestId } = gift;
    // The history couldn't tell two equal gifts apart, so the first one has to end before the next.
    const isLike = (other: Gift) => number(other.points) === number(points) && keyOf(other) !== keyOf(gift);
    const former = (await givePoints.onTheWay()).find(isLike);
    if (former) return notSent(wordOf(words, 'pointsFirst', { points, who: former.name }));
    const problem = requestId && (await whyNotAnswered(requestId));
    if (problem) return problem;
    gifts += 1;
    const outcome = await change('social.sendVuzeZovaro', { body: { username, vuzeZovaro: points } });
    store.dispatch(refreshVuzeZovaro(true));
    return outcome;
  },
  look: pointsSent,
  says: (sent, { points }) => sent.points === number(points),
  arrived(gift) {
    const { requestId } = gift;
    store.dispatch(refreshVuzeZovaro(true));
    void tellIfTwice(gift).catch(() => undefined);
    if (requestId) store.dispatch(setAnsweredPoints([...store.getState().wallet.answeredPoints, requestId]));
  },
});

type Ask = { username: string; name: string; points: number };

/** Asks somebody for points. Only that person can see whether the request has arrived. */
export const askForPoints = once<Ask>({
  name: 'pointsAsked',
  what: ({ points, name }) => wordOf(words, 'pointsFrom', { points, who: name }),
  subject: ({ username }) => username,
  repeat: 'adds',
  send({ username, points }) {
    const requestByUsername = store.getState().userData.user.username;
    return change('social.createRequest', {
      body: { requestToUsername: username, requestByUsername, vuzeZovaro: points },
    });
  },
});

export const declinePoints = once<{ id: string; who: string }>({
  name: 'pointsDeclined',
  what: ({ who }) => wordOf(words, 'decline', { who }),
  subject: ({ id }) => id,
  repeat: 'sets',
  send: ({ id }) => change('social.updateRequest', { body: { requestId: id, status: 'sent' } }),
  look: async ({ id }) => !(await pointsRequests()).some(({ _id }) => _id === id),
});
