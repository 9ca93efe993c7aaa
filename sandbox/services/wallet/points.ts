/*
 * Keeps Lumi points in a ledger of their own and answers the calls to give, request and list them.
 * Amounts arrive as typed text, become whole hundredths in hundredthsIn, and are divided by
 * HUNDREDTHS again on the way out. firstPoints fills the opening ledger; the handlers that
 * points() registers then work on sandbox.points(), while unanswered requests wait in a separate
 * list. Among the handlers only the one for giving moves points, and it also closes a request that
 * the gift matches.
 */
import { randomUUID } from 'node:crypto';
import { text } from '../../../src/api/read.ts';
import { Refused } from '../../calls.ts';
import { exchange, Ledger, type Movement } from '../../ledger.ts';
import type { User } from '../../people.ts';
import type { Sandbox } from '../../sandbox.ts';

/** The ledger counts hundredths of points, so that fractions add up. */
const HUNDREDTHS = 100;
/** The account that earned points come from: people get them for using the app. */
const earned = 'earned';

export const pointsOf = ({ points }: Sandbox, { username }: User) => points().balance(username) / HUNDREDTHS;

/** Reads points with at most two decimals, as hundredths; ".5" is the same as "0.5". */
function hundredthsIn(value: unknown): number {
  // Zeros after the second decimal are let through, so "12.500" gives 1250, while "0.001" fails
  // the pattern. Rounding is needed because 1.15 * 100 is slightly less than 115 in floating
  // point. A lone "." passes the pattern but becomes NaN, which is refused below together with
  // zero.
  const typed = text(value);
  const hundredths = /^\d{0,9}(\.\d{0,2}0*)?$/.test(typed) ? Math.round(Number(typed) * HUNDREDTHS) : 0;
  if (!hundredths) throw new Refused('Jumlah poin tidak valid');
  return hundredths;
}

/** Days ago, giver, receiver, and number of points. */
const past = [
  [40, earned, '628110000111', 150],
  [38, earned, '628110000222', 80],
  [31, '628110000222', '628110000111', 7.5],
  [19, '628110000111', '628125550101', 25],
  [12, earned, '628110000111', 42.5],
  [4, '628110000111', '628110000222', 10],
] as const;

/**
 * The gifts of 60 days ago come first and past runs from old to new, so the movements are made in
 * order of time. For 628110000111, with a wallet, this gives 50 + 150 + 7.5 - 25 + 42.5 - 10 = 215
 * points.
 */
export function firstPoints(users: readonly User[]): Ledger {
  const points = new Ledger();
  const day = 86_400_000;
  for (const { username, wallet } of users) {
    if (wallet) points.move(exchange(earned, username, 50 * HUNDREDTHS), { at: new Date(Date.now() - 60 * day) });
  }
  for (const [daysAgo, from, to, amount] of past) {
    points.move(exchange(from, to, amount * HUNDREDTHS), { at: new Date(Date.now() - daysAgo * day) });
  }
  return points;
}

const clock = new Intl.DateTimeFormat('id-ID', { dateStyle: 'medium', timeStyle: 'short', timeZone: 'Asia/Jakarta' });

/**
 * Reads the first line of a movement as the giver's and the second as the receiver's, so it fits
 * movements made by exchange between two accounts.
 */
function rowFor(username: string) {
  return ({ at, lines }: Movement) => {
    const [from, to] = lines;
    return {
      type: to?.account === username ? 'received' : 'sent',
      senderUsername: from?.account,
      receiverUsername: to?.account,
      createdAt: clock.format(at),
      vuzeZovaro: (to?.amount ?? 0) / HUNDREDTHS,
    };
  };
}

type Request = { _id: string; by: string; to: string; amount: number };

/** Lumi points, which people can give and request. */
export function points(sandbox: Sandbox) {
  const { users } = sandbox;
  /** Requests without an answer yet. */
  const open = sandbox.state((): Request[] => []);

  // Takes only an element of open() itself, or undefined to do nothing. indexOf compares by
  // identity: a copy would give -1, and splice would then remove the last request.
  const close = (answered: Request | undefined) => answered && open().splice(open().indexOf(answered), 1);

  function somebodyElse(me: User, username: unknown): User {
    const found = users.byName(text(username));
    if (!found) throw new Refused('Pengguna tidak ditemukan');
    if (found === me) throw new Refused('Kamu tidak bisa memilih dirimu sendiri');
    return found;
  }

  sandbox.answer('social.sendVuzeZovaro', ({ me, body }) => {
    const to = somebodyElse(me, body.username).username;
    const amount = hundredthsIn(body.vuzeZovaro);
    if (amount > sandbox.points().balance(me.username)) throw new Refused('Poin kamu tidak cukup');
    sandbox.points().move(exchange(me.username, to, amount));
    // Runs after the move, so a refused gift leaves the request open. The receiver must have asked
    // this user for exactly this amount: a gift of 12.5 closes a request for 1250 hundredths, a
    // gift of 13 closes none. Of two equal requests only the first found goes.
    close(open().find(request => request.to === me.username && request.by === to && request.amount === amount));
    return { success: true, message: 'Poin terkirim' };
  });

  sandbox.answer('social.checkRequest', ({ me }) => ({
    success: true,
    requests: open()
      .filter(({ to }) => to === me.username)
      .map(({ _id, by, amount }) => ({ _id, requestByUsername: by, vuzeZovaro: amount / HUNDREDTHS })),
  }));

  sandbox.answer('social.createRequest', ({ me, body }) => {
    if (text(body.requestByUsername) !== me.username) throw new Refused('Permintaan hanya bisa atas nama sendiri');
    const to = somebodyElse(me, body.requestToUsername).username;
    // hundredthsIn throws before push runs, so an invalid amount stores nothing. Whether the other
    // person has enough points is checked when they give.
    open().push({ _id: randomUUID(), by: me.username, to, amount: hundredthsIn(body.vuzeZovaro) });
    return { success: true, message: 'Permintaan terkirim' };
  });

  // Takes a request off the list without moving points, and only for the person who was asked. An
  // id that is no longer open is refused like an unknown one.
  sandbox.answer('social.updateRequest', ({ me, body }) => {
    const request = open().find(({ _id, to }) => _id === text(body.requestId) && to === me.username);
    if (!request || body.status !== 'sent') throw new Refused('Permintaan ini sudah tidak berlaku');
    close(request);
    return { success: true, message: 'Saved' };
  });

  sandbox.answer('social.lumiTransactionHIstory', ({ me }) => ({
    success: true,
    transactions: sandbox.points().of(me.username).map(rowFor(me.username)).reverse(),
  }));
}
