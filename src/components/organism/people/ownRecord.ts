import { ownName } from '@/api/asker';
import { type ChangeEndpoint, call, change } from '@/api/call';
import { once } from '@/api/once/once';
import { isSame, isTyped } from '@/api/once/same';
import { at, text } from '@/api/read';
import { store } from '@/store/store';
import { saveUser } from '@/store/user';
import { type Words, wordOf } from '@/translations/words';
import { personNow } from './askPerson';

const words = {
  name: { en: 'Your name', id: 'Nama Anda' },
  bio: { en: 'Your bio', id: 'Bio Anda' },
  kavela_username: { en: 'Your username', id: 'Nama pengguna Anda' },
  accountPrivateMode: { en: 'Your choice of who sees your posts', id: 'Pilihan Anda siapa yang melihat postingan' },
  notifications_for: { en: 'Your choice of notifications', id: 'Pilihan notifikasi Anda' },
} satisfies Words;

const askProfile = async () => personNow(ownName());

const topics = ['like', 'comment', 'follow'] as const;
export type Topic = (typeof topics)[number];

export async function askChoices() {
  const reply = await call('social.notification');
  if (at(reply, 'success') !== true) throw new Error('The reply has no settings');
  const isOn = (topic: Topic) => at(reply, 'notification_settings', topic) === true;
  return {
    accountPrivateMode: at(reply, 'accountPrivateMode') === true,
    notifications_for: { like: isOn('like'), comment: isOn('comment'), follow: isOn('follow') },
  };
}

/** The user's own settings: the endpoint that saves each one, and the call that reads it. */
const settings = {
  bio: { by: 'social.saveBio', ask: askProfile },
  kavela_username: { by: 'social.setUserName', ask: askProfile },
  accountPrivateMode: { by: 'social.privatePost', ask: askChoices },
  notifications_for: { by: 'social.userNotification', ask: askChoices },
} satisfies Record<string, { by: ChangeEndpoint; ask: () => Promise<Record<string, unknown>> }>;

export type Setting = { field: keyof typeof settings; value: unknown };

/** Saves one of the user's own settings. The last choice counts, however late an earlier one arrives. */
export const saveSetting = once<Setting>({
  name: 'ownSetting',
  what: ({ field }) => wordOf(words, field),
  subject: ({ field }) => field,
  repeat: 'sets',
  isOwn: true,
  send: ({ field, value }) => change(settings[field].by, { body: { [field]: value } }),
  async look({ field }) {
    const found: Record<string, unknown> = await settings[field].ask();
    return found[field];
  },
  says: (now, { value }) => (typeof value === 'string' ? isTyped(now, value) : isSame(now, value)),
});

type Names = { name: string; firstName: string; lastName: string; [more: string]: unknown };

/** Saves the user's name, with the other fields that a form sends to the chat server. */
export const saveName = once<Names>({
  name: 'ownName',
  what: () => wordOf(words, 'name'),
  subject: () => '',
  repeat: 'sets',
  async send(body) {
    const outcome = await change('chat.setName', { body });
    if (outcome.is !== 'done') return outcome;
    const saved = (field: 'name' | 'firstName' | 'lastName') => text(at(outcome.reply, 'user', field)) || body[field];
    const { user } = store.getState().userData;
    store.dispatch(
      saveUser({ ...user, name: saved('name'), firstName: saved('firstName'), lastName: saved('lastName') }),
    );
    return outcome;
  },
});
