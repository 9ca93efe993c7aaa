import type { OwnPage } from '@/navigation/go';
import { wordOf } from '@/translations/words';
import type { Purchase } from '../../checkout/purchase';
import type { Rupiah } from '../rupiah';
import type { PaymentKind } from './kinds';
import { words } from './words';

/** The receiver of the money, as the wallet itself names them. */
type Receiver = { accountId: string; name?: string; number?: string };

export const receiverName = ({ name, number, accountId }: Receiver) => name || number || accountId;

/** The body of the paying request. The same body is the same payment, which the service carries out once. */
export type PayBody = Record<string, unknown>;

/** The order that the user has agreed to. After the press on "Send", the payment reads nothing else. */
export type PaymentOrder = {
  kind: PaymentKind;
  to: Receiver;
  amount: Rupiah;
  /** If set, the amount is in cents. */
  currency?: 'USD';
  note: string;
  /** The request for this money: who made it, and the amount in their own words. */
  request?: { id: string; by: string; amount: string | number };
  /** The biller's fee within the amount, for the receipt. */
  fee?: string;
  /** The item that has arrived, so that its shop gets the money. */
  item?: { orderId: string; itemId: string };
  /** The goods that are bought at the market. */
  purchase?: Purchase;
  /** The body of the paying request, from pages that prepare the payment before they ask for the PIN. */
  body?: PayBody;
};

/** A payment whose money may have left. */
export type Payment = {
  order: PaymentOrder;
  body: PayBody;
  /** The phone number of the user who pays. */
  payer: string;
  /** The time of the last request. */
  sentAt: number;
  /** The time of the first request, if there were several. */
  since?: number;
  /** The ids of similar rows in the history from before the payment; missing if they couldn't be read in time. */
  before?: readonly string[];
  /** The number of similar payments that were answered since. Their rows would otherwise count as this payment's. */
  answered?: number;
  /** A web page takes the money. A user who leaves it without a word has mostly paid nothing. */
  isOnPage?: true;
  /** The user has given the payment up, or has paid again in its place. It is never sent again, and soon forgotten. */
  isGivenUp?: true;
  /** The user has paid again in its place, so they aren't asked again whether they want that. */
  isReplaced?: true;
};

export type PaymentRefused = {
  is: 'refused';
  text: string;
  /** It wasn't refused by the service: the service couldn't be asked. */
  isUnanswered?: true;
};

/** The end of a payment for which no answer came before anything was sent. */
export const unanswered = (): PaymentRefused => ({ is: 'refused', text: wordOf(words, 'noLine'), isUnanswered: true });

/** The page that shows what was bought. It replaces another page, or opens over all others. */
export type Receipt = { name: string; params: Record<string, unknown>; show: (inPlaceOf?: OwnPage) => void };

export type PaymentEnd =
  /** Without `show`, the page tells the end in its own way, unless the user has read it already. */
  | { is: 'paid'; show?: Receipt['show']; isTold?: true }
  /** Nothing was paid. If the text is empty, the page has its own. */
  | PaymentRefused
  /** The end isn't known yet, and the user has been told so. */
  | { is: 'unclear' }
  /** The user has closed the PIN pad: nothing was paid. */
  | { is: 'closed' }
  /**
   * Nothing was paid so far, and the page stays as it is. A web page may be open over it to take the money: `ended`
   * tells how that ends.
   */
  | { is: 'left'; ended?: Promise<PaymentEnd> };
