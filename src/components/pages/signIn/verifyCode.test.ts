import { owner, ownName } from '@/api/asker';
import { request } from '@/api/request';
import { verifyCode } from './verifyCode';

jest.mock('@/api/request');

const answer = (reply: object) => jest.mocked(request).mockResolvedValue({ status: 200, body: JSON.stringify(reply) });

test('the phone shows nothing of a number’s owner until the code is right', async () => {
  answer({ success: false, message: 'Incorrect OTP code' });
  expect(await verifyCode('628110000111', '999999', [])).toMatchObject({ is: 'refused' });
  expect(owner()).toBe('');
  answer({ success: true, accessToken: 'hers', user: { username: 'siti' } });
  expect(await verifyCode('628110000111', '123456', [])).toMatchObject({ is: 'accepted' });
  // From now on they send in their own name, whether the chat has answered or not.
  expect([owner(), ownName()]).toEqual(['+628110000111', 'siti']);
});
