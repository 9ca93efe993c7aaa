import { text } from '@/api/read';
import { signedIn } from '@/components/organism/session/signedIn';
import { initialLink, onLink } from '@/platform/links';
import { hideSplash } from '@/platform/splash';
import { roomsReset } from '@/store/chat';
import { connectChatSDK } from '@/store/session';
import { entries } from '@/store/storage';
import { store } from '@/store/store';
import { followLink } from './carryOut';

/** Runs steps one after the other. One that fails is logged, and the others still run. */
export async function runSteps(steps: Record<string, () => unknown>) {
  for (const [name, step] of Object.entries(steps)) {
    try {
      await step();
    } catch (error) {
      console.warn(`Start-up step "${name}" failed`, error);
    }
  }
}

/** Connects to the chat server again, with its own token or with that of the sign-in. */
async function resumeChat() {
  const { auth, userData } = store.getState();
  if (!auth.isLoggedIn) return;
  // The end of the last connection says nothing about the next one.
  store.dispatch(connectChatSDK());
  const loginToken = text(userData.userToken);
  const { ChatService } = await import('@/chat/ChatService');
  if (await entries.get('quorinToken')) await ChatService.connect({});
  else if (loginToken) await ChatService.connect({ loginToken: { username: loginToken } });
}

let hasFollowed = false;

/**
 * Opens the link that started the app, but only once: when the screens are drawn again after an error, it may be
 * outdated, or the cause.
 */
async function followFirstLink() {
  if (hasFollowed) return;
  hasFollowed = true;
  const link = await initialLink();
  if (link) followLink(link);
}

/** Runs once the navigators are there. Returns a function that ends the listeners. */
export function firstSteps(): () => void {
  const stops = [
    onLink(followLink),
    signedIn.listen(async () => (await import('./goOn')).goOn().catch(() => undefined)),
  ];
  void runSteps({
    rooms: () => store.dispatch(roomsReset()),
    // Not awaited: the chat service tries again by itself.
    chat: () => void resumeChat().catch(error => console.warn('Chat was not resumed', error)),
    splash: hideSplash,
    link: followFirstLink,
  });
  return () => {
    for (const stop of stops) stop();
  };
}
