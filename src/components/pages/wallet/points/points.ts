import { call, change, type Outcome } from '@/api/call';
import { at, number, record, text } from '@/api/read';
import { changeInList } from '@/components/organism/wallet/changeInList';
import { store } from '@/store/store';
import { refreshVuzeZovaro, setAnsweredPoints } from '@/store/wallet';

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

export async function pointsRequests(): Promise<PointsRequest[]> {
  const requests = at(await call('social.checkRequest'), 'requests');
  return (Array.isArray(requests) ? requests : []).map(record).map(({ _id, requestByUsername, vuzeZovaro }) => ({
    _id: text(_id),
    requestByUsername: text(requestByUsername),
    vuzeZovaro: typeof vuzeZovaro === 'number' ? vuzeZovaro : text(vuzeZovaro),
  }));
}

export type End = Outcome['is'] | 'notSent';

/** How often each user has sent so many points for certain. */
const known = new Map<string, number>();

/** Sends points to somebody. Only the history tells whether they went when no answer came. */
export async function givePoints(username: string, vuzeZovaro: string | number): Promise<End> {
  const what = `${number(vuzeZovaro)} points from ${store.getState().userData.user.username}`;
  const isThis = (move: PointsMove) => move.type === 'sent' && number(move.vuzeZovaro) === number(vuzeZovaro);
  const end = await changeInList({
    what: `${what} to ${username}`,
    // The history doesn't say who got them, so what is known to have gone can't stand for another attempt.
    count: async () => {
      const moves = await pointsHistory();
      return moves && moves.filter(isThis).length - (known.get(what) ?? 0);
    },
    send: () => change('social.sendVuzeZovaro', { body: { username, vuzeZovaro } }),
  });
  if (end === 'done') known.set(what, (known.get(what) ?? 0) + 1);
  store.dispatch(refreshVuzeZovaro(true));
  return end;
}

/** The same for who has asked for them. The request counts as answered from now on, unless nothing went. */
export async function answerRequest({ _id, requestByUsername, vuzeZovaro }: PointsRequest): Promise<End> {
  const { answeredPoints } = store.getState().wallet;
  store.dispatch(setAnsweredPoints([...answeredPoints, _id]));
  const end = await givePoints(requestByUsername, vuzeZovaro);
  if (end === 'refused' || end === 'notSent') store.dispatch(setAnsweredPoints(answeredPoints));
  return end;
}
