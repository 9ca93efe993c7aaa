import { call } from '@/api/call';
import { at, number, record, text } from '@/api/read';
import { activitiesOf } from '@/components/organism/wallet/activities';
import { closePaid } from '@/components/organism/wallet/payments/openRequest';
import type { PaymentOrder } from '@/components/organism/wallet/payments/order';
import { rupiahOf } from '@/components/organism/wallet/rupiah';
import { textOf } from '@/translations/useText';
import { wordOf } from '@/translations/words';
import { words } from '../words';

export type Party = { username: string; name: string; phone: string; ovraId: string };

/** A request for money from one person to another. */
export type MoneyRequest = {
  _id: string;
  /** The amount as it was written. It can be any text. */
  amount: string | number;
  note: string;
  isRead: boolean;
  requestBy: Party;
  requestTo: Party;
  /**
   * Only for the user's own requests: the payments of this amount that had come in when it was listed, by ids of the
   * history; `undefined` if they couldn't be read.
   */
  cameIn?: () => Promise<readonly string[] | undefined>;
};

function readParty(party: unknown): Party {
  const { username, name, phone, ovraId } = record(party);
  return { username: text(username), name: text(name), phone: text(phone), ovraId: text(ovraId) };
}

function readRequest(request: unknown): MoneyRequest {
  const { _id, amount, note, isRead, requestBy, requestTo } = record(request);
  return {
    _id: text(_id),
    amount: typeof amount === 'number' ? amount : text(amount),
    note: text(note),
    isRead: isRead === true,
    requestBy: readParty(requestBy),
    requestTo: readParty(requestTo),
  };
}

/** The requests of a reply; `undefined` if it has no list of them. */
export function requestsIn(reply: unknown): MoneyRequest[] | undefined {
  const requests = at(reply, 'requests');
  return Array.isArray(requests) ? requests.map(readRequest) : undefined;
}

export async function receivedRequests(signal?: AbortSignal) {
  const requests = requestsIn(await call('wallet.checkRequest', { rawQuery: 'username=', signal }));
  void closePaid(requests?.map(requestOf) ?? []).catch(() => undefined);
  return requests;
}
export const sentRequests = async (signal?: AbortSignal) =>
  requestsIn(await call('wallet.checkSentRequest', { signal }));

/**
 * Finds the payments of an amount that have come in, newest first; `undefined` unless the wallet has sent the history.
 */
export async function moneyIn(signal?: AbortSignal) {
  const rows = await activitiesOf('wallet', signal);
  return (
    rows &&
    ((sum: MoneyRequest['amount']) => rows.filter(({ type, amount }) => type === 'C' && number(amount) === number(sum)))
  );
}

/** The user's own requests, with the payments that have come in. */
export async function ownRequests(signal?: AbortSignal): Promise<MoneyRequest[] | undefined> {
  // The list doesn't wait for the history.
  const history = moneyIn(signal).catch(() => undefined);
  const requests = await sentRequests(signal);
  return requests?.map(request => ({
    ...request,
    cameIn: async () => (await history)?.(request.amount).map(({ transactionId }) => transactionId),
  }));
}

const requestOf = ({ _id, amount, requestBy }: MoneyRequest) => ({ id: _id, by: requestBy.username, amount });

export const hasAmount = ({ amount }: MoneyRequest) => amount !== '' && Number(amount) !== 0;

/** The message about a request that can't be paid. */
export const whyNotPayable = (request: MoneyRequest) =>
  hasAmount(request) ? wordOf(words, 'badAmount', { amount: request.amount }) : textOf('viewContact', 'enterAmount');

/** The payment that answers a request; `undefined` if its amount can't be paid. */
export function requestOrder(
  request: MoneyRequest,
  more: Pick<PaymentOrder, 'kind' | 'note'>,
): PaymentOrder | undefined {
  const { amount, requestBy } = request;
  const sum = rupiahOf(amount);
  if (!sum) return undefined;
  return {
    ...more,
    to: { accountId: requestBy.ovraId, name: requestBy.name, number: requestBy.phone },
    amount: sum,
    request: requestOf(request),
  };
}
