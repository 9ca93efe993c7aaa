import { call, change, ask as service } from '@/api/call';
import { lookNow } from '@/api/once/later';
import { at, record } from '@/api/read';
import { alert, toast } from '@/platform/notices';
import { buttonsOf } from '@/platform/notices/noticeBoard';
import { onOwnClock } from '@/test/onOwnClock';
import { askMoney, endRequest, openRequestTo } from './askMoney';

jest.mock('@/api/call');
jest.mock('@/platform/notices');

/** The service, and what still is on its way to it. */
let open: object[] = [];
let late: (() => void)[] = [];
let isLineGood = true;

beforeEach(() => {
  jest.clearAllMocks();
  open = [];
  late = [];
  jest.mocked(call).mockImplementation(async () => ({ success: true, requests: open }));
  jest.mocked(change).mockImplementation(async (name, { body } = {}) => {
    const take = () => {
      if (name === 'wallet.requestMoney') open = [...open, { ...record(body), _id: `r${open.length}` }];
      else open = open.filter(request => at(request, '_id') !== at(body, 'requestId'));
    };
    if (isLineGood) take();
    else late.push(take);
    return isLineGood ? { is: 'done', reply: {} } : { is: 'unclear' };
  });
});

const ask = (username: string, amount: string, note: string, ...pressed: [Parameters<typeof askMoney>[1]?]) =>
  askMoney({ amount, note, requestBy: {}, requestTo: { username, name: username, phone: '', ovraId: '' } }, ...pressed);

test.each([
  ['a corrected amount takes the place of what arrives late', 'budi', '15000', 'In its place', ['15000']],
  ['the same once more is there once', 'citra', '50000', 'In its place', ['50000']],
  ['another one for less leaves it alone', 'dodi', '15000', 'Another one', ['15000', '50000']],
  ['another one for as much leaves it alone', 'eka', '50000', 'Another one', ['50000', '50000']],
])('%s', (_what, username, amount, answer, expected) =>
  onOwnClock(async () => {
    jest.mocked(alert).mockImplementation(async (_title, _text, buttons) =>
      buttonsOf(buttons)
        .find(({ text }) => text === answer)
        ?.onPress?.(),
    );
    isLineGood = false;
    expect(await ask(username, '50000', '')).toMatchObject({ is: 'unclear' });
    isLineGood = true;
    expect(await ask(username, amount, '')).toMatchObject({ is: 'done' });
    for (const arrive of late) arrive();
    await lookNow();
    expect(open.map(request => at(request, 'amount'))).toEqual(expected);
  }),
);

test('a request that the line brings twice is there once, and so is one that arrives while the PIN is typed', () =>
  onOwnClock(async () => {
    jest.mocked(change).mockImplementationOnce(async (_name, { body } = {}) => {
      open = ['first', 'second'].map(_id => ({ ...record(body), _id }));
      return { is: 'done', reply: { request: { _id: 'second' } } };
    });
    expect(await ask('fitri', '35000', '')).toMatchObject({ is: 'done' });
    expect(open).toMatchObject([{ _id: 'second' }]);

    isLineGood = false;
    expect(await ask('gilang', '35000', '')).toMatchObject({ is: 'unclear' });
    isLineGood = true;
    const pressedWith = await openRequestTo('gilang');
    for (const arrive of late) arrive();
    await lookNow();
    expect(await ask('gilang', '35000', '', pressedWith)).toMatchObject({ is: 'done' });
    expect(open).toHaveLength(2);
  }));

const transfer = (transactionId: string, from: string) => ({
  ...{ transactionId, type: 'C', amount: 50000, title: { id: `Transfer dari ${from}` } },
});

test.each([
  ['who takes a request back reads of money that has come in meanwhile', true, 'done'],
  ['also when the wallet says that it was over already', true, 'refused'],
  ['nothing is told of what had come in before', false, 'done'],
] as const)('%s', (_what, isPaid, is) =>
  onOwnClock(async () => {
    const mutasi = [...(isPaid ? [transfer('new', 'Budi')] : []), transfer('old', 'Citra')];
    jest.mocked(service).mockResolvedValue({ status: 200, reply: { mutasi } });
    jest.mocked(change).mockResolvedValue(is === 'done' ? { is, reply: {} } : { is, text: 'Over', reply: {} });
    const end = await endRequest({ id: 'r', status: 'cancel', who: 'Budi', amount: '50000', cameIn: ['old'] });
    expect(end.is).toBe('done');
    const told = jest.mocked(toast).mock.calls.map(([text]) => text);
    const paid = 'Your request to Budi is over, and Rp 50.000 has come in meanwhile: Transfer dari Budi.';
    expect(told).toEqual(isPaid ? [paid] : []);
  }),
);
