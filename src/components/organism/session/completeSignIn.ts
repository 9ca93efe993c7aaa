import { text } from '@/api/read';
import { ChatService } from '@/chat/ChatService';
import { openPage } from '@/navigation/go';
import { setProfileImage } from '@/store/preferences';
import { connectChatSDK, login } from '@/store/session';
import { entries } from '@/store/storage';
import { persistor, store } from '@/store/store';
import { setUserDob } from '@/store/user';
import { signedIn } from './signedIn';

type End = {
  /** The user's picture: an address, or a photo on this phone. */
  image: string;
  dob?: string;
  /** A page of the app that opens on top of its home. */
  open?: { page: 'MembershipRegistration' | 'MemberShipPaymentOptions'; params: Record<string, unknown> };
};

/** The last steps of every sign-in, when the tokens are in the store: the home shows, and the chat connects. */
export async function completeSignIn({ image, dob, open }: End) {
  if (dob !== undefined) store.dispatch(setUserDob(dob));
  store.dispatch(setProfileImage(image));
  await persistor.storeFirst(login());
  // biome-ignore lint/plugin: the app itself has only just opened
  if (open) openPage(open.page, open.params);
  void connectChat();
  signedIn.send();
}

async function connectChat() {
  const username = text(store.getState().userData.userToken);
  store.dispatch(connectChatSDK());
  try {
    // A token that another user has left would open their chat in place of this user's.
    await entries.remove('quorinToken');
    await ChatService.connect({ loginToken: { username } });
  } catch (error) {
    // The app works without the chat, which tries again by itself.
    console.warn('The chat did not connect', error);
  }
}
