/*
 * Runs a whole sandbox and plays the phones with bare WebSockets, to follow a push from a request
 * for money to the phones of the user who is asked. A phone first sends what it has stored; once
 * its token has an owner it receives a proof, which a later sandbox accepts in place of a new
 * login.
 */
import { once } from 'node:events';
import WebSocket from 'ws';
import { record, text } from '../src/api/read.ts';
import { type RunningSandbox, startSandbox } from './sandbox.ts';
import { clientOf, headers } from './testClient.ts';

const ends: (() => unknown)[] = [];
// `splice(0)` empties the list while handing it over, so nothing is closed twice; what was started
// last is closed first.
afterEach(async () => {
  for (const end of ends.splice(0).reverse()) await end();
});

async function sandbox() {
  const running = await startSandbox();
  ends.push(running.close);
  return { running, ...clientOf(() => running) };
}

/** Switches a simulated phone on, which sends its stored data. */
async function phone({ url }: RunningSandbox, kept: object) {
  const line = new WebSocket(`${url.replace('http', 'ws')}/sandbox/phone`);
  // Messages are collected from the start, so that one arriving before `next` is called isn't
  // lost.
  const heard: Record<string, unknown>[] = [];
  line.on('message', data => heard.push(record(JSON.parse(String(data)))));
  await once(line, 'open');
  line.send(JSON.stringify(kept));
  const next = async () => {
    if (heard.length === 0) await once(line, 'message');
    return heard.shift() ?? {};
  };
  return { next, heard };
}

it('pushes to every phone of a user and to nobody else’s, also when the sandbox was started again', async () => {
  const first = await sandbox();
  const { chat } = await first.signIn('8110000111');
  const username = text(chat.Authorization).replace('Bearer ', '');
  const login = await first.ask('POST', '/service/chat/api/v1/login', { username }, headers.social);
  const { userId, authToken } = record(login.reply);
  const own = { ...headers.social, 'X-User-Id': text(userId), 'X-Auth-Token': text(authToken) };
  // The stranger gives the bare user name as its proof. That matches no computed proof, so its
  // token stays without an owner.
  const [one, two, stranger] = [
    await phone(first.running, { token: 'one' }),
    await phone(first.running, { token: 'two' }),
    await phone(first.running, { token: 'three', owner: '628110000111' }),
  ];
  for (const value of ['one', 'two']) {
    await first.ask('POST', '/service/chat/api/v1/push.token', { value, type: 'gcm', appName: 'kavela' }, own);
  }
  // Takes the proof off the queue; otherwise the comparison below would meet it instead of the
  // push.
  const { owner } = await one.next();
  await two.next();

  const request = { from: '8110000222', to: '8110000111', amount: 35_000, note: 'Bensin', ask: true };
  await first.control('money', request);
  const push = { push: { type: 'requestMoney', title: 'Permintaan uang', message: 'Budi Santoso meminta Rp35.000' } };
  expect([await one.next(), await two.next()]).toEqual([push, push]);
  expect(stranger.heard).toEqual([]);

  // The new sandbox has no owners noted, and nobody signs in to it: the proof alone must connect
  // the phone.
  const second = await sandbox();
  const again = await phone(second.running, { token: 'one', owner });
  await again.next();
  await second.control('money', request);
  expect(await again.next()).toEqual(push);
});
