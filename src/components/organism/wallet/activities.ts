import { ask, type ReadEndpoint } from '@/api/call';
import { at, isRecord, record, text } from '@/api/read';

/** A row of the wallet's histories, with the service's own names: its details page gets it as it came. */
export type Activity = {
  title: { id: string };
  /** The amount as digits, with a fraction if there is one. */
  amount: string;
  /** `D` sent, `C` received, `S` paid for, `F` failed. */
  type: string;
  date: string | number;
  transactionId: string;
  refId?: string;
  /** The biller's whole answer, with its receipt. */
  billPaymentResponse?: Record<string, unknown>;
};

const histories = {
  wallet: { name: 'wallet.checkActivities', body: {}, field: 'mutasi' },
  /** Only bills and digital goods. */
  biller: { name: 'wallet.checkActivitiesForBiller', body: undefined, field: 'transactions' },
} satisfies Record<string, { name: ReadEndpoint; body?: object; field: string }>;

export type History = keyof typeof histories;

function readActivity(row: unknown): Activity {
  const { amount, type, date, transactionId, refId, billPaymentResponse } = record(row);
  return {
    title: { id: text(at(row, 'title', 'id')) },
    amount: text(amount),
    type: text(type),
    date: typeof date === 'number' ? date : text(date),
    transactionId: text(transactionId),
    ...(text(refId) && { refId: text(refId) }),
    ...(isRecord(billPaymentResponse) && { billPaymentResponse }),
  };
}

/**
 * The rows of a history, newest first; `undefined` unless the wallet itself has sent them. So an empty list means that
 * no money has moved.
 */
export async function activitiesOf(history: History, signal?: AbortSignal): Promise<Activity[] | undefined> {
  const { name, body, field } = histories[history];
  const { status, reply } = await ask(name, { body, signal });
  const rows = at(reply, field);
  return status < 400 && Array.isArray(rows) ? rows.map(readActivity) : undefined;
}
