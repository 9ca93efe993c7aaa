// The wallet on one phone. Its user pays one person after the other, and looks after whatever isn't clear.
import { pause, standIn } from '../../../../../test/badLine/asPhone.ts';
import type { Order } from '../order.ts';
import type { Told } from './user.ts';

const { TOKEN = '', PHONE = '', PEOPLE = '', FIRST = '', STEP = '' } = process.env;

const user = new URL('./user.ts', import.meta.url);
standIn('@/platform/notices', user);
standIn('/pin/askPin', user);

const { call } = await import('@/api/call');
const { at, list, number, record, text } = await import('@/api/read');
const { remember } = await import('./user.ts');
const { store } = await import('@/store/store');
const { saveAllToken, savePhoneNumber, saveUserToken } = await import('@/store/user');
const { lookAtPayments, pay, payAgain } = await import('../pay.ts');
const { openPayments } = await import('../openPayments.ts');

store.dispatch(saveUserToken(PHONE));
store.dispatch(savePhoneNumber(PHONE));
store.dispatch(saveAllToken({ walletAccessToken: TOKEN }));

/** Opens the wallet, and sends again what hasn't arrived. */
async function lookAfterPayments() {
  for (const { payment, found } of await lookAtPayments()) if (found === 'absent') await payAgain(payment);
}

let isOver = false;
process.on('message', () => {
  isOver = true;
});

const { readFileSync, existsSync } = await import('node:fs');
const memory = `${process.env.DATABASES}/told.jsonl`;
const told: Told[] = existsSync(memory)
  ? readFileSync(memory, 'utf8')
      .split('\n')
      .filter(Boolean)
      .map(line => JSON.parse(line))
  : [];
let amount = Math.max(Number(FIRST), ...told.map(each => each.amount).filter(sum => sum < 100_000));
const people: { accountId: string; name: string }[] = JSON.parse(PEOPLE);

function nextOrder(): Order {
  amount += Number(STEP);
  const to = people[Math.floor(Math.random() * people.length)] ?? { accountId: '' };
  return { kind: 'wallet', to, amount, note: '' };
}

/** The first of the requests that the list still shows, paid or not. */
async function askedFor(): Promise<Order | undefined> {
  const requests = at(await call('wallet.checkRequest', { rawQuery: 'username=' }).catch(() => undefined), 'requests');
  const [request] = list(requests);
  const { ovraId, name, username } = record(at(request, 'requestBy'));
  const sum = number(at(request, 'amount'));
  if (!sum) return undefined;
  return {
    kind: 'request',
    to: { accountId: text(ovraId), name: text(name) },
    amount: sum,
    note: '',
    request: { id: text(at(request, '_id')), by: text(username), amount: sum },
  };
}

await lookAfterPayments();
while (!isOver) {
  const order = (Math.random() < 0.2 && (await askedFor())) || nextOrder();
  remember({ amount: order.amount, is: 'begun' });
  const end = await pay({ ...order, note: `${PHONE} ${order.amount}` });
  remember({ amount: order.amount, ...end });
  if (end.is === 'left' || Math.random() < 0.1) await lookAfterPayments();
}
for (let open = 1; open > 0; open = (await openPayments.read()).length) {
  await lookAfterPayments();
  await pause(50);
}
process.send?.('over');
