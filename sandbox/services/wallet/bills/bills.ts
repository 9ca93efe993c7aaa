/*
 * Answers the app's two requests for paying bills. An inquiry gets a quote from the biller and
 * keeps it as an order; a payment finds that order by its two ids, must match one of the quoted
 * bills, and is then settled through the wallet. Prices come from the stored quote, never from the
 * payment request. Paid months are kept apart from the inquiries, because several open inquiries
 * can offer the same month.
 */
import { text } from '../../../../src/api/read.ts';
import type { User } from '../../../people.ts';
import type { Sandbox } from '../../../sandbox.ts';
import { digitsFrom } from '../digits.ts';
import { Orders } from '../orders.ts';
import { fees, pay } from '../paying.ts';
import { noWallet, tooLate } from '../replies.ts';
import { type Bill, type Biller, billers, type Quote } from './billers.ts';
import { paidBill } from './receipts.ts';

/**
 * The account stays as it was typed, since the payment is compared with it. The paid bill is one
 * of the quote's own objects and is compared by identity.
 */
type Inquiry = { code: string; biller: Biller; account: string; quote: Quote; paid?: Bill };

/** A refusal, as billers word it. */
const no = (responsecode: string, responsemsg: string) => ({ success: false, responsecode, responsemsg });
const unknownBiller = no('0004', 'Layanan tidak ditemukan');
const unknownInquiry = no('0012', 'Tagihan tidak ditemukan. Silakan cek lagi.');
const misfit = no('0013', 'Data pembayaran tidak sesuai dengan tagihan');
const usedUp = no('0014', 'Tagihan ini sudah dipakai. Silakan cek lagi.');
const paidBefore = no('0088', 'Tagihan ini sudah dibayar');

const inquiryExtras = ['additionalData1', 'additionalData2', 'additionalData3'];
const paymentExtras = [...inquiryExtras, 'latitude', 'longitude'];
const withoutBlanks = (value: unknown) => text(value).replace(/\s/g, '');
/**
 * Used both to write amounts and to check them, so 26500 goes out and must come back as
 * "26500.00".
 */
const amountText = (amount: number) => `${amount}.00`;

/** Bills in two steps: the first asks a biller for the possible payments of an account, the second pays one of them. */
export function bills(sandbox: Sandbox) {
  const inquiries = sandbox.state(() => new Orders<Inquiry>());
  /** The paid months, by biller, customer and month. */
  const paidMonths = sandbox.state(() => new Set<string>());

  // The user isn't part of the key, so a month that one user has paid is closed for everyone.
  // Inquiries pass the trimmed account and payments the quote's subscriber; for billers with
  // months these must be the same text.
  const keyOf = ({ name }: Biller, customer: string, month: string) => `${name} ${customer} ${month}`;

  sandbox.answer('wallet.utilityInquiry', ({ me, body }) => {
    const code = text(body.billerId);
    const biller = billers[code];
    if (!me.wallet) return noWallet;
    // The extra fields must be present, but they may be empty.
    if (!biller || (biller.hasExtras && !inquiryExtras.every(name => name in body))) return unknownBiller;
    const account = text(body.account_number);
    const quote = biller.quote({
      account,
      extra: text(body.additionalData3),
      username: me.username,
      isPaid: month => paidMonths().has(keyOf(biller, account.trim(), month)),
    });
    if (typeof quote === 'string') return no('0014', quote);
    const ids = inquiries().prepare(me.username, sandbox.money().newId(), { code, biller, account, quote });
    return {
      responsecode: '0000',
      responsemsg: 'SUKSES',
      responseMessage: { en: 'SUCCESS', id: 'SUKSES' },
      systrace: ids.trackingId,
      inquiryid: ids.transactionId,
      subscriberid: quote.subscriber,
      subscribername: quote.name,
      additionaldata: quote.lines,
      billdetails: quote.bills.map(({ billid, total, fee, title, body }) => ({
        billid,
        totalamount: amountText(total),
        adminfee: amountText(fee),
        title,
        descriptions: title,
        body,
      })),
    };
  });

  /** The bill to pay, if the request matches the inquiry before it. */
  function billIn(body: Record<string, unknown>, { code, biller, account, quote }: Inquiry): Bill | undefined {
    const { hasExtras, type } = biller;
    // An inquiry for 85712345678 is paid as 085712345678 where the biller has extra fields.
    const expected = hasExtras ? `0${account}` : quote.subscriber;
    const fits =
      text(body.billerId) === code &&
      text(body.type) === type &&
      text(body.account_number) === expected &&
      (!hasExtras || paymentExtras.every(name => name in body));
    // Blanks are ignored on both sides, as the app may send a bill's id without them.
    const bill = quote.bills.find(({ billid }) => withoutBlanks(billid) === withoutBlanks(body.billId));
    return fits && bill && text(body.amount) === amountText(bill.total) ? bill : undefined;
  }

  function payBill(me: User, inquiry: Inquiry, bill: Bill, id: string) {
    const { biller, quote } = inquiry;
    const keys = bill.months.map(month => keyOf(biller, quote.subscriber, month));
    // The months were open at the inquiry, but another one may have paid them since. Credit and
    // tokens have no months, so they can be bought again and again.
    if (keys.some(key => paidMonths().has(key))) return paidBefore;
    const reference = digitsFrom(`reference ${id}`, 16);
    // The reply is made before the payment because it is handed to pay along with the sums. For
    // credit at 26,500, the biller gets 25,000 and the fees 1,500.
    const reply = paidBill(reference, biller.receipt(bill, quote, reference));
    const result = pay(sandbox, me, {
      to: { [biller.name]: bill.total - bill.fee, [fees]: bill.fee },
      title: biller.title,
      bought: true,
      refId: reference,
      bill: reply,
    });
    if ('refused' in result) return result.refused;
    // Marked only after the money has moved, so a refused payment leaves the months and the
    // inquiry's other bills open.
    inquiry.paid = bill;
    for (const key of keys) paidMonths().add(key);
    return reply;
  }

  sandbox.answer('wallet.utilityPayment', ({ me, body }) => {
    const ids = { trackingId: body.systrace, transactionId: body.inquiryId };
    const inquiry = inquiries().find(me.username, ids);
    if (!inquiry) return unknownInquiry;
    const bill = billIn(body, inquiry);
    if (!bill) return misfit;
    // The same bill may pass, so that a repeated request reaches settle and can get its first
    // answer again.
    if (inquiry.paid && inquiry.paid !== bill) return usedUp;
    const answer = inquiries().settle(me.username, ids, {
      part: bill.billid,
      pay: (_order, isLate) => (isLate ? tooLate : payBill(me, inquiry, bill, text(body.inquiryId))),
    });
    return answer ?? unknownInquiry;
  });
}
