/*
 * Turns ledger movements into the rows of one user's history. The same movement reads differently
 * from each side: the sign of its change to the account decides the text and the type. Both calls
 * use the same rows, and the one for billers keeps those with a bill.
 */
import { changeOf, type Movement } from '../../ledger.ts';
import type { User } from '../../people.ts';
import type { Sandbox } from '../../sandbox.ts';
import { done, noWallet } from './replies.ts';

/** A movement's row in the history of one account. */
function rowFor(account: string) {
  return (movement: Movement) => {
    // The default of received uses title, so title has to come before it in this pattern.
    const { id, at, tried, bought, refId, bill, note, title = '', received = title } = movement;
    const change = changeOf(movement, account);
    const text = change > 0 ? received : title;
    // A failed payment changes nothing, so tried is tested first; otherwise it would show as "D"
    // with amount 0.
    return {
      title: { en: text, id: text },
      amount: tried ?? Math.abs(change),
      type: tried !== undefined ? 'F' : change > 0 ? 'C' : bought ? 'S' : 'D',
      date: at.toISOString(),
      transactionId: id,
      ...(refId && { refId }),
      ...(note && { remarks: note }),
      ...(bill && change < 0 && { billPaymentResponse: bill }),
    };
  };
}

/** The wallet's history, the newest first, and a separate one of bills and digital goods. */
export function histories({ money, answer }: Sandbox) {
  const rowsOf = ({ wallet }: User) => wallet && money().of(wallet.ovraId).map(rowFor(wallet.ovraId)).reverse();

  answer('wallet.checkActivities', ({ me }) => {
    const mutasi = rowsOf(me);
    return mutasi ? { ...done, mutasi } : noWallet;
  });

  answer('wallet.checkActivitiesForBiller', ({ me }) => {
    const rows = rowsOf(me);
    return rows ? { success: true, transactions: rows.filter(row => row.billPaymentResponse) } : noWallet;
  });
}
