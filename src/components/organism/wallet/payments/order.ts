import type { OwnPage } from '@/navigation/go';
import { wordOf } from '@/translations/words';
import type { Purchase } from '../../checkout/purchase';
import type { Rupiah } from '../rupiah';
import type { PaymentKind } from './kinds';
import { words } from './words';

/** Who gets the money, as the wallet itself names them. */
type Receiver = { accountId: string; name?: string; number?: string };

export const receiverName = ({ name, number, accountId }: Receiver) => name || number || accountId;

/** What the paying call is asked with. The same again is the same payment, which the service carries out once. */
export type PayBody = Record<string, unknown>;

/** What the user has agreed to. From the press on, the payment reads nothing else. */
export type PaymentOrder = {
  kind: PaymentKind;
  to: Receiver;
  amount: Rupiah;
  /** With it the amount is in cents. */
  currency?: 'USD';
  note: string;
  /** Somebody asked for this money: who, and how much in their own words. */
  request?: { id: string; by: string; amount: string | number };
  /** What of the amount is the biller's fee, for the receipt. */
  fee?: string;
  /** The item of an order that has arrived, so that its shop gets the money. */
  item?: { orderId: string; itemId: string };
  /** What is bought at the market. */
  purchase?: Purchase;
  /** From pages that have the payment prepared before they ask for the PIN. */
  body?: PayBody;
};

/** A payment whose money may have left. */
export type Payment = {
  order: PaymentOrder;
  body: PayBody;
  /** The phone number of who pays. */
  payer: string;
  /** When it was sent last. */
  sentAt: number;
  /** When it was sent first, where that was another time. */
  since?: number;
  /** The rows of the history that were like it before it was sent. Unknown when nobody could read them in time. */
  before?: readonly string[];
  /** So many payments like it were answered since, whose rows would otherwise count as this one's. */
  answered?: number;
  /** A web page takes the money. Who leaves it without a word has mostly paid nothing. */
  isOnPage?: true;
  /** The user doesn't want it any more, or has paid again in its place. It is never sent again, and soon forgotten. */
  isGivenUp?: true;
  /** They have paid again in its place, so nobody has to ask whether they want that. */
  isReplaced?: true;
  /** The money has arrived and the user knows, but who asked for it may still see the request. */
  isPaid?: true;
};

export type PaymentRefused = {
  is: 'refused';
  text: string;
  /** Not by the service: it couldn't even be asked. */
  isUnanswered?: true;
};

/** Nobody answered before anything was sent. */
export const unanswered = (): PaymentRefused => ({ is: 'refused', text: wordOf(words, 'noLine'), isUnanswered: true });

/** The page that shows what was bought, in place of another one or over all that is open. */
export type Receipt = { name: string; params: Record<string, unknown>; show: (inPlaceOf?: OwnPage) => void };

export type PaymentEnd =
  /** Without a receipt, the page tells it in its own way, unless the user has read it by now. */
  | { is: 'paid'; show?: Receipt['show']; isTold?: true }
  /** Nothing was paid. Without words, the page has its own. */
  | PaymentRefused
  /** Nobody knows yet, and the user has been told so. */
  | { is: 'unclear' }
  /** The user closed the pad: nothing was paid. */
  | { is: 'closed' }
  /**
   * Nothing was paid, and the page stays as it is, perhaps under a web page that takes the money: `ended` tells how.
   */
  | { is: 'left'; ended?: Promise<PaymentEnd> };
