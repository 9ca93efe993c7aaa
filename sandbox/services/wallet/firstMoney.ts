/*
 * Fills a new ledger with an opening deposit for each person who has a wallet, then replays the
 * listed payments and failures from the oldest to the newest. The opening deposits are worked out
 * backwards, so that the balances end at the amounts in known or usual. People are found by first
 * name, and any other name serves as an account id itself.
 */
import { exchange, Ledger, type Story } from '../../ledger.ts';
import type { User } from '../../people.ts';
import { creditReceipt, paidBill, tokenReceipt } from './bills/receipts.ts';
import { digitsFrom } from './digits.ts';
import { failures, known, payments, usual } from './firstPayments.ts';
import { customers } from './holders.ts';
import { deposit, outside } from './outside.ts';

const day = 86_400_000;

/** A moment in Jakarta's time, which is seven hours ahead of Greenwich. */
function momentOf(daysAgo: number, time: string): Date {
  // Jakarta's 08:00 becomes 01:00 UTC; an hour before 07:00 turns negative and rolls back to the
  // previous UTC day.
  const [hours = 0, minutes = 0] = time.split(':').map(Number);
  return new Date(new Date(Date.now() - daysAgo * day).setUTCHours(hours - 7, minutes, 0, 0));
}

/** The description of a payment for phone credit or electricity, with the biller's receipt. */
function billFor(what: string, { profile, phone }: User, operator: string, price: number, id: string): Story {
  const reference = digitsFrom(`reference ${id}`, 16);
  const isCredit = what === 'pulsa';
  // The fee is added to a round amount.
  const credit = { operator, phone: `0${phone.slice(3)}`, nominal: price - (price % 5000), price, reference };
  // Anyone but Siti gets Budi's number, which fits the payments listed, where only these two buy
  // tokens.
  const customer = profile.firstName === 'Siti' ? customers.Siti : customers.Budi;
  const lines = isCredit
    ? creditReceipt(credit)
    : tokenReceipt({ customer, name: profile.name, reference, price, fee: 2500 });
  return {
    refId: reference,
    bill: paidBill(reference, lines),
    ...(!isCredit && { title: 'Token listrik PLN' }),
  };
}

/** Some months of payments among the first people; their balances follow from these. */
export function firstMoney(users: readonly User[]): Ledger {
  const money = new Ledger();
  const people = new Map(users.filter(({ wallet }) => wallet).map(user => [user.profile.firstName, user]));
  const accountOf = (name: string) => people.get(name)?.wallet?.ovraId ?? name;

  for (const name of people.keys()) {
    // Dewi receives 100,000 and spends 45,000 and 26,000, a net gain of 29,000, so she opens with
    // 91,000 to end at 120,000.
    const since = payments.reduce(
      (sum, [, , from, to, amount]) => sum + (to === name ? amount : 0) - (from === name ? amount : 0),
      0,
    );
    // This must lie before the oldest payment, which is 112 days ago.
    const at = momentOf(120, '08:00');
    // The openings share one moment, so the number of movements so far is added to keep their ids
    // apart.
    const id = String(Number(at) + money.of().length);
    deposit(money, accountOf(name), (known[name] ?? usual) - since, { id, at, title: 'Isi saldo' });
  }

  // The history reverses the ledger's order instead of sorting by date, so movements must go in
  // chronologically. Times compare as text, which works because hours have two digits.
  const rows = [...payments, ...failures].sort(([a, atA], [b, atB]) => b - a || atA.localeCompare(atB));
  for (const row of rows) {
    const [daysAgo, time, from, to, amount, what = ''] = row;
    const at = momentOf(daysAgo, time);
    const id = String(Number(at));
    const [payer, receiver] = [people.get(from), people.get(to)];
    const title = receiver ? `Transfer ke ${receiver.profile.name}` : what;
    // Rows are recognised by identity, so the sort must work on the original tuples and not on
    // copies.
    if (failures.includes(row)) {
      money.move([{ account: accountOf(from), amount: 0 }], { id, at, title, tried: amount });
      continue;
    }
    const isBill = payer && (what === 'pulsa' || what === 'token');
    // The bill is spread last, so that its title replaces the bare "token".
    money.move(exchange(accountOf(from), accountOf(to), amount), {
      id,
      at,
      title,
      received: payer ? `Transfer dari ${payer.profile.name}` : what,
      ...(payer && receiver && { note: what }),
      ...(payer && !receiver && to !== outside && { bought: true }),
      ...(isBill && billFor(what, payer, to, amount, id)),
    });
  }
  return money;
}
