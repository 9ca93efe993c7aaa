/*
 * Holds back the answers to two calls and gives them in reverse order, to check that `askBalance`
 * drops the older one.
 */
import { type Answer, request } from '@/api/request';
import { askBalance } from './balance';

// Only `request` is replaced; the reading of its answer stays real.
jest.mock('@/api/request', () => ({ ...jest.requireActual('@/api/request'), request: jest.fn() }));

it('hears only the newest answer, however late the others come', async () => {
  const answers: ((lastBalance: number) => void)[] = [];
  jest
    .mocked(request)
    .mockImplementation(
      () =>
        new Promise<Answer>(resolve =>
          answers.push(lastBalance => resolve({ status: 200, body: JSON.stringify({ lastBalance }) })),
        ),
    );
  // Both calls start before either is answered.
  const [before, after] = [askBalance(), askBalance()];
  answers[1]?.(75_000);
  answers[0]?.(100_000);
  expect(await before).toBeUndefined();
  expect(await after).toMatchObject({ reply: { lastBalance: 75_000 } });
});
