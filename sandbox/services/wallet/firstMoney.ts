import { Ledger, type Story } from '../../ledger.ts';
import type { User } from '../../people.ts';
import { creditReceipt, paidBill, tokenReceipt } from './bills/receipts.ts';
import { digitsFrom } from './digits.ts';
import { customers } from './holders.ts';
import { outside } from './outside.ts';

/** What people know to be in their wallets; everyone else of the first people has half a million. */
const known: Record<string, number> = { Siti: 2_450_000, Budi: 875_000, Dewi: 120_000 };
const usual = 500_000;

/** Days ago, the time, who paid, who was paid, how much, and what for. Who is no person is an account of the world. */
type Row = readonly [daysAgo: number, time: string, from: string, to: string, amount: number, what?: string];

const past: readonly Row[] = [
  [112, '09:14', outside, 'Siti', 750_000, 'Isi saldo lewat BCA'],
  [110, '19:32', 'Siti', 'Rina', 150_000, 'Arisan'],
  [104, '07:41', 'Siti', 'Telkomsel', 51_500, 'pulsa'],
  [101, '12:20', 'Budi', 'Siti', 42_000, 'Makan siang'],
  [96, '18:05', 'Siti', 'PLN', 100_000, 'token'],
  [93, '08:55', outside, 'Budi', 400_000, 'Isi saldo di Alfamart'],
  [88, '20:11', 'Budi', 'Agus', 60_000, 'Futsal'],
  [84, '10:02', 'Rina', 'Siti', 1_250_000, 'Giliran arisan'],
  [79, '13:37', 'Siti', 'Warung Melati', 36_000, 'Warung Melati'],
  [75, '19:28', 'Siti', 'Rina', 150_000, 'Arisan'],
  [71, '07:15', 'Budi', 'Indosat', 26_500, 'pulsa'],
  [66, '16:44', 'Siti', 'Hendra', 325_000, 'Servis AC'],
  [62, '11:09', 'Budi', 'PLN', 50_000, 'token'],
  [58, '09:30', outside, 'Dewi', 100_000, 'Isi saldo lewat BRI'],
  [55, '17:52', 'Dewi', 'Siti', 45_000, 'Ongkos kirim kue'],
  [51, '08:26', 'Siti', 'Telkomsel', 51_500, 'pulsa'],
  [47, '19:33', 'Siti', 'Rina', 150_000, 'Arisan'],
  [44, '12:48', 'Siti', 'Budi', 27_500, 'Patungan hadiah'],
  [40, '21:06', 'Budi', 'Putri', 80_000, 'Buku pelajaran'],
  [37, '10:18', 'Siti', outside, 300_000, 'Tarik tunai di Alfamart'],
  [33, '15:24', 'Dewi', 'XL', 26_000, 'pulsa'],
  [30, '09:05', outside, 'Siti', 500_000, 'Isi saldo lewat BCA'],
  [27, '18:40', 'Siti', 'PLN', 100_000, 'token'],
  [24, '13:02', 'Maya', 'Siti', 95_000, 'Dua kotak brownies'],
  [20, '19:30', 'Siti', 'Rina', 150_000, 'Arisan'],
  [17, '08:12', 'Budi', 'Indosat', 26_500, 'pulsa'],
  [13, '20:45', 'Budi', 'Agus', 60_000, 'Futsal'],
  [9, '12:33', 'Siti', 'Warung Melati', 18_000, 'Warung Melati'],
  [6, '07:58', 'Siti', 'Telkomsel', 26_500, 'pulsa'],
  [3, '16:20', 'Budi', 'Siti', 35_000, 'Bensin'],
  [1, '10:41', 'Siti', 'Nur', 50_000, 'Infak Jumat'],
];

/** Tried in vain: nothing moved, but the history tells of it. */
const failures: readonly Row[] = [
  [66, '16:41', 'Siti', 'Hendra', 3_250_000],
  [12, '09:17', 'Budi', 'Putri', 1_200_000],
];

const day = 86_400_000;

/** By the clocks of Jakarta, seven hours before those of Greenwich. */
function momentOf(daysAgo: number, time: string): Date {
  const [hours = 0, minutes = 0] = time.split(':').map(Number);
  return new Date(new Date(Date.now() - daysAgo * day).setUTCHours(hours - 7, minutes, 0, 0));
}

/** Phone credit and electricity come with the receipt that their biller wrote. */
function billFor(what: string, { profile, phone }: User, operator: string, price: number, id: string): Story {
  const reference = digitsFrom(`reference ${id}`, 16);
  const isCredit = what === 'pulsa';
  // The fee lies on top of a round sum.
  const credit = { operator, phone: `0${phone.slice(3)}`, nominal: price - (price % 5000), price, reference };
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

/** Some months of payments among the first people, from which follows what they have today. */
export function firstMoney(users: readonly User[]): Ledger {
  const money = new Ledger();
  const people = new Map(users.filter(({ wallet }) => wallet).map(user => [user.profile.firstName, user]));
  const accountOf = (name: string) => people.get(name)?.wallet?.ovraId ?? name;

  for (const [name, { wallet }] of people) {
    if (!wallet) continue;
    const since = past.reduce(
      (sum, [, , from, to, amount]) => sum + (to === name ? amount : 0) - (from === name ? amount : 0),
      0,
    );
    const before = (known[name] ?? usual) - since;
    const at = momentOf(120, '08:00');
    money.move(linesOf(outside, wallet.ovraId, before), {
      id: String(Number(at) + money.of().length),
      at,
      title: 'Isi saldo',
    });
  }

  const rows = [...past, ...failures].sort(([a, atA], [b, atB]) => b - a || atA.localeCompare(atB));
  for (const row of rows) {
    const [daysAgo, time, from, to, amount, what = ''] = row;
    const at = momentOf(daysAgo, time);
    const id = String(Number(at));
    const [payer, receiver] = [people.get(from), people.get(to)];
    const title = receiver ? `Transfer ke ${receiver.profile.name}` : what;
    if (failures.includes(row)) {
      money.move([{ account: accountOf(from), amount: 0 }], { id, at, title, tried: amount });
      continue;
    }
    const isBill = payer && (what === 'pulsa' || what === 'token');
    money.move(linesOf(accountOf(from), accountOf(to), amount), {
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

const linesOf = (from: string, to: string, amount: number) => [
  { account: from, amount: -amount },
  { account: to, amount },
];
