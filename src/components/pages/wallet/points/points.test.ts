import { NoAnswer, request } from '@/api/request';
import { givePoints } from './points';

jest.mock('@/api/request', () => ({ ...jest.requireActual('@/api/request'), request: jest.fn() }));

it('takes points that went to one friend for nobody else’s', async () => {
  const went: string[] = [];
  let isCut = true;
  jest.mocked(request).mockImplementation(async ({ url, body }) => {
    const isSending = url.endsWith('/sendVuzezovaro');
    if (isSending && isCut) throw new NoAnswer('network');
    if (isSending) went.push(JSON.parse(String(body)).username);
    const transactions = went.map(() => ({ type: 'sent', vuzeZovaro: 5 }));
    return { status: 200, body: JSON.stringify({ success: true, transactions }) };
  });
  expect(await givePoints('agus', '5')).toBe('notSent');
  isCut = false;
  expect(await givePoints('budi', '5')).toBe('done');
  expect(await givePoints('agus', '5')).toBe('done');
  expect(went).toEqual(['budi', 'agus']);
});
