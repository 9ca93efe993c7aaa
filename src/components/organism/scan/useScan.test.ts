/*
 * Runs the real hook against the real store, while the network, navigation, notices and signing
 * page are replaced. `scanner` mounts the hook, `read` feeds it one code, and `now` gives its
 * latest state. The tests then look at what was opened, said, sent or stored. They cover payments,
 * visits to a venue and the import of keys, and end with thousands of random codes.
 */
import { act, renderHook } from '@testing-library/react-native';
import { NoAnswer, request } from '@/api/request';
import { replaceFront, showHome } from '@/navigation/go';
import { askHiddenPage } from '@/platform/hiddenPage';
import { alert, toast } from '@/platform/notices';
import { buttonsOf } from '@/platform/notices/noticeBoard';
import { storeKey } from '@/store/sentrova';
import { login } from '@/store/session';
import { store } from '@/store/store';
import { again, chances } from '@/test/chances';
import { type ScannerHost, useScan } from './useScan';

// Only `request` is replaced; `NoAnswer` stays the real class, so the code under test can
// recognise it.
jest.mock('@/api/request', () => ({ ...jest.requireActual('@/api/request'), request: jest.fn() }));
/**
 * Jest lifts `jest.mock` above the other statements, and its factory may use an outer variable
 * only if the name begins with `mock`.
 */
const mockOpen = jest.fn();
jest.mock('@/navigation/go', () => ({
  usePage: () => ({ open: mockOpen }),
  replaceFront: jest.fn(),
  showHome: jest.fn(),
}));
jest.mock('@/platform/notices');
jest.mock('@/platform/hiddenPage', () => ({ scriptValue: JSON.stringify, askHiddenPage: jest.fn() }));

const own = { address: 'mine', secret: 's' };
const service = jest.mocked(request);
const answer = (reply: unknown) => service.mockResolvedValue({ status: 200, body: JSON.stringify(reply) });
/**
 * Each request as the last two parts of its address and its parsed body, such as
 * `qrCode/uploadData`.
 */
const asked = () => service.mock.calls.map(([{ url, body }]) => [/\w+\/\w+$/.exec(url)?.[0], JSON.parse(String(body))]);
const keyNow = () => store.getState().sentrova.key;

// Clearing forgets the calls but not the answers that were set, and the store outlives a test. So
// the login, the key and the signature are set anew each time.
beforeEach(() => {
  jest.clearAllMocks();
  store.dispatch(login());
  store.dispatch(storeKey(own));
  jest.mocked(askHiddenPage).mockResolvedValue('"signature"');
});

async function scanner(host: ScannerHost = { from: 'homeScreen' }) {
  const closeModal = jest.fn();
  // `host` comes last, so a test can take `closeModal` away by passing it as undefined.
  const { result, unmount } = await renderHook(() => useScan({ closeModal, ...host }));
  const read = (code: unknown) =>
    act(async () => void (await result.current.read(typeof code === 'string' ? code : JSON.stringify(code))));
  return { read, unmount, closeModal, now: () => result.current };
}

it('opens the payment with the wallet’s answer, and leaves the sheet', async () => {
  const reply = { responseCode: '0000', merchantName: 'Warung Melati', amount: 18000 };
  answer(reply);
  const { read, closeModal } = await scanner();
  await read('OVRA:MERCHANT:1001');
  expect(mockOpen).toHaveBeenCalledWith('QRPayment', { data: reply, qrCode: 'OVRA:MERCHANT:1001' });
  expect(closeModal).toHaveBeenCalled();
});

