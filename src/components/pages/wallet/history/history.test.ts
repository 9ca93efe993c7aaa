/*
 * Checks the look and time of a history row and what boughtWith reads from a biller's answer, with
 * tables of input and expected output over one sample activity.
 */
import type { Activity } from '@/components/organism/wallet/activities';
import { activityLookOf, activityTime } from './activityLook';
import { boughtWith } from './TransactionHistoryDetails';

const activity = (more: Partial<Activity>): Activity => ({
  title: { id: 'Token listrik PLN' },
  amount: '100000',
  type: 'S',
  date: '2021-03-05T14:07:09',
  transactionId: '1',
  ...more,
});

// The empty type stands for any unknown one: it falls back to "Received" but without the plus
// sign.
it.each([
  ['D', '-', 'Transfer'],
  ['C', '+', 'Received'],
  ['F', '', 'Transaction Fail'],
  ['', '', 'Received'],
])('type %j shows as %j, "%s"', (type, sign, label) => {
  expect(activityLookOf(activity({ type }))).toMatchObject({ sign, label });
});

// Both dates are in local time, so the results hold in any time zone. Months in the Date
// constructor count from 0, so 2 is March, and 00:05 reads as 12:05 am.
it.each([
  ['2021-03-05T14:07:09', '05-03-2021, 2:07:09 pm'],
  [new Date(2021, 2, 5, 0, 5).getTime(), '05-03-2021, 12:05:00 am'],
  ['kemarin', 'kemarin'],
  ['', ''],
])('the date %j reads %j', (date, shown) => {
  expect(activityTime(activity({ date }))).toBe(shown);
});

/**
 * Builds an answer with the given number of lines. Thirteen are enough for a token to be found;
 * one is not.
 */
const receipt = (lines: number) => ({
  hostreferencenumber: '0431',
  receipt: { body: Array.from({ length: lines }, (_, line) => `Line ${line}: 4947:1368`) },
});

it.each<[string, Partial<Activity>, object]>([
  ['a token', { billPaymentResponse: receipt(13) }, { invoice: '0431', token: ' 4947:1368', receipt: '' }],
  [
    'phone credit',
    { title: { id: 'pulsa' }, billPaymentResponse: receipt(13) },
    { invoice: '0431', token: '', receipt: '' },
  ],
  [
    'a short receipt',
    { billPaymentResponse: receipt(1) },
    { invoice: '0431', token: '', receipt: 'Line 0: 4947:1368' },
  ],
  ['half an answer', { billPaymentResponse: { receipt: 'lost' } }, { invoice: '', token: '', receipt: '' }],
  ['no bill', {}, { invoice: '', token: '', receipt: '' }],
])('%s tells what was bought', (_what, more, bought) => {
  expect(boughtWith(activity(more))).toEqual(bought);
});
