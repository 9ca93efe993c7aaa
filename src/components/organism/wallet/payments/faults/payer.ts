// The wallet on one phone. Its user makes one payment after the other, and looks after those whose end isn't known.
import { pause, skip, standIn } from '../../../../../test/badLine/asPhone.ts';
import type { Payment, PaymentOrder } from '../order.ts';

const { TOKEN = '', MARKET = '', WANTED = '', PHONE = '', PEOPLE = '', FIRST = '', STEP = '' } = process.env;

const user = new URL('./user.ts', import.meta.url);
standIn('@/platform/notices', user);
standIn('/pin/askPin', user);
standIn('@/navigation/go', user);

const { call } = await import('@/api/call');
const { at, list, number, record, text } = await import('@/api/read');
const { alert, CLUB, customerIn, openPage, readPage, remember, remembered, TRIP } = await import('./user.ts');
const { LONGEST_WAY } = await import('@/api/once/attempts');
const { finishWithin } = await import('@/api/once/later');
const { unread } = await import('@/api/unread');
const { onClear } = await import('@/store/session');
const { entries } = await import('@/store/storage');
const { store } = await import('@/store/store');
const { saveAllToken, savePhoneNumber, saveUserToken } = await import('@/store/user');
const { lookUnlessPaying, pay, payAgain } = await import('../pay.ts');
const { openPayments } = await import('../openPayments.ts');
const { closePaid } = await import('../openRequest.ts');
const { underWay } = await import('../underWay.ts');
const { bills, billsIn, inquire, billOrder: orderFor, requestFor } = await import('../bills.ts');
const { clubFee } = await import('../clubFee.ts');
const { goodsOrder } = await import('./buyer.ts');

/** Signs in, and reads the news that nobody has read yet. */
async function signIn(phone = PHONE) {
  store.dispatch(saveUserToken(`${phone} ${Math.random()}`));
  store.dispatch(savePhoneNumber(phone));
  store.dispatch(saveAllToken({ walletAccessToken: TOKEN, marketplaceAccessToken: MARKET }));
  for (const news of await unread.take()) {
    if (news.page) openPage(news.page.name, news.page.params);
    await alert('', news.text);
    await unread.read(news);
  }
}
async function signOut() {
  store.dispatch(onClear());
  underWay.set(false);
  await entries.clear();
}
await signIn();

/** Payments that may be paid twice if they are sent again. */
const isOnlyOnce = ({ order }: Payment) => order.kind === 'merchant' || order.kind === 'clubFee';

/** Opens the wallet, and sends again what hasn't arrived. */
async function lookAfterPayments() {
  for (const { payment, found } of await lookUnlessPaying()) {
    if (found !== 'absent' || isOnlyOnce(payment)) continue;
    await payAgain(payment);
    await readPage();
  }
}

const SHOP = 'OVRA:MERCHANT:1003';
const merchantName = 'Toko Buku Cahaya';

let isOver = false;
process.on('message', () => {
  isOver = true;
});

const told = remembered();
let amount = Math.max(Number(FIRST), ...told.map(({ place = 0 }) => place));
const people: { accountId: string; name: string }[] = JSON.parse(PEOPLE);

const noteOf = (sum: number) => `${PHONE} ${sum}`;

/** Somebody's wallet, the shop at the corner, or one of some bank accounts. */
async function nextOrder(): Promise<PaymentOrder> {
  amount += Number(STEP);
  const to = people[Math.floor(Math.random() * people.length)] ?? { accountId: '' };
  const order = { to, amount, note: noteOf(amount) };
  const kind = Math.random();
  if (kind < 0.7) return { ...order, kind: 'wallet' };
  if (kind < 0.85) {
    const body = { qrCodeValue: SHOP, type: 'qrCode', amount: String(amount), merchantData: { merchantName } };
    return { ...order, kind: 'merchant', to: { accountId: SHOP, name: merchantName }, body };
  }
  const accountNumber = `123456789${amount % 10}`;
  const asked = { amount: String(amount), accountNumber, bankCode: '014' };
  const quote = record(await call('wallet.transferInit', { body: asked }).catch(() => undefined));
  if (!quote.transactionId) return { ...order, kind: 'wallet' };
  const { trackingId, transactionId } = quote;
  const body = { trackingId, amount: String(amount), type: 'bankTransfer', transactionId, remarks: order.note };
  return { ...order, kind: 'bank', to: { accountId: accountNumber, name: 'BCA' }, body };
}

/** The first request that the list still shows, paid or not. */
/** Reads the user's requests as their page does. */
async function askedFor(): Promise<PaymentOrder | undefined> {
  const reply = await call('wallet.checkRequest', { rawQuery: 'username=' }).catch(() => undefined);
  const requests = list(at(reply, 'requests')).map(request => {
    const { ovraId, name, username } = record(at(request, 'requestBy'));
    const amount = number(at(request, 'amount')) ?? 0;
    const to = { accountId: text(ovraId), name: text(name) };
    return { to, amount, request: { id: text(at(request, '_id')), by: text(username), amount } };
  });
  await closePaid(requests.map(({ request }) => request));
  return requests[0] && { kind: 'request', note: '', ...requests[0] };
}