it('opens nothing for a scanner that was closed before the answer came', async () => {
  let reply = (_answer: { status: number; body: string }) => {};
  // The promise runs its function at once, so from here `reply` is the function that lets the
  // answer arrive.
  service.mockReturnValue(new Promise(resolve => (reply = resolve)));
  const { now, unmount } = await scanner();
  let reading: Promise<unknown> | undefined;
  // The reading is started but not awaited: it can't end before the answer, which comes only after
  // `unmount`.
  await act(async () => {
    reading = now().read('OVRA:MERCHANT:1001');
  });
  await unmount();
  reply({ status: 200, body: '{"responseCode":"0000"}' });
  // Without this wait the check would run before the hook had seen the answer, and would pass
  // whatever the hook did.
  await reading;
  expect(mockOpen).not.toHaveBeenCalled();
});

describe('at a venue', () => {
  const code = { appName: 'novaren', isCheckIn: 'true', venueId: 'masjid', phone: 'x' };

  it('signs who comes in, in the venue’s order, and says how it went', async () => {
    answer({ success: true });
    const { read, now } = await scanner();
    await read(code);
    const [[path, body]] = asked() as [[string, Record<string, string>]];
    expect([path, body.command, body.address, body.signature]).toEqual([
      'qrCode/uploadData',
      'qrCodeData',
      'mine',
      'signature',
    ]);
    // `data` is itself JSON inside the JSON body, so it is parsed a second time.
    const data = JSON.parse(body.data ?? '');
    // Comparing lists of names checks their order too, which comparing the objects would not.
    expect(Object.keys(data)).toEqual(['appName', 'isCheckIn', 'venueId', 'phone', 'deviceToken', 'entryTime']);
    expect(data).toMatchObject({ phone: '', entryTime: expect.stringMatching(/^\d{4}-.*T.*\.\d{3}Z$/) });
    expect(toast).toHaveBeenCalledWith('Scanned successfully at Check In');
    expect(now().error).toBe('');
  });

  it.each<[string, () => unknown, RegExp]>([
    ['no key is there', () => store.dispatch(storeKey([])), /no tracing key yet/],
    ['the key can’t sign', () => jest.mocked(askHiddenPage).mockResolvedValue(''), /couldn’t sign/],
    ['the service says no', () => answer({ success: false, message: 'You have not checked in' }), /not checked in/],
  ])('says so when %s', async (_what, prepare, text) => {
    // Comes before the hook is mounted, and replaces one of the good conditions from `beforeEach`.
    prepare();
    const { read, now } = await scanner();
    await read({ ...code, isCheckIn: 'false' });
    expect(now()).toMatchObject({ isBusy: false, error: expect.stringMatching(text) });
  });

  it('brings in who came before who goes, whatever became of the answer', async () => {
    // Two losses for one scan, because the request is sent once more after the first has failed.
    const loseAnswers = () => {
      for (const _ of ['at first', 'once more']) service.mockRejectedValueOnce(new NoAnswer('network'));
    };
    loseAnswers();
    const { read, now } = await scanner();
    await read(code);
    expect(toast).toHaveBeenCalledWith(expect.stringMatching(/^Your check-in: no answer came/), 'long');
    expect(now().error).toBe('');
    // Scanned again, it is the same visit.
    jest.mocked(askHiddenPage).mockResolvedValue('"another"');
    // The signing page would now give another signature. The requests are still expected to equal
    // the first, so the old one must be sent again, not a new one made.
    loseAnswers();
    await read(code);
    answer({ success: true });
    await read({ ...code, isCheckIn: 'false' });
    // Six requests in all: two for each of the two lost scans, then the check-in once more, and
    // last the check-out.
    const [came, ...later] = asked();
    expect(later.slice(0, -1)).toEqual([came, came, came, came]);
    expect(later.at(-1)?.[0]).toBe('qrCode/updateData');
    expect(
      jest
        .mocked(toast)
        .mock.calls.map(([said]) => said)
        .slice(2),
    ).toEqual(['Your check-in has arrived.', 'Scanned successfully at Check Out']);
  });
});

