import { AppDatabase } from '@/database/AppDatabase';
import { MessageStatus } from '@/database/messageShape';
import { pageInFront } from '@/navigation/go';
import { entries, leaving } from '@/store/storage';
import { type Words, wordOf } from '@/translations/words';
import { signOut } from './signOut';

const words = {
  notSent: { en: 'Not sent yet', id: 'Belum terkirim' },
  messages: { en: 'Chat messages and files: {{count}}', id: 'Pesan dan berkas obrolan: {{count}}' },
  photo: { en: 'Your new profile photo', id: 'Foto profil baru Anda' },
  isLost: { en: 'If you log out now, this is lost.', id: 'Jika Anda keluar sekarang, ini akan hilang.' },
  leave: { en: 'Log out', id: 'Keluar' },
  stay: { en: 'Stay', id: 'Tetap di sini' },
} satisfies Words;

/** Things that the user has sent, but that signing out would lose: a line for each kind. */
async function unsentKinds(): Promise<string[]> {
  const { active } = AppDatabase;
  const waiting = await Promise.all([
    active.fetch('messages', { where: { status: MessageStatus.TEMP } }),
    active.fetch('messages', { where: { status: MessageStatus.ERROR } }),
    active.fetch('uploads'),
  ]);
  const count = waiting.flat().length;
  return [
    ...(count > 0 ? [wordOf(words, 'messages', { count })] : []),
    ...((await entries.get('profilePic')) ? [wordOf(words, 'photo')] : []),
  ];
}

/** Tells the user what signing out would lose; `undefined` if that is nothing, or if the chats can't be read. */
export async function unsentThings(): Promise<{ title: string; text: string } | undefined> {
  const lines = await unsentKinds().catch(() => []);
  if (lines.length === 0) return undefined;
  return { title: wordOf(words, 'notSent'), text: [...lines, '', wordOf(words, 'isLost')].join('\n') };
}

/** Signs the user out. If something of theirs would be lost, they are asked first. */
export async function askToSignOut(): Promise<void> {
  // The mark is set at once, so the sign-out also goes on if the app is closed the next moment.
  const marked = leaving.begin().catch(() => undefined);
  const unsent = await unsentThings();
  if (!unsent) return signOut({ report: true });
  await marked;
  await leaving.end();
  const question = { ...unsent, yes: wordOf(words, 'leave'), no: wordOf(words, 'stay'), destroys: true };
  if (await pageInFront().ask(question)) await signOut({ report: true });
}