const someBills = [
  { name: 'credit', billerId: '9900007', start: '857', length: 11 },
  { name: 'token', start: '53', length: 12 },
  { name: 'electricity', start: '54', length: 12 },
  { name: 'health', start: '88', length: 13 },
] as const;

/** A bill that only this phone pays, ordered as its page would. */
async function billOrder(): Promise<PaymentOrder | undefined> {
  amount += Number(STEP);
  const { name, start, length, ...biller } = someBills[Math.floor(Math.random() * someBills.length)] ?? someBills[0];
  const account = `${start}${PHONE.at(-1)}${String(amount).padStart(length - start.length - 1, '0')}`;
  const inquiry = await inquire(name, { ...biller, account, extra: `62${PHONE}|1` });
  const [detail] = inquiry.is === 'open' ? billsIn(inquiry.reply) : [];
  if (inquiry.is !== 'open' || !detail) return undefined;
  const typed = name === 'credit' || name === 'health' ? { account } : {};
  return orderFor(name, requestFor(name, { ...biller, ...typed, reply: inquiry.reply, detail }));
}

const DAY = 86_400_000;

/** A policy for a trip of its own, which is known by its name. */
function policyOrder(): PaymentOrder {
  amount += Number(STEP);
  const dayAfter = (days: number) => `${new Date(Date.now() + days * DAY).toISOString().slice(0, 10)}T10:00:00Z`;
  const start = 1 + (amount % 300);
  const body = {
    ...{ name: `${TRIP} ${PHONE} ${amount}`, identityNumber: `${PHONE}${amount}`, email: 'a@b.id', phone: PHONE },
    ...{ dateOfBirth: '1990-03-12T00:00:00Z', address: 'Jl. Melati 5', beneficiaryName: 'Rina', beneficiaryPhone: '0' },
    ...{ startDate: dayAfter(start), endDate: dayAfter(start + 3), destinationCountry: 'Indonesia' },
    ...{ departureCity: 'Solo', travellers: 'single', numberOfTravellers: 1, planFor: 'domestic', plan: 'silver' },
    ...{ planPrice: 61_200, adminFee: 612, totalPrice: 61_812, paymentMode: 'wallet' },
  };
  return { kind: 'policy', to: { accountId: 'insurer' }, amount: body.totalPrice, note: '', body };
}

/** Every user pays the fee once. Nobody can tell the fees of two phones apart, so only the first phone pays it. */
let owesFee = FIRST === '1' && !told.some(({ what, is }) => what === CLUB && is !== 'refused');

async function anyOrder(): Promise<PaymentOrder> {
  const luck = Math.random();
  if (luck > 0.8) {
    amount += Number(STEP);
    const order = await goodsOrder(JSON.parse(WANTED), amount);
    if (order) return order;
  }
  if (luck > 0.65) return policyOrder();
  const order = luck < 0.2 ? await askedFor() : luck < 0.5 ? await billOrder() : luck < 0.55 && owesFee && clubFee;
  return order || nextOrder();
}

const nameOf = ({ kind, amount, body }: PaymentOrder) =>
  kind === 'policy'
    ? text(body?.name)
    : kind === 'clubFee'
      ? CLUB
      : kind in bills
        ? customerIn(text(body?.account_number))
        : String(amount);

await lookAfterPayments();
while (!isOver) {
  const order = await anyOrder();
  const what = nameOf(order);
  remember({ what, is: 'begun', place: amount });
  const end = await pay({ ...order, note: noteOf(order.amount) });
  await readPage({ what, ...end });
  if (what === CLUB && end.is !== 'refused') owesFee = false;
  if (end.is === 'left' || Math.random() < 0.1) await lookAfterPayments();
  if (Math.random() < 0.05) {
    await signOut();
    await signIn('somebody else');
    if ((await openPayments.read()).length > 0) throw new Error('Others see what was paid');
    await signOut();
    await signIn();
  }
}
// After this, no request is on its way any more.
await pause(2000);
skip(LONGEST_WAY);
const isOpen = async () => !(await openPayments.read()).every(isOnlyOnce);
for (let looks = 1; await isOpen(); looks += 1) {
  await lookAfterPayments();
  await pause(50);
  // A payment that can't be sent again, since its goods have another price now, ends after a day.
  if (looks % 100 === 0) skip(DAY);
}
await pause(500);
await lookAfterPayments();
// Those who have asked for money still have to hear that it was paid.
await askedFor();
await pause(100);
await finishWithin(10_000);
for (const { order, before } of await openPayments.read()) {
  // If the history wasn't read before the payment, nobody can find out how it ended.
  if (order.kind === 'clubFee') remember({ what: CLUB, is: before ? 'absent' : 'open' });
}
process.send?.('over');
