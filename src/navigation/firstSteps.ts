import { text } from '@/api/read';
import { signedIn } from '@/components/organism/session/signedIn';
import { initialLink, onLink } from '@/platform/links';
import { hideSplash } from '@/platform/splash';
import { roomsReset } from '@/store/chat';
import { connectChatSDK } from '@/store/session';
import { entries } from '@/store/storage';
import { store } from '@/store/store';
import { followLink } from './carryOut';

/** Runs steps one after the other; one that fails is told in the log and doesn't keep the others from running. */
export async function runSteps(steps: Record<string, () => unknown>) {
  for (const [name, step] of Object.entries(steps)) {
    try {
      await step();
    } catch (error) {
      console.warn(`Start-up step "${name}" failed`, error);
    }
  }
}

/** Picks up the conversation with the chat server, by its own token or by the one from the sign-in. */
async function resumeChat() {
  const { auth, userData } = store.getState();
  if (!auth.isLoggedIn) return;
  // How the last conversation ended says nothing about this one.
  store.dispatch(connectChatSDK());
  const loginToken = text(userData.userToken);
  const { ChatService } = await import('@/chat/ChatService');
  if (await entries.get('quorinToken')) await ChatService.connect({});
  else if (loginToken) await ChatService.connect({ loginToken: { username: loginToken } });
}

let hasFollowed = false;

/** Only once: when the screens are drawn anew after an error, the link may be long past, or what caused it. */
async function followFirstLink() {
  if (hasFollowed) return;
  hasFollowed = true;
  const link = await initialLink();
  if (link) followLink(link);
}

/** What happens once the navigators stand. Returns how to end what it started. */
export function firstSteps(): () => void {
  const stops = [
    onLink(followLink),
    signedIn.listen(async () => (await import('./goOn')).goOn().catch(() => undefined)),
  ];
  void runSteps({
    rooms: () => store.dispatch(roomsReset()),
    // Not waited for: the chat service retries on its own.
    chat: () => void resumeChat().catch(error => console.warn('Chat was not resumed', error)),
    splash: hideSplash,
    link: followFirstLink,
  });
  return () => {
    for (const stop of stops) stop();
  };
}
