import { createHash } from 'node:crypto';
import { rupiah } from '../../pages/layout.ts';

/** So many digits that look drawn by lot, and are the same for the same words. */
export function digitsFrom(words: string, count: number): string {
  const digest = createHash('sha512').update(words).digest();
  return Array.from(digest.subarray(0, count), byte => byte % 10).join('');
}

/** What a biller answers to a payment that went well; the histories keep it. */
export const paidBill = (reference: string, body: readonly string[]) => ({
  responsecode: '0000',
  responsemsg: 'SUKSES',
  hostreferencenumber: reference,
  receipt: { header: 'STRUK PEMBAYARAN OVRA', body },
});

type Credit = { operator: string; phone: string; nominal: number; price: number; reference: string };

export const creditReceipt = ({ operator, phone, nominal, price, reference }: Credit) => [
  'STRUK PEMBELIAN PULSA',
  `NO HP : ${phone}`,
  `OPERATOR : ${operator}`,
  `NOMINAL : ${rupiah(nominal)}`,
  `HARGA : ${rupiah(price)}`,
  `NO SERI : ${digitsFrom(`serial ${reference}`, 16)}`,
];

export type Meter = { customer: string; name: string; meter: string; tariff: string };

type Power = Meter & { reference: string; price: number; fee: number };

const rupiahPerKwh = 1444.7;

/** Screens find customer, name, meter and token by their lines: 1, 3, 5 and 12. */
export function tokenReceipt({ customer, name, meter, tariff, reference, price, fee }: Power) {
  const streetLight = Math.round((price - fee) * 0.03);
  const power = price - fee - streetLight;
  const token = digitsFrom(`token ${reference}`, 20).replace(/(\d{4})(?=\d)/g, '$1 ');
  return [
    'STRUK PEMBELIAN LISTRIK PRABAYAR',
    `IDPEL : ${customer}`,
    `NO REF : ${reference}`,
    `NAMA : ${name}`,
    `TARIF/DAYA : ${tariff}`,
    `NO METER : ${meter}`,
    `RP BAYAR : ${rupiah(price)}`,
    `ADMIN BANK : ${rupiah(fee)}`,
    `PPJ : ${rupiah(streetLight)}`,
    'METERAI : Rp0',
    `RP STROOM : ${rupiah(power)}`,
    `JML KWH : ${(power / rupiahPerKwh).toFixed(1).replace('.', ',')}`,
    `TOKEN : ${token}`,
    'Informasi Hubungi Call Center 123 atau PLN terdekat',
  ];
}
