import { call, change } from '@/api/call';
import { lookNow } from '@/api/once/later';
import { at, record } from '@/api/read';
import { askMoney } from './askMoney';

jest.mock('@/api/call');

/** The service, and what still is on its way to it. */
let open: object[] = [];
let late: (() => void)[] = [];
let isLineGood = true;

beforeEach(() => {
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
  askMoney({ amount, note, requestBy: {}, requestTo: { username, name: username, phone: '', ovraId: '' } });

test.each([
  ['a corrected amount takes the place of what arrives late', 'budi', 'Lunch', ['15000 Lunch']],
  ['what is asked for besides leaves it alone', 'citra', 'Taxi', ['15000 Taxi', '50000 Lunch']],
])(
  '%s',
  async (_what, username, note, expected) => {
    isLineGood = false;
    expect(await ask(username, '50000', 'Lunch')).toMatchObject({ is: 'unclear' });
    isLineGood = true;
    expect(await ask(username, '15000', note)).toMatchObject({ is: 'done' });
    for (const arrive of late) arrive();
    await lookNow();
    expect(open.map(request => `${at(request, 'amount')} ${at(request, 'note')}`)).toEqual(expected);
  },
  20_000,
);
