/*
 * Lets one write to the phone's storage fail while the chat starts, and checks that the store
 * still reports a connection once a second has passed.
 */
import { login } from '@/store/session';
import { entries } from '@/store/storage';
import { store } from '@/store/store';
import { ChatService } from './ChatService';
import { fakeServer, leaveServer, passTime } from './fakeServer';

test('a full phone still signs in to the chat', async () => {
  fakeServer();
  store.dispatch(login());
  jest.spyOn(entries, 'set').mockRejectedValueOnce(new Error('The disk is full'));
  void ChatService.connect({ loginToken: { username: 'token' } });
  await passTime(1000);
  expect(store.getState().server.connected).toBe(true);
  await leaveServer();
});
