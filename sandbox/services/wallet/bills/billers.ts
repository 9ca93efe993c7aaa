import { rupiah } from '../../../pages/layout.ts';
import { digitsFrom } from '../digits.ts';
import { holderOf } from '../holders.ts';
import { operators } from './operators.ts';
import { billReceipt, creditReceipt, healthReceipt, meterOf, monthName, tokenReceipt } from './receipts.ts';

/** One payment that is possible: an amount of credit, a token, or an open bill. */
export type Bill = {
  billid: string;
  /** The price with the fee. */
  total: number;
  fee: number;
  title: string;
  body: string[];
  /** The months that it pays for; none can be paid twice. */
  months: string[];
};

export type Quote = { subscriber: string; name: string; lines: string[]; bills: Bill[] };

type Asked = { account: string; extra: string; username: string; isPaid: (month: string) => boolean };

export type Biller = {
  name: string;
  /** The bill's name in payment requests. */
  type: 'pulsa' | 'prepaidPLN' | 'postpaidPLN' | 'bpjs';
  /** The bill's name in the histories. */
  title: string;
  /** Requests for this bill have further fields, though they are mostly empty. */
  hasExtras: boolean;
  /** The possible payments for an account, or the reason why there are none. */
  quote: (asked: Asked) => Quote | string;
  receipt: (bill: Bill, quote: Quote, reference: string) => string[];
};

const unknown = 'Nomor pelanggan tidak ditemukan';
const nothingOpen = 'Tidak ada tagihan yang harus dibayar';

const POWER_FEE = 2500;
const tokens = [20_000, 50_000, 100_000, 200_000, 500_000, 1_000_000];

const HEALTH_FEE = 2500;
const HEALTH_MONTHLY = 35_000;

/** A month written as "2027-01": this one, or that many later. */
function monthAfter(count: number): string {
  const now = new Date();
  return new Date(Date.UTC(now.getUTCFullYear(), now.getUTCMonth() + count)).toISOString().slice(0, 7);
}

const phoneCredit = ({ name, prefixes, fee, sums }: (typeof operators)[number]): Biller => ({
  name,
  type: 'pulsa',
  title: 'pulsa',
  hasExtras: true,
  quote({ account }) {
    const isOurs = /^[1-9]\d{8,11}$/.test(account) && prefixes.split(' ').includes(`0${account}`.slice(0, 4));
    if (!isOurs) return `Nomor ini bukan nomor ${name}`;
    return {
      subscriber: account,
      name: '',
      lines: [],
      bills: sums.map(thousands => ({
        billid: String(thousands),
        total: thousands * 1000 + fee,
        fee,
        title: `Pulsa ${name} ${rupiah(thousands * 1000)}`,
        // Screens read the amount from the first digits.
        body: [`${thousands * 1000} Pulsa ${name}`],
        months: [],
      })),
    };
  },
  receipt: ({ total, fee }, { subscriber }, reference) =>
    creditReceipt({ operator: name, phone: `0${subscriber}`, nominal: total - fee, price: total, reference }),
});

const electricityToken: Biller = {
  name: 'PLN',
  type: 'prepaidPLN',
  title: 'Token listrik PLN',
  hasExtras: false,
  quote({ account }) {
    const customer = account.trim();
    const name = customer.length <= 12 && holderOf(customer);
    if (!name) return unknown;
    const { meter, tariff } = meterOf(customer);
    return {
      subscriber: customer,
      name,
      lines: [`NO METER : ${meter}`, `IDPEL : ${customer}`, `NAMA : ${name}`, `TARIF/DAYA : ${tariff}`],
      bills: tokens.map(total => ({
        billid: `TOKEN ${total / 1000}`,
        total,
        fee: POWER_FEE,
        title: `Token ${rupiah(total)}`,
        body: [`TOKEN : ${rupiah(total)}`],
        months: [],
      })),
    };
  },
  receipt: ({ total, fee }, { subscriber, name }, reference) =>
    tokenReceipt({ customer: subscriber, name, reference, price: total, fee }),
};

const electricityBill: Biller = {
  name: 'PLN',
  type: 'postpaidPLN',
  title: 'Tagihan listrik PLN',
  hasExtras: false,
  quote({ account, isPaid }) {
    const customer = account.trim();
    const name = customer.length <= 12 && holderOf(customer);
    if (!name) return unknown;
    const month = monthAfter(0);
    if (isPaid(month)) return nothingOpen;
    const used = 90_000 + Number(digitsFrom(`used ${customer} ${month}`, 4)) * 40;
    return {
      subscriber: customer,
      name,
      lines: [],
      bills: [
        {
          billid: `PLN ${customer} ${month}`,
          total: used + POWER_FEE,
          fee: POWER_FEE,
          title: `Tagihan ${monthName(month)}`,
          // Screens read the name from the second line.
          body: [`IDPEL : ${customer}`, `NAMA : ${name}`, `PERIODE : ${monthName(month)}`, `TAGIHAN : ${rupiah(used)}`],
          months: [month],
        },
      ],
    };
  },
  receipt: ({ total, fee, months }, { subscriber, name }, reference) =>
    billReceipt({ customer: subscriber, name, reference, price: total, fee, month: months[0] ?? '' }),
};

/** Contributions are paid up to the chosen month, without the months that are already paid. */
const healthInsurance: Biller = {
  name: 'BPJS Kesehatan',
  type: 'bpjs',
  title: 'BPJS Kesehatan',
  hasExtras: true,
  quote({ account, extra, username, isPaid }) {
    const [who, count] = extra.split('|');
    if (who !== username || !/^([1-9]|1[0-2])$/.test(count ?? '')) return 'Jumlah bulan tidak valid';
    const name = holderOf(account.trim());
    if (!name) return unknown;
    const months = Array.from({ length: Number(count) }, (_, index) => monthAfter(index)).filter(each => !isPaid(each));
    if (months.length === 0) return nothingOpen;
    const members = 1 + (Number(digitsFrom(`members ${account.trim()}`, 1)) % 4);
    const total = months.length * members * HEALTH_MONTHLY + HEALTH_FEE;
    return {
      subscriber: account.trim(),
      name,
      lines: [],
      bills: [
        {
          billid: `BPJS${months.join('')}`,
          total,
          fee: HEALTH_FEE,
          title: `${months.length} bulan, ${members} peserta`,
          body: [`NO VA : ${account.trim()}`, `NAMA : ${name}`, `PESERTA : ${members}`],
          months,
        },
      ],
    };
  },
  receipt: ({ total, months }, { subscriber, name }, reference) =>
    healthReceipt({ customer: subscriber, name, reference, price: total, months }),
};

/** All billers, by the codes of the app. */
export const billers: Record<string, Biller> = {
  ...Object.fromEntries(operators.map(operator => [operator.code, phoneCredit(operator)])),
  9950102: electricityToken,
  9950101: electricityBill,
  3200001: healthInsurance,
};
