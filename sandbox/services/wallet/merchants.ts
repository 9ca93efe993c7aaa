/*
 * Answers the two calls of a scanned merchant code: the inquiry describes the merchant, and the
 * payment moves the money to an account under the merchant's name. Both look the code up through
 * find, so an unknown or closed merchant is refused before any amount is considered. No order is
 * kept between the calls, and the payment checks everything anew.
 */
import { record, text } from '../../../src/api/read.ts';
import { rupiah } from '../../pages/layout.ts';
import type { Sandbox } from '../../sandbox.ts';
import { pay } from './paying.ts';
import { badAmount, done, no, noWallet, rupiahIn } from './replies.ts';

type Merchant = {
  name: string;
  city: string;
  /** The price for one person; without it the payer chooses the amount. */
  price?: number;
  isClosed?: true;
};

/** Merchants by the text of their code. */
export const merchants: Record<string, Merchant> = {
  'OVRA:MERCHANT:1001': { name: 'Warung Melati', city: 'Bandung', price: 18_000 },
  'OVRA:MERCHANT:1002': { name: 'Kebun Binatang Tamansari', city: 'Bandung', price: 25_000 },
  'OVRA:MERCHANT:1003': { name: 'Toko Buku Cahaya', city: 'Jakarta' },
  'OVRA:MERCHANT:1004': { name: 'Kios Pak Joko', city: 'Yogyakarta', isClosed: true },
};

const unknownCode = no('4401', 'This code can’t be paid', 'Kode QR ini tidak dikenal');
const closed = no('4402', 'This merchant has closed', 'Merchant ini sudah tutup');

/** Payments to a merchant whose code was scanned. They have no ids, so each request counts. */
export function paymentsByCode(sandbox: Sandbox) {
  function find(code: unknown) {
    // The own-property check keeps a code such as "__proto__" from finding something that every
    // object inherits.
    const merchant = Object.hasOwn(merchants, text(code)) ? merchants[text(code)] : undefined;
    return merchant ? { merchant, refused: merchant.isClosed && closed } : { refused: unknownCode };
  }

  sandbox.answer('wallet.inquiryQR', ({ me, body }) => {
    if (!me.wallet) return noWallet;
    const { merchant, refused } = find(body.qrCodeValue);
    if (refused || !merchant) return refused ?? unknownCode;
    const { name, city, price } = merchant;
    return { ...done, merchantName: name, merchantCity: city, ...(price && { amount: price }) };
  });

  sandbox.answer('wallet.paymentQR', ({ me, body }) => {
    const { merchant, refused } = find(body.qrCodeValue);
    if (refused || !merchant) return refused ?? unknownCode;
    const { name, price } = merchant;
    const amount = rupiahIn(body.amount);
    // The merchant's name from the inquiry has to come back with the payment, and must fit the
    // code.
    if (!amount || body.type !== 'qrCode' || record(body.merchantData).merchantName !== name) return badAmount;
    // The payer can pay for several people at once.
    if (price && amount % price) {
      return no('4403', `The price is ${rupiah(price)} a person`, `Harganya ${rupiah(price)} per orang`);
    }
    // A missing wallet, PIN or balance is noticed only here, by pay.
    const result = pay(sandbox, me, { to: { [name]: amount }, title: name, bought: true });
    return 'paid' in result ? { ...done, transactionId: result.paid.id } : result.refused;
  });
}
