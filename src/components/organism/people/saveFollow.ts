import { change } from '@/api/call';
import { once } from '@/api/once/once';
import { text } from '@/api/read';
import { emitter } from '@/platform/emitter';
import { store } from '@/store/store';
import { type Words, wordOf } from '@/translations/words';
import { personNow } from './askPerson';

type Follow = { username: string; isFollowing: boolean };

/** Sent when the service has changed whom the user follows. */
export const followChanged = emitter<Follow>();

const words = {
  follow: { en: 'Your “Follow”', id: '“Ikuti” Anda' },
  unfollow: { en: 'Your “Unfollow”', id: '“Berhenti mengikuti” Anda' },
} satisfies Words;

export const saveFollow = once<Follow, boolean>({
  name: 'follow',
  what: ({ isFollowing }) => wordOf(words, isFollowing ? 'follow' : 'unfollow'),
  subject: ({ username }) => username,
  repeat: 'sets',
  isOwn: true,
  send({ username, isFollowing }) {
    const body = { target: username, source: text(store.getState().userData.user.username) };
    return change(isFollowing ? 'social.follow' : 'social.unfollow', { body });
  },
  look: async ({ username }) => (await personNow(username)).isFollowing === true,
  says: (now, { isFollowing }) => now === isFollowing,
  arrived: said => followChanged.send(said),
});
