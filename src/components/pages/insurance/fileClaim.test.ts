import { call, change } from '@/api/call';
import { appendFile } from '@/platform/files';
import { type ClaimTexts, fileClaim, type Sent, sentIn } from './fileClaim';

jest.mock('@/api/call');
jest.mock('@/platform/files');

/** The insurer: what has arrived, and when it was sent. */
let claims: object[] = [];
let dates: unknown[] = [];
let last: Sent | undefined;
/** Whether a claim gets there; its answer is lost anyway. */
let arrives = false;

const texts: ClaimTexts = { number: 'TR-1', name: 'Siti', handPhoneNumber: '0811000011', handPhonename: 'Dodi' };
const file = { kept: 'draft-claim-1', type: 'application/pdf', name: 'KWITANSI.PDF' };
const remember = async (sent: Sent) => {
  last = sent;
};
const send = (changes: Partial<ClaimTexts> = {}, files = [file]) =>
  fileClaim({ texts: { ...texts, ...changes }, files, last, remember });

beforeEach(() => {
  [claims, dates, last, arrives] = [[], [], undefined, false];
  jest.useFakeTimers({ now: new Date(2027, 2, 5, 14), doNotFake: ['setTimeout'] });
  jest.mocked(appendFile).mockResolvedValue();
  jest.mocked(call).mockImplementation(async () => ({ success: true, claimInsurances: claims }));
  jest.mocked(change).mockImplementation(async (_name, { body } = {}) => {
    const form = body instanceof FormData ? body : new FormData();
    dates.push(form.get('submissionDate'));
    if (arrives) claims = [...claims, { name: form.get('name'), policyNumber: form.get('policyNumber') }];
    return { is: 'unclear' };
  });
});
afterEach(() => jest.useRealTimers());

test('a claim that got lost is sent again as the same one, also after a restart', async () => {
  // A file that was just picked is known by more than what its draft gives back.
  expect(await send({}, [Object.assign({ size: 9 }, file)])).toEqual({ is: 'unclear' });
  last = sentIn(JSON.parse(JSON.stringify(last)));
  jest.setSystemTime(new Date(2027, 2, 5, 15));
  arrives = true;
  expect(await send()).toEqual({ is: 'done', policyNumber: 'TR-1' });
  expect(dates).toEqual(['2027-03-05T14:00:00Z', '2027-03-05T14:00:00Z']);
});

test('a claim that has arrived late isn’t sent again, and isn’t taken for one of another policy', async () => {
  await send();
  claims = [{ name: 'Siti', policyNumber: 'TR-1' }];
  expect(await send()).toEqual({ is: 'done', policyNumber: 'TR-1' });
  expect(dates).toHaveLength(1);
  arrives = true;
  expect(await send({ number: 'TR-2' })).toEqual({ is: 'done', policyNumber: 'TR-2' });
  expect(claims).toHaveLength(2);
});
