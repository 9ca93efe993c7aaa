// The wallet on one phone. Its user pays one person after the other, and looks after whatever isn't clear.
import { pause, standIn } from '../../../../../test/badLine/asPhone.ts';
import type { Told } from './user.ts';

const { TOKEN = '', PHONE = '', PEOPLE = '', FIRST = '', STEP = '' } = process.env;

const user = new URL('./user.ts', import.meta.url);
standIn('@/platform/notices', user);
standIn('/pin/askPin', user);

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
let amount = Math.max(Number(FIRST), ...told.map(each => each.amount));
const people: { accountId: string; name: string }[] = JSON.parse(PEOPLE);

await lookAfterPayments();
while (!isOver) {
  amount += Number(STEP);
  const to = people[Math.floor(Math.random() * people.length)];
  if (!to) break;
  remember({ amount, is: 'begun' });
  const end = await pay({ kind: 'wallet', to, amount, note: `${PHONE} ${amount}` });
  remember({ amount, ...end });
  if (end.is === 'left' || Math.random() < 0.1) await lookAfterPayments();
}
for (let open = 1; open > 0; open = (await openPayments.read()).length) {
  await lookAfterPayments();
  await pause(50);
}
process.send?.('over');
