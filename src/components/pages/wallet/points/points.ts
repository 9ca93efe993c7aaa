import { call, change, type Outcome } from '@/api/call';
import { once } from '@/api/once/once';
import { at, number, record, text } from '@/api/read';
import { store } from '@/store/store';
import { refreshVuzeZovaro, setAnsweredPoints } from '@/store/wallet';
import { wordOf } from '@/translations/words';
import { words } from '../words';

/** Points that came or went. */
export type PointsMove = { type: string; senderUsername: string; createdAt: string; vuzeZovaro: string };

/** Somebody asks for points. */
export type PointsRequest = { _id: string; requestByUsername: string; vuzeZovaro: string | number };

/** Newest first; nothing unless the service has told it. */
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

/** Who asks the user for points; it fails where the service doesn't tell. */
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
  /** The request that it answers. */
  requestId?: string;
};

/** Of each number of points the first, the second, and so on: the history has no other names for what went. */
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

/** Who has asked twice gets both. */
const keyOf = ({ username, requestId = '' }: Gift) => `${username} ${requestId}`;

/** Sends points to somebody, once. */
export const givePoints = once<Gift, Awaited<ReturnType<typeof pointsSent>>[number]>({
  name: 'points',
  what: ({ points, name }) => wordOf(words, 'pointsTo', { points, who: name }),
  subject: keyOf,
  repeat: 'adds',
  async send(gift): Promise<Outcome> {
    const { username, points } = gift;
    // Nobody could tell whose of so many points the history shows.
    const isLike = (other: Gift) => number(other.points) === number(points) && keyOf(other) !== keyOf(gift);
    const former = (await givePoints.onTheWay()).find(isLike);
    if (former) {
      const text = wordOf(words, 'pointsFirst', { points, who: former.name });
      return { is: 'refused', text, reply: undefined, hasStayed: true };
    }
    const outcome = await change('social.sendVuzeZovaro', { body: { username, vuzeZovaro: points } });
    store.dispatch(refreshVuzeZovaro(true));
    return outcome;
  },
  look: pointsSent,
  says: (sent, { points }) => sent.points === number(points),
  arrived({ requestId }) {
    store.dispatch(refreshVuzeZovaro(true));
    if (requestId) store.dispatch(setAnsweredPoints([...store.getState().wallet.answeredPoints, requestId]));
  },
});

type Ask = { username: string; name: string; points: number };

/** Asks somebody for points. Only they can see whether that has arrived. */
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

/** Says no to who has asked. */
export const declinePoints = once<{ id: string; who: string }>({
  name: 'pointsDeclined',
  what: ({ who }) => wordOf(words, 'decline', { who }),
  subject: ({ id }) => id,
  repeat: 'sets',
  send: ({ id }) => change('social.updateRequest', { body: { requestId: id, status: 'sent' } }),
  look: async ({ id }) => !(await pointsRequests()).some(({ _id }) => _id === id),
});
