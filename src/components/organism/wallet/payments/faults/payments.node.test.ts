import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { startSandbox } from '../../../../../../sandbox/sandbox.ts';
import { clientOf } from '../../../../../../sandbox/testClient.ts';
import { at, list, number, record, text } from '../../../../../api/read.ts';
import { killablePhone } from '../../../../../test/badLine/phones.ts';
import { chances, poorLine } from '../../../../../test/badLine/poorLine.ts';
import type { Told } from './user.ts';

const TIME = 40_000;
const names = ['Ana', 'Budi', 'Citra', 'Dodi', 'Eka', 'Fitri', 'Gilang'];
const RICH = 20_000_000;

const ends: (() => unknown)[] = [];
afterEach(async () => {
  for (const end of ends.splice(0).reverse()) await end();
});

const pause = (time: number) => new Promise(resolve => setTimeout(resolve, time));

/** What goes wrong with the wallet itself, beside its line. */
const troubles = [
  { match: 'POST /wallet/sendMoneyPay', do: { late: 100 } },
  { match: 'POST /wallet/sendMoneyPay', do: { late: 1500 } },
  { match: 'POST /wallet/sendMoneyPay', do: { status: 502, reply: 'Bad gateway' } },
  { match: 'POST /wallet/checkActivities', do: { status: 503, reply: {} } },
];

test('whatever becomes of lines and apps, money moves as often as the user was told', async () => {
  const seed = Number(process.env.SEED ?? Math.floor(Math.random() * 1e9));
  console.log(`Run it again with SEED=${seed}`);
  const chance = chances(seed);
  const sandbox = await startSandbox();
  ends.push(sandbox.close);
  const line = await poorLine(sandbox.port, chance);
  ends.push(line.close);
  const { ask, signIn, control } = clientOf(() => sandbox);

  const people: { phone: string; name: string; accountId: string }[] = [];
  for (const [place, name] of names.entries()) {
    const phone = `812000000${place}`;
    // The last one has too little for most of what he wants to pay.
    const balance = place === names.length - 1 ? 2000 : RICH;
    const { reply } = await control('users', { phone, firstName: name, wallet: { balance } });
    people.push({ phone, name, accountId: text(at(reply, 'user', 'wallet', 'ovraId')) });
  }

  // Ana has two phones.
  const owners = [...people, ...people.slice(0, 1)];
  const phones = await Promise.all(
    owners.map(async ({ phone }, place) => {
      const { wallet } = await signIn(phone);
      const started = killablePhone(join(__dirname, 'payer.ts'), {
        SERVICES: line.url,
        SPEED: '50',
        TOKEN: text(wallet.Authorization).replace('Bearer ', ''),
        PHONE: phone,
        PEOPLE: JSON.stringify(people.filter(each => each.phone !== phone)),
        FIRST: String(place < people.length ? 1 : 2),
        STEP: '2',
      });
      ends.push(started.close);
      return { ...started, phone };
    }),
  );

  const until = Date.now() + TIME;
  for (let round = 0; Date.now() < until; round += 1) {
    await pause(200);
    const trouble = troubles[Math.floor(chance() * troubles.length)];
    if (trouble) await control('faults', { ...trouble, times: 1 });
    if (round % 5 === 4) await phones[Math.floor(chance() * phones.length)]?.restart();
  }
  line.mend();
  await Promise.all(phones.map(phone => phone.ask('finish')));

  const { reply } = await ask('GET', '/sandbox/ledger');
  const moved = list(at(reply, 'movements')).map(record);
  const timesMoved = new Map<string, number>();
  for (const { note } of moved) timesMoved.set(text(note), (timesMoved.get(text(note)) ?? 0) + 1);

  const wrong: unknown[] = [];
  const counts: Record<string, number> = {};
  for (const { folder, phone } of phones) {
    const told: Told[] = readFileSync(join(folder, 'told.jsonl'), 'utf8')
      .split('\n')
      .filter(Boolean)
      .map(row => JSON.parse(row));
    for (const { amount } of told.filter(({ is }) => is === 'begun')) {
      const news = told.filter(each => each.amount === amount);
      const isPaid = news.some(({ is }) => is === 'paid');
      const times = timesMoved.get(`${phone} ${amount}`) ?? 0;
      if (times !== (isPaid ? 1 : 0)) wrong.push({ phone, times, news });
      if (isPaid && news.some(({ is }) => is === 'refused')) wrong.push({ phone, news });
      for (const { is } of news) counts[is] = (counts[is] ?? 0) + 1;
    }
  }
  console.log(counts);
  expect(wrong).toEqual([]);
  const balances = list(at(reply, 'accounts')).map(account => number(at(account, 'balance')) ?? Number.NaN);
  expect(balances.reduce((sum, balance) => sum + balance, 0)).toBe(0);
}, 180_000);
