/*
 * Checks that the service hears of a paid request even if many calls fail first, and that the
 * phone still knows it after a sign-out. The replaced `request` counts down failures in
 * `serviceThatMisses`, while `closeRequest` returns at once and its retries go on behind the test.
 * So the tests let time pass with `pause`, inside `onOwnClock`, and then read `hasHeard`.
 */
import { finishWithin } from '@/api/once/later';
import { NoAnswer, request } from '@/api/request';
import { entries } from '@/store/storage';
import { store } from '@/store/store';
import { saveUserToken } from '@/store/user';
import { onOwnClock } from '@/test/onOwnClock';
import { closePaid, closeRequest } from './openRequest';
import { notePaid } from './paidRequests';

jest.mock('@/api/request', () => ({ ...jest.requireActual('@/api/request'), request: jest.fn() }));

const pause = (time: number) => new Promise(resolve => setTimeout(resolve, time));

/** A service that hears only after so many lost calls that a request was paid. */
function serviceThatMisses(calls: number) {
  const service = { hasHeard: false };
  let left = calls;
  jest.mocked(request).mockImplementation(async ({ url, body }) => {
    // Counts every call, whatever its path. With four misses `left` runs 3, 2, 1, 0: a 401, a lost
    // call, one that couldn't leave, another 401. The fifth call gets -1 and is answered.
    left -= 1;
    // Some calls get lost, some can't leave the phone, and some are turned away.
    if (left >= 0 && left % 3 === 0) return { status: 401, body: '{"success":false}' };
    if (left >= 0) throw new NoAnswer('network', left % 3 === 1);
    if (url.endsWith('/updateRequest')) service.hasHeard = JSON.parse(String(body)).status === 'accept';
    return { status: 200, body: '{"success":true}' };
  });
  return service;
}

/** A sign-out waits no longer than it has to. */
async function finishSoon() {
  const begun = Date.now();
  await finishWithin(3000);
  expect(Date.now() - begun).toBeLessThan(3000);
}

test.each([
  ['by itself', 4, () => pause(60_000)],
  ['even after a day without a line', 12, () => pause(86_400_000)],
  ['at the latest before the user signs out', 3, finishSoon],
])('who asked for money learns that it was paid, %s', (_when, missed, wait) =>
  onOwnClock(async () => {
    store.dispatch(saveUserToken(`user ${missed}`));
    const service = serviceThatMisses(missed);
    closeRequest({ id: `r${missed}`, by: 'budi', amount: 5000 });
    await pause(1000);
    // The first second must not be enough, or the wait below would prove nothing.
    expect(service.hasHeard).toBe(false);
    await wait();
    expect(service.hasHeard).toBe(true);
  }),
);

it('knows a paid request after a sign-out and a restart, though the service never heard of it', async () => {
  await notePaid('unheard');
  await entries.clear();
  let restarted: typeof import('./paidRequests') | undefined;
  // A second copy of the module starts with an empty memory but shares the same `entries`, so what
  // it knows of `unheard` can come only from storage.
  jest.isolateModules(() => {
    jest.doMock('@/store/storage', () => ({ entries }));
    restarted = jest.requireActual('./paidRequests');
  });
  // Noting another id before anything was read must add to the stored list, not replace it.
  await restarted?.notePaid('next');
  for (const [id, isPaid] of Object.entries({ unheard: true, next: true, another: false }))
    expect(await restarted?.wasNotedPaid(id)).toBe(isPaid);
});

it('closes what is still offered after a sign-out, once there is a line', () =>
  onOwnClock(async () => {
    const request = { id: 'offered', by: 'budi', amount: 5000 };
    await notePaid(request.id);
    store.dispatch(saveUserToken('the same user, signed in again'));
    const service = serviceThatMisses(0);
    await closePaid([{ ...request, id: 'another' }]);
    await pause(1000);
    expect(service.hasHeard).toBe(false);
    await closePaid([request]);
    await pause(1000);
    expect(service.hasHeard).toBe(true);
  }));
