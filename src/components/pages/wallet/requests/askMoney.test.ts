import { call, change, ask as service } from '@/api/call';
import { lookNow } from '@/api/once/later';
import { at, record } from '@/api/read';
import { alert, toast } from '@/platform/notices';
import { buttonsOf } from '@/platform/notices/noticeBoard';
import { onOwnClock } from '@/test/onOwnClock';
import { endRequest, sendRequest } from './askMoney';

jest.mock('@/api/call');
jest.mock('@/platform/notices');

/** The service's open requests, and those still on their way to it. */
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

const ask = (username: string, amount: string, note: string) =>
  sendRequest({ amount, note, requestBy: {}, requestTo: { username, name: username, phone: '', ovraId: '' } });

test.each([
  ['the same once more, once it is there, is there once', 'budi', '50000', true, 'done', ['50000']],
  ['another one goes if its user wants both', 'citra', '15000', false, 'done', ['15000', '50000']],
])('%s', (_what, username, amount, isThere, is, expected) =>
  onOwnClock(async () => {
    jest.mocked(alert).mockImplementation(async (_title, _text, buttons) => buttonsOf(buttons)[1]?.onPress?.());
    isLineGood = false;
    expect(await ask(username, '50000', '')).toMatchObject({ is: 'unclear' });
    isLineGood = true;
    if (isThere) for (const arrive of late.splice(0)) arrive();
    expect(await ask(username, amount, '')).toMatchObject({ is });
    for (const arrive of late) arrive();
    await lookNow();
    expect(open.map(request => at(request, 'amount'))).toEqual(expected);
  }),
);

test('a request that the line has repeated is there once, and an older equal one stays', () =>
  onOwnClock(async () => {
    const ordinary = jest.mocked(change).getMockImplementation();
    jest.mocked(alert).mockImplementation(async (_title, _text, buttons) => buttonsOf(buttons)[1]?.onPress?.());
    await ask('budi', '50000', '');
    await new Promise(resolve => setTimeout(resolve, 60_000));
    jest.mocked(change).mockImplementationOnce(async (...given) => {
      await ordinary?.(...given);
      return ordinary?.(...given) ?? { is: 'unclear' };
    });
    expect(await ask('budi', '50000', '')).toMatchObject({ is: 'done' });
    await new Promise(resolve => setTimeout(resolve, 1000));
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

test('a request that the other phone has paid can’t be declined, and its user reads that it is over', async () => {
  const end = await endRequest({ id: 'paid', status: 'decline', who: 'Budi', amount: '50000' });
  expect(end).toMatchObject({ is: 'refused', text: expect.stringMatching(/^This request is no longer open/) });
  expect(change).not.toHaveBeenCalled();
});
