// The chat of one phone in a process of its own, which can be killed at any moment. It writes numbered messages into a
// room, every tenth as a file and every fiftieth as a card, sends those again that failed, as a patient user would,
// and tells its parent what it has. All files have the same name, as recordings do.

import type { MessageRecord } from '@/database/tables.ts';
import { pause } from '../../test/badLine/asPhone.ts';

const { TOKEN = '', ROOM = '', NAME = '', MESSAGES = '' } = process.env;

/** A socket that hands over some of the server's messages twice. */
class RepeatingSocket extends WebSocket {
  override set onmessage(listen: (event: MessageEvent) => void) {
    super.onmessage = event => {
      listen(event);
      if (Math.random() < 0.1) setTimeout(() => listen(event), 1000);
    };
  }
}

globalThis.WebSocket = RepeatingSocket;

const { begin } = await import('@/api/once/later');
const { fileAt } = await import('@/platform/address');
const { ChatService } = await import('@/chat/ChatService');
const { shareCard } = await import('@/chat/shareCard');
const { AppDatabase } = await import('@/database/AppDatabase');
const { MessageStatus } = await import('@/database/messageShape');
const { sentRows } = await import('@/sentRows');
const { login } = await import('@/store/session');
const { store } = await import('@/store/store');
const { entries } = await import('@/store/storage');
const { saveUserToken } = await import('@/store/user');

const messages = (where: object = {}): Promise<MessageRecord[]> =>
  AppDatabase.active.fetch('messages', { where: { rid: ROOM, ...where }, newest: 'ts' });

const uploads = () => AppDatabase.active.fetch('uploads', { where: { rid: ROOM } });

/** A message's text, or the text that was sent with its file. */
const said = ({ msg, attachments }: MessageRecord) => msg || String(attachments?.[0]?.description);

process.on('message', async () => {
  const [rows, files] = [await messages(), await uploads()];
  const sent = rows.reverse().map(message => ({ id: message.id, said: said(message), status: message.status }));
  process.send?.({ sent, waiting: files.length });
});

store.dispatch(saveUserToken(TOKEN));
store.dispatch(login());
// Read before the connection: between the end of an upload and its message, a file is listed nowhere.
const files = (await uploads()).map(({ description }) => String(description));
await ChatService.connect();
void begin(sentRows);

await entries.set('RoomId', ROOM);
const { lastOpen } = (await AppDatabase.active.get('subscriptions', ROOM)) ?? {};
if (lastOpen) await ChatService.loadMissedMessages(ROOM, lastOpen).catch(() => {});
else await ChatService.loadMessagesForRoom({ rid: ROOM, t: 'd' });
ChatService.subscribeRoom(ROOM, lastOpen ?? undefined);
void ChatService.readMessages(ROOM, new Date());

/** Sends failed messages and files again, and looks at the beginning of the room, as a patient user would. */
async function beAttentive() {
  for (;;) {
    await pause(200);
    for (const message of await messages({ status: MessageStatus.ERROR })) await ChatService.resendMessage(message);
    for (const file of await uploads()) if (file.error) await ChatService.resendFile(file);
    await ChatService.loadMessagesForRoom({ rid: ROOM, t: 'd' });
  }
}

/** Presses "Send" until the app says that the card was shared. */
async function share(name: string) {
  const card = { id: name, msg: name, attachment: { productTitle: name, fields: [], attachments: [] } };
  const isShared = () =>
    shareCard(ROOM, card).then(
      () => true,
      () => false,
    );
  while (!(await isShared())) await pause(20);
}

void beAttentive();
const written = [...files, ...(await messages()).map(said)];
const own = written.map(words => words.split(' ')).filter(([name]) => name === NAME);
const last = Math.max(Number(await entries.get('lastFile')), ...own.map(([, number]) => Number(number)));
for (let number = last + 1; number <= Number(MESSAGES); number += 1) {
  const name = `${NAME} ${number}`;
  if (number % 10 === 0) {
    await ChatService.sendFileMessage(ROOM, {
      path: fileAt(URL.createObjectURL(new Blob(['halo']))),
      name: 'rekaman.m4a',
      description: name,
      type: 'audio/mp4',
    });
    await entries.set('lastFile', String(number));
  } else if (number % 50 === 5) await share(name);
  else void ChatService.sendMessage(ROOM, name, NAME, NAME);
  await pause(Math.random() * 20);
}
