/*
 * Builds the text lines of the receipts for phone credit, electricity and health insurance, and
 * wraps such lines in a biller's successful answer. Both electricity receipts start with the lines
 * of powerLines and append their own, so the shared positions stay fixed. Serial, meter and token
 * are hashed from the reference or the customer, so equal input gives an equal receipt and nothing
 * has to be stored.
 */
import { rupiah } from '../../../pages/layout.ts';
import { digitsFrom } from '../digits.ts';

/** A biller's answer to a successful payment, which the histories keep. */
export const paidBill = (reference: string, body: readonly string[]) => ({
  responsecode: '0000',
  responsemsg: 'SUKSES',
  responseMessage: { en: 'SUCCESS', id: 'SUKSES' },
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

const tariffs = ['R1/900 VA', 'R1/1300 VA', 'R1/2200 VA', 'R2/3500 VA'];

/**
 * The two prefixes keep the meter independent of the tariff. One digit modulo 4 picks the tariff:
 * 7 gives index 3, "R2/3500 VA". Changing a prefix would change the result for existing customers.
 */
export const meterOf = (customer: string) => ({
  meter: digitsFrom(`meter ${customer}`, 11),
  tariff: tariffs[Number(digitsFrom(`tariff ${customer}`, 1)) % tariffs.length] ?? '',
});

/**
 * The price is the whole sum paid, with the fee already in it.
 */
type Paid = { customer: string; name: string; reference: string; price: number; fee: number };

/** Screens find customer, name and meter by the line: 1, 3 and 5. */
function powerLines(heading: string, { customer, name, reference, price, fee }: Paid) {
  const { meter, tariff } = meterOf(customer);
  return [
    heading,
    `IDPEL : ${customer}`,
    `NO REF : ${reference}`,
    `NAMA : ${name.toUpperCase()}`,
    `TARIF/DAYA : ${tariff}`,
    `NO METER : ${meter}`,
    `RP BAYAR : ${rupiah(price)}`,
    `ADMIN BANK : ${rupiah(fee)}`,
  ];
}

const rupiahPerKwh = 1444.7;

/** A receipt with the token in line 12. */
export function tokenReceipt(paid: Paid) {
  // For a price of 100,000 and a fee of 2,500 the tax is 3% of 97,500, or 2,925. That leaves
  // 94,575 for power, printed as "65,5" kWh. Power is what remains after rounding, so the parts
  // add up to the price.
  const streetLight = Math.round((paid.price - paid.fee) * 0.03);
  const power = paid.price - paid.fee - streetLight;
  return [
    ...powerLines('STRUK PEMBELIAN LISTRIK PRABAYAR', paid),
    `PPJ : ${rupiah(streetLight)}`,
    'METERAI : Rp0',
    `RP STROOM : ${rupiah(power)}`,
    `JML KWH : ${(power / rupiahPerKwh).toFixed(1).replace('.', ',')}`,
    `TOKEN : ${digitsFrom(`token ${paid.reference}`, 20).replace(/(\d{4})(?=\d)/g, '$1 ')}`,
    'Informasi Hubungi Call Center 123 atau PLN terdekat',
  ];
}

/** The month "2027-01" in words. */
export const monthName = (month: string) =>
  new Date(`${month}-01`).toLocaleDateString('id-ID', { month: 'long', year: 'numeric', timeZone: 'UTC' });

/** A receipt for a bill, so short that no line of it is taken for a token. */
export const billReceipt = ({ month, ...paid }: Paid & { month: string }) => [
  ...powerLines('STRUK PEMBAYARAN TAGIHAN LISTRIK', paid),
  `PERIODE : ${monthName(month)}`,
  'PLN menyatakan struk ini sebagai bukti pembayaran yang sah',
];

export const healthReceipt = ({ months, ...paid }: Omit<Paid, 'fee'> & { months: readonly string[] }) => [
  'STRUK PEMBAYARAN IURAN BPJS KESEHATAN',
  `NO VA : ${paid.customer}`,
  `NO REF : ${paid.reference}`,
  `NAMA : ${paid.name.toUpperCase()}`,
  `PERIODE : ${months.map(monthName).join(', ')}`,
  `TOTAL BAYAR : ${rupiah(paid.price)}`,
];
