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

/** Somebody asks somebody else for money. */
export type MoneyRequest = {
  _id: string;
  /** As it was asked for; it can be anything. */
  amount: string | number;
  note: string;
  isRead: boolean;
  requestBy: Party;
  requestTo: Party;
  /**
   * Of one's own: what had come in of its amount when it was listed, by ids of the history; nothing where nobody could
   * tell.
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

/** The requests of a reply; nothing for one that has none to tell of. */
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

/** What has come in of an amount, newest first; nothing unless the wallet has told it. */
export async function moneyIn(signal?: AbortSignal) {
  const rows = await activitiesOf('wallet', signal);
  return (
    rows &&
    ((sum: MoneyRequest['amount']) => rows.filter(({ type, amount }) => type === 'C' && number(amount) === number(sum)))
  );
}

/** The user's own requests, as a page shows them. */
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

/** What the user reads in place of a payment. */
export const whyNotPayable = (request: MoneyRequest) =>
  hasAmount(request) ? wordOf(words, 'badAmount', { amount: request.amount }) : textOf('viewContact', 'enterAmount');

/** The payment that answers a request; nothing for an amount that can't be paid. */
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
