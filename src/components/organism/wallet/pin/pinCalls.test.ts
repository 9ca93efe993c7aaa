/*
 * Runs the PIN calls against the real store with only the network request replaced. The tests
 * check three things together: what the caller gets back, which paths were asked and in which
 * order, and whether the store still holds a doubt about which PIN is valid. The store is shared
 * by all tests, and only the doubt is cleared before each one, so a test that looks at the tries
 * compares them with the number it read at its own start.
 */
import { AskerLeft } from '@/api/asker';
import { NoAnswer, request } from '@/api/request';
import { store } from '@/store/store';
import { saveUserToken } from '@/store/user';
import { setPinDoubt } from '@/store/wallet';
import { onOwnClock } from '@/test/onOwnClock';
import { changePin, checkPin, createPin, resetPin } from './pinCalls';

// The rest of the module stays real, so the `NoAnswer` thrown here is the same class that the code
// under test knows.
jest.mock('@/api/request', () => ({ ...jest.requireActual('@/api/request'), request: jest.fn() }));

const asked: string[] = [];
const yes = { responseCode: '0000', responseMessage: { en: 'SUCCESS' } };
const no = (responseCode: string) => ({ responseCode, responseMessage: { en: 'Refused', id: 'Ditolak' } });

/** Answers each call by the end of its path. A call without an answer loses its line. */
function service(answers: Record<string, object>) {
  // Emptied in place, so after each call of `service` the list holds only the paths asked since
  // then.
  asked.length = 0;
  jest.mocked(request).mockImplementation(async ({ url }) => {
    const path = url.slice(url.lastIndexOf('/') + 1);
    asked.push(path);
    const reply = answers[path];
    // The path is noted before this throw, so a call whose line was lost still shows up in
    // `asked`.
    if (!reply) throw new NoAnswer('network');
    return { status: 200, body: JSON.stringify(reply) };
  });
}
const isInDoubt = () => store.getState().wallet.pinDoubt !== '';
beforeEach(() => void store.dispatch(setPinDoubt('')));

// The exact list of paths matters as much as the result: even when the answer is lost,
// `validatePin` must not be asked. The change then stays unclear and the doubt remains.
it.each([
  ['has come', yes, { is: 'done' }, false],
  ['may come', undefined, { is: 'unclear' }, true],
  ['was refused', no('4007'), { is: 'refused', text: 'Ditolak' }, false],
])('tries no PIN to learn whether a change %s', async (_what, updatePin, end, doubt) => {
  // Spreading `undefined` adds no key, so in the row without a reply the call loses its line.
  service({ ...(updatePin && { updatePin }) });
  expect(await changePin('1234', '5678')).toEqual(end);
  expect(asked).toEqual(['updatePin']);
  expect(isInDoubt()).toBe(doubt);
});

// The refusal 4024 can mean that the old PIN no longer counts because the change had already come.
// One `validatePin` settles it: accepted means done, while a refusal or silence leaves the change
// unclear.
it.each([
  ['the new PIN counts', yes, { is: 'done' }, false],
  ['it doesn’t', no('4024'), { is: 'unclear' }, true],
  ['nobody answers', undefined, { is: 'unclear' }, true],
])('looks once whether a change was refused because it had come: %s', async (_what, validatePin, end, doubt) => {
  service({ updatePin: no('4024'), ...(validatePin && { validatePin }) });
  expect(await changePin('1234', '5678')).toEqual(end);
  expect(asked).toEqual(['updatePin', 'validatePin']);
  expect(isInDoubt()).toBe(doubt);
});

// The refusal 4006 is taken for success only if the customer has a PIN and `validatePin` accepts
// this one. In the other two rows the caller gets the service's message.
it.each([
  ['this one is there', true, yes, undefined],
  ['another one is there', true, no('4024'), 'Refused'],
  ['none is there', false, yes, 'Refused'],
])('knows why a first PIN was refused: %s', async (_what, statusPin, validatePin, problem) => {
  service({ createPin: no('4006'), customerInquiry: { ...yes, customer: { statusPin } }, validatePin });
  expect(await createPin('1111')).toBe(problem);
  expect(isInDoubt()).toBe(false);
});

it('says that there is no line, which costs no try', async () => {
  // The second argument sets this failure apart from the lost line in `service`: here `resetPin`
  // leaves no doubt, whereas after a plain `NoAnswer` it does.
  jest.mocked(request).mockRejectedValue(new NoAnswer('network', true));
  const { pinAttempt } = store.getState().wallet;
  for (const problem of [await checkPin('1234'), await resetPin()]) expect(problem).toMatch(/check your connection/);
  expect(store.getState().wallet.pinAttempt).toBe(pinAttempt);
  expect(isInDoubt()).toBe(false);
});

it('knows which PIN counts once nothing can change it any more, or a new one was sent', async () => {
  service({ validatePin: yes, updatePin: no('4024') });
  // While the doubt is this fresh, an accepted PIN doesn't end it, since a change under way could
  // still replace that PIN. For the same reason the refused change below stays unclear, although
  // `validatePin` says yes.
  store.dispatch(setPinDoubt(Date.now()));
  expect(await checkPin('1234')).toBeUndefined();
  expect(isInDoubt()).toBe(true);
  // An earlier change has arrived before this one.
  expect(await changePin('1234', '9999')).toEqual({ is: 'unclear' });
  // Eleven minutes later, an accepted PIN is enough to end the doubt.
  store.dispatch(setPinDoubt(Date.now() - 11 * 60_000));
  await checkPin('5678');
  expect(isInDoubt()).toBe(false);

  // `service` has no reply for `resetPin` yet, so its line is lost and a new doubt begins. The
  // answered reset below ends it.
  expect(await resetPin()).toMatch(/^No answer came/);
  expect(isInDoubt()).toBe(true);
  service({ resetPin: yes });
  expect(await resetPin()).toBeUndefined();
  expect(isInDoubt()).toBe(false);
});

it('takes no first PIN for another one that came late', () =>
  onOwnClock(async () => {
    const customerInquiry = { ...yes, customer: { statusPin: true } };
    // `createPin` itself gets no answer here. That the customer now has a PIN is enough to count
    // it as set, as no other first PIN is in doubt.
    service({ customerInquiry });
    expect(await createPin('1111')).toBeUndefined();
    service({});
    expect(await createPin('1111')).toMatch(/isn’t known yet whether your PIN was set/);
    // The PIN that exists now may be 1111 from the unclear attempt before, so its presence doesn't
    // prove that 2222 was taken.
    service({ createPin: no('4006'), customerInquiry });
    expect(await createPin('2222')).toMatch(/^It isn’t known yet which PIN is valid/);
  }));

it('leaves the next user in no doubt about their PIN', () =>
  onOwnClock(async () => {
    // The user changes in the middle of `createPin`, during its look at the customer. The call
    // must then reject with `AskerLeft` and write no doubt, because the store already belongs to
    // the next user.
    jest.mocked(request).mockImplementation(async ({ url }) => {
      if (url.endsWith('/customerInquiry')) store.dispatch(saveUserToken('the next one'));
      throw new NoAnswer('network');
    });
    await expect(createPin('1111')).rejects.toThrow(AskerLeft);
    expect(isInDoubt()).toBe(false);
  }));
