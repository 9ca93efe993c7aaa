import { act, fireEvent, render, screen } from '@testing-library/react-native';
import type { ComponentProps } from 'react';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { Provider } from 'react-redux';
import { NoAnswer, request } from '@/api/request';
import { alert, toast } from '@/platform/notices';
import { buttonsOf } from '@/platform/notices/noticeBoard';
import { store } from '@/store/store';
import { incrPinAttempt, pinReset } from '@/store/wallet';
import { PinPad } from './OTPScreen';

jest.mock('@/api/request', () => ({ ...jest.requireActual('@/api/request'), request: jest.fn() }));
jest.mock('@/platform/notices', () => ({
  ...jest.requireActual('@/platform/notices'),
  ...{ alert: jest.fn(), toast: jest.fn() },
}));

const phone = { frame: { x: 0, y: 0, width: 412, height: 892 }, insets: { top: 0, right: 0, bottom: 0, left: 0 } };
const did: string[] = [];
const note = (what: string) => () => void did.push(what);

const openPad = (mode: Partial<ComponentProps<typeof PinPad>> = {}) =>
  render(
    <SafeAreaProvider initialMetrics={phone}>
      <Provider store={store}>
        <PinPad
          validatePin={note('pay')}
          cancelValidate={note('cancel')}
          leavePad={note('left')}
          close={note('close')}
          {...mode}
        />
      </Provider>
    </SafeAreaProvider>,
  );

async function type(pin: string) {
  for (const digit of pin) await fireEvent.press(screen.getByRole('button', { name: digit }));
}

const answer = (reply: unknown) => jest.mocked(request).mockResolvedValue({ status: 200, body: JSON.stringify(reply) });
const asked = () =>
  jest.mocked(request).mock.calls.map(([{ url, body }]) => [url.slice(url.lastIndexOf('/')), JSON.parse(String(body))]);
const pressOkay = () => act(async () => buttonsOf(jest.mocked(alert).mock.lastCall?.[2])[0]?.onPress?.());

beforeEach(() => {
  did.length = 0;
  jest.clearAllMocks();
  store.dispatch(incrPinAttempt(3));
  store.dispatch(pinReset(''));
});

it('lets a payment through after the right PIN, and only then', async () => {
  answer({ responseCode: '0000' });
  await openPad();
  await type('123');
  expect(asked()).toEqual([]);
  await type('4');
  expect(asked()).toEqual([['/validatePin', { pin: '1234' }]]);
  expect(did).toEqual(['pay', 'close']);
});

it('counts a wrong PIN, clears it and stays', async () => {
  answer({ responseCode: '4024', responseMessage: { en: 'Wrong PIN', id: 'PIN salah' } });
  await openPad();
  await type('1111');
  expect(alert).toHaveBeenCalledWith('Error', 'PIN salah', expect.anything(), { cancelable: false });
  expect(screen.getByText('2 attempt left')).toBeOnTheScreen();

  await type('9');
  expect(asked()).toHaveLength(1);
  await pressOkay();
  await type('222');
  expect(asked()).toHaveLength(1);
  await type('2');
  expect(asked().at(-1)).toEqual(['/validatePin', { pin: '2222' }]);
  expect(did).toEqual([]);
});

it('tells nothing to the payer when no answer came', async () => {
  jest.mocked(request).mockRejectedValue(new NoAnswer('network'));
  await openPad();
  await type('1234');
  expect(alert).toHaveBeenCalledWith('Error', 'Something went wrong', expect.anything(), { cancelable: false });
  expect(store.getState().wallet.pinAttempt).toBe(3);
  expect(did).toEqual([]);
});

it('pays nothing once it was left, even if the PIN was right', async () => {
  let reply = () => {};
  jest.mocked(request).mockReturnValue(
    new Promise(resolve => {
      reply = () => resolve({ status: 200, body: '{"responseCode":"0000"}' });
    }),
  );
  const { unmount } = await openPad();
  await type('1234');
  await unmount();
  await act(async () => reply());
  expect(did).toEqual(['left']);
});

it.each([
  ['firstBioDataPage', true, ['close', 'go on']],
  ['firstBioDataPage', false, ['close', 'send another']],
  ['walletHome', true, ['close']],
])('tells %s whether the e-mail code was right: %s', async (fromScreen, success, done) => {
  answer({ success });
  const customerType = (isRight: boolean) => void did.push(isRight ? 'go on' : 'send another');
  await openPad({ fromScreen, email: 'siti@kavela.id', customerType });
  await type('1234');
  expect(asked()).toEqual([['/verifyOtp', { otp: '1234', email: 'siti@kavela.id' }]]);
  expect(did).toEqual(done);
});

it.each([
  ['whose second copy was refused', { ovraId: '7', responseMessage: { en: 'SUCCESS' } }, 'Otp verified successfully'],
  ['that is wrong', { responseMessage: { en: 'No such account found' } }, 'Ask for a new code'],
])('tells by the wallet what became of a code %s', async (_what, balance, told) => {
  jest.mocked(request).mockImplementation(async ({ url }) => {
    const reply = url.endsWith('/verifyOtp') ? { success: false, message: 'Ask for a new code' } : balance;
    return { status: 200, body: JSON.stringify(reply) };
  });
  await openPad({ fromScreen: 'walletHome' });
  await type('1234');
  expect(toast).toHaveBeenCalledWith(told, 'long');
  expect(did).toEqual(['close']);
});
