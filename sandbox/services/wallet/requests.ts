/*
 * Keeps requests for money from the asking until they are accepted, declined or cancelled; no
 * money moves here. The handlers share one list, which stores usernames only, and toReply looks up
 * names, wallet ids and phones anew for each answer. wallet.requestMoney checks a request before
 * it calls ask, which stores it and notifies the other person. ask itself checks nothing and is
 * also returned, so whoever calls it directly decides what is acceptable.
 */
import { randomUUID } from 'node:crypto';
import { record, text } from '../../../src/api/read.ts';
import { rupiah } from '../../pages/layout.ts';
import type { User } from '../../people.ts';
import type { Sandbox } from '../../sandbox.ts';
import { badAmount, invalidPhone, isIndonesian, no, noReceiver, noWallet, rupiahIn, toOneself } from './replies.ts';

/**
 * by and to are usernames. The status begins as "open" and, once it has become one of the others,
 * stays there.
 */
type Request = {
  _id: string;
  by: string;
  to: string;
  /** The amount, unchecked. */
  amount: unknown;
  note: string;
  isRead: boolean;
  status: 'open' | 'accept' | 'decline' | 'cancel';
  createdAt: string;
};

const nobody = 'No ovra Id associated with this username';
/**
 * One answer for an unknown id, an unknown status, the wrong person and a request that is already
 * settled.
 */
const closed = no('4201', 'This request is no longer open', 'Permintaan ini sudah tidak berlaku');
const somebodyElse = no('4202', 'You can only ask in your own name', 'Permintaan hanya bisa atas nama sendiri');

/** Whether a record from a phone names this user and, if it names one, this user's wallet. */
const isRecordOf = ({ username, ovraId }: Record<string, unknown>, user: User) =>
  text(username) === user.username && (!text(ovraId) || text(ovraId) === user.wallet?.ovraId);

export type Ask = ReturnType<typeof requests>;

/** Requests for money between users; the money then moves by an ordinary transfer. */
export function requests(sandbox: Sandbox) {
  const { users } = sandbox;
  /** Newest first. */
  const requests = sandbox.state((): Request[] => []);

  // For a username without a user, only the username itself is filled in.
  const partyOf = (username: string) => {
    const user = users.byName(username);
    return { name: user?.profile.name, username, ovraId: user?.wallet?.ovraId, phone: user?.phone };
  };
  // Makes a new object, so a later change to the stored request does not reach a reply that was
  // already built.
  const toReply = ({ by, to, ...request }: Request) => ({
    ...request,
    requestBy: partyOf(by),
    requestTo: partyOf(to),
  });
  // The array is new but holds the stored requests themselves, so setting a field on one of them
  // changes the list.
  const open = (fits: (request: Request) => boolean) =>
    requests().filter(request => request.status === 'open' && fits(request));

  /** Somebody's wallet, or the answer that there is none. */
  function lookUp(username: string) {
    // Callers tell the two results apart by whether ovraId is there. The message of a failure is a
    // string for an Indonesian number and an object with both languages for any other.
    const user = users.byName(username);
    if (user?.wallet) return { ovraId: user.wallet.ovraId, name: user.profile.name };
    return { success: false, message: isIndonesian({ username }) ? nobody : invalidPhone.message };
  }

  sandbox.answer('wallet.ovraId', ({ query }) => {
    const found = lookUp(query.username ?? '');
    // One caller looks up people of the phone book, and reads another kind of answer.
    if (query.walletTransferCheck !== 'true') return 'ovraId' in found ? { success: true, user: found } : found;
    if ('ovraId' in found) {
      const { ovraId, name } = found;
      return { success: true, user: { responseCode: '0000', ovraId, customer: { name } } };
    }
    // Even a failure is wrapped in success: true here, and the result is in the code of user:
    // "0000" for a wallet, "5000" for an Indonesian number without one, "4001" for other numbers.
    const { responseCode, responseMessage } =
      found.message === nobody ? { ...noReceiver, responseCode: '5000' } : invalidPhone;
    return { success: true, user: { responseCode, responseMessage } };
  });

  sandbox.answer('wallet.checkRequest', ({ me, query: { username = '' } }) => {
    if (!me.wallet) return { ...noWallet, message: noWallet.responseMessage };
    const received = open(({ to, by }) => to === me.username && (!username || by === username));
    // The whole list can be fetched without marking anything as read; only a call that names one
    // person does that.
    if (!username) return { success: true, requests: received.map(toReply) };
    const person = lookUp(username);
    if (!('ovraId' in person)) return person;
    // The reply has to be built before the requests are marked: it still shows isRead as false for
    // the new ones, and the next call shows true.
    const reply = { success: true, ...person, requests: received.map(toReply) };
    for (const request of received) request.isRead = true;
    return reply;
  });

  sandbox.answer('wallet.checkSentRequest', ({ me }) => ({
    success: true,
    requests: open(({ by }) => by === me.username).map(toReply),
  }));

  /** Stores a request, and notifies the phones of the person who is asked. */
  function ask(by: User, to: User, { amount, note }: { amount: unknown; note: string }) {
    const request: Request = {
      _id: randomUUID(),
      by: by.username,
      to: to.username,
      amount,
      note,
      isRead: false,
      status: 'open',
      createdAt: new Date().toISOString(),
    };
    // Put in front, which keeps the list newest first without sorting.
    requests().unshift(request);
    // Undefined for an amount that is no valid sum, such as "-5"; the notification then shows the
    // text as it came.
    const sum = rupiahIn(amount);
    sandbox.phones.push(to, {
      type: 'requestMoney',
      title: 'Permintaan uang',
      message: `${by.profile.name} meminta ${sum ? rupiah(sum) : text(amount)}`,
    });
    return toReply(request);
  }

  sandbox.answer('wallet.requestMoney', ({ me, body }) => {
    const [by, to] = [record(body.requestBy), record(body.requestTo)];
    if (!me.wallet) return noWallet;
    if (!isRecordOf(by, me)) return somebodyElse;
    const asked = users.byName(text(to.username));
    // The record must fit the person it names: a wallet id that belongs to somebody else is
    // refused, a missing one is accepted.
    if (!asked?.wallet || !isRecordOf(to, asked)) return noReceiver;
    if (asked === me) return toOneself;
    if (!rupiahIn(body.amount)) return badAmount;
    // The amount is stored as it was sent, so "35000" stays text in the replies, although its
    // digits were checked above.
    return { success: true, request: ask(me, asked, { amount: body.amount, note: text(body.note) }) };
  });

  sandbox.answer('wallet.updateRequest', ({ me, body }) => {
    const status = text(body.status);
    // Which side may give which answer: the one who was asked accepts or declines, the one who
    // asked cancels. The check below narrows status to these three keys before it is used to look
    // up the field.
    const mine = { accept: 'to', decline: 'to', cancel: 'by' } as const;
    if (status !== 'accept' && status !== 'decline' && status !== 'cancel') return closed;
    const request = requests().find(({ _id }) => _id === text(body.requestId));
    if (!request || request[mine[status]] !== me.username) return closed;
    // A repeated answer, after the reply to the first got lost, changes nothing.
    if (request.status !== 'open' && request.status !== status) return closed;
    request.status = status;
    return { success: true, message: 'Saved' };
  });

  return ask;
}
