import { change } from '@/api/call';
import { drafts } from '@/components/organism/drafts/drafts';
import { appendFile } from '@/platform/files';
import { alert } from '@/platform/notices';
import { buttonsOf } from '@/platform/notices/noticeBoard';
import { fileClaim } from './fileClaim';

jest.mock('@/api/call');
jest.mock('@/platform/files');
jest.mock('@/platform/notices');
const mockDisk = new Map<string, string>();
// Replaced, since encrypting takes real time, which a test's clock can't move.
jest.mock('@/store/storage', () => ({
  ...jest.requireActual('@/store/storage'),
  entries: {
    atHand: (name: string) => mockDisk.get(name),
    get: async (name: string) => mockDisk.get(name) ?? null,
    set: async (name: string, text: string) => void mockDisk.set(name, text),
    remove: async (name: string) => void mockDisk.delete(name),
  },
}));

/** The insurer's claims. It recognises a copy by its date. */
let claims: { date: unknown; documents: number }[] = [];
/** The delays of the next requests, in ms. Their answers get lost. */
let late: number[] = [];

const claim = (...names: string[]) => ({
  ...{ number: 'TR-1', name: 'Siti', handPhoneNumber: '0811000011', handPhonename: 'Dodi' },
  files: names.map(name => ({ kept: name, type: 'application/pdf', name })),
});

/** Files a claim, and waits for everything that the app can say at once. */
async function file(...names: string[]) {
  let end = '';
  void fileClaim(claim(...names)).then(({ is }) => {
    end = is;
  });
  while (!end) await jest.advanceTimersByTimeAsync(100);
  return end;
}

beforeEach(() => {
  jest.useFakeTimers({ now: new Date(2027, 2, 5, 14) });
  jest.clearAllMocks();
  [claims, late] = [[], []];
  jest.mocked(appendFile).mockImplementation(async (form, name, { name: file }) => form.append(name, file ?? ''));
  jest.mocked(change).mockImplementation(async (_name, { body } = {}) => {
    const form = body instanceof FormData ? body : new FormData();
    const date = form.get('submissionDate');
    const arrive = () => {
      if (!claims.some(known => known.date === date)) {
        claims = [...claims, { date, documents: form.getAll('claimDocument').length }];
      }
    };
    const time = late.shift();
    if (time) setTimeout(arrive, time);
    else arrive();
    return time ? { is: 'unclear' } : { is: 'done', reply: {} };
  });
});
afterEach(async () => {
  await jest.advanceTimersByTimeAsync(40 * 60_000);
  jest.useRealTimers();
});

/** A claim whose answer gets lost is sent a second time at once. */
const lostTwice = [60_000, 60_000];

test.each([
  ['at once', 0],
  ['two days later', 48 * 60 * 60_000],
])('a claim that arrives late is there once, though its user sends it again %s', async (_when, pause) => {
  late = [...lostTwice];
  expect(await file('receipt')).toBe('unclear');
  await jest.advanceTimersByTimeAsync(pause);
  expect(await file('receipt')).toBe('done');
  await jest.advanceTimersByTimeAsync(60_000);
  expect(claims).toEqual([{ date: '2027-03-05T14:00:00Z', documents: 1 }]);
});

test.each([
  ['their first claim alone', 0, 'unclear', [1]],
  ['both', 1, 'done', [2, 1]],
])('who adds a document meanwhile is asked, and files %s', async (_what, pressed, end, documents) => {
  late = [...lostTwice];
  await file('receipt');
  // The time that choosing a document takes.
  await jest.advanceTimersByTimeAsync(5000);
  const { files, ...texts } = claim('receipt', 'ticket');
  const draft = { ...texts, claminFile: files };
  await drafts.write('claim', draft);
  jest.mocked(alert).mockImplementation(async (_title, _text, buttons) => buttonsOf(buttons)[pressed]?.onPress?.());
  expect(await file('receipt', 'ticket')).toBe(end);
  expect(await drafts.read('claim')).toEqual(end === 'done' ? {} : draft);
  await jest.advanceTimersByTimeAsync(60_000);
  expect(claims.map(claim => claim.documents)).toEqual(documents);
});