it('imports a key where the user came for it, and elsewhere only after asking', async () => {
  const key = { address: 'theirs', secret: 't' };
  const home = await scanner();
  await home.read({ key });
  expect(keyNow()).toEqual(own);
  // The third argument of `alert` holds the buttons. Until "Import" is pressed, the old key must
  // still be there.
  const buttons = buttonsOf(jest.mocked(alert).mock.calls[0]?.[2]);
  await act(async () => buttons.find(({ text }) => text === 'Import')?.onPress?.());
  expect(keyNow()).toEqual(key);
  expect(showHome).toHaveBeenCalled();

  // The scanner for transfers stands in no sheet.
  const transfer = await scanner({ closeModal: undefined });
  // Reads `own` while `key` is stored, so an import without asking would show.
  await transfer.read({ key: own });
  expect(keyNow()).toEqual(key);

  // Without `from` the key is taken at once, and no button is pressed.
  const keyScreen = await scanner({});
  await keyScreen.read({ key: own, privateKey: { data: [1] } });
  expect(keyNow()).toEqual(own);
  expect(replaceFront).toHaveBeenCalledWith('StartSentroService');
});

it(`ends whatever a code says in a page or in a message, and changes nothing by itself (${again})`, async () => {
  const chance = chances();
  const one = <Item>(items: readonly Item[]): Item => items[Math.floor(chance() * items.length)] as Item;
  const values = [null, 0, 1, '', 'true', 'novaren', 'budi', '628', [], {}, own, { address: '' }, '"</script>', true];
  // `JSON.parse` makes `__proto__` an ordinary field of the record, so this name tests that such a
  // field does no harm.
  const names = ['key', 'privateKey', 'appName', 'isCheckIn', 'username', 'ovraId', 'name', 'blueToothId', '__proto__'];
  // Each name comes in with a chance of 0.3. The list is joined with commas, giving for example
  // `{"key":0,"name":""}`, or `{}` if none was drawn.
  const record = () =>
    `{${names.filter(() => chance() < 0.3).map(name => `"${name}":${JSON.stringify(one(values))}`)}}`;
  const letters = () => Array.from({ length: chance() * 40 }, () => String.fromCharCode(chance() * 0x2100)).join('');
  const venue = () => `{"appName":"novaren","isCheckIn":"${one(['true', 'false'])}","x":${record()}}`;
  const replies = ['', '<html>', '[]', '{}', '{"responseCode":"0000"}', '{"responseCode":"44"}', '{"success":true}'];

  const { read, now } = await scanner();
  // All rounds share one hook, so whatever a round leaves behind, such as a visit without an
  // answer, meets the next code.
  for (let round = 0; round < 3000; round += 1) {
    jest.clearAllMocks();
    const [status, body] = [one([200, 200, 404, 500]), one(replies)];
    service.mockImplementation(async () => {
      if (chance() < 0.2) throw new NoAnswer('network');
      return { status, body };
    });
    // `record` stands twice to be drawn twice as often. The 20,000 digits are beyond the longest
    // code.
    const code = one([record, record, letters, venue, () => `[${record()}]`, () => '9'.repeat(20_000)])();
    await read(code);
    const { isBusy, error, user } = now();
    // The user may hear only now how an earlier visit ended.
    const told = [mockOpen, toast, alert]
      .flatMap(end => jest.mocked<(...said: never[]) => void>(end).mock.calls)
      .filter(([said]) => !/arrived?\.$/.test(String(said)));
    // A code must end in exactly one way: an error, a user, or one page or message. An error left
    // over from an earlier round would count as a second.
    const ends = Number(error !== '') + Number(user !== undefined) + told.length;
    // `code` stands on both sides only so that a failure prints it.
    expect({ code, isBusy, ends }).toEqual({ code, isBusy: false, ends: 1 });
    // The very same object, since "Import" is never pressed here.
    expect(keyNow()).toBe(own);
    // A record as key, whole or broken, must send nothing.
    if (code.startsWith('{"key":{')) expect(asked()).toEqual([]);
    // Otherwise this user would be counted again in the next round.
    if (user) await act(async () => now().setUser(undefined));
  }
});
