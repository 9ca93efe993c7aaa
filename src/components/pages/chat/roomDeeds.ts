import { at, isRecord, list, text } from '@/api/read';
import { ChatService } from '@/chat/ChatService';
import { forgetRoom } from '@/chat/rooms';
import { AppDatabase } from '@/database/AppDatabase';
import type { Fields } from '@/database/rows';
import type { SubscriptionRecord } from '@/database/tables';
import type { OwnPage } from '@/navigation/go';
import { reportEvent } from '@/platform/analytics';
import { pickImage } from '@/platform/imagePicker';
import { alert, toast } from '@/platform/notices';
import { store } from '@/store/store';
import { inSentence } from '@/translations/inSentence';
import { type TextKey, textOf } from '@/translations/useText';
import { wordOf } from '@/translations/words';
import { leaveRoom } from './leaveRoom';
import { words } from './words';

const t = (key: TextKey<'chatPage'>) => textOf('chatPage', key);

const change = (rid: string, fields: Fields<'subscriptions'>) =>
  AppDatabase.active.action(write => write.update('subscriptions', { id: rid }, fields));

const notAdmin = () => alert(t('message'), t('youAreNotAdmin'));

/** Says why the server did nothing. */
function tellReply(reply: Record<string, unknown>) {
  if (/not-allowed/.test(`${text(reply.errorType)}${text(reply.error)}`)) notAdmin();
  else toast(textOf('novaren', 'error'), 'long');
}

/** What all members have of a room besides its messages; a discussion has a `type`. */
export function customFieldsOf(room: Pick<SubscriptionRecord, 'customFields'> | undefined): Record<string, unknown> {
  try {
    const fields: unknown = JSON.parse(room?.customFields || '{}');
    return isRecord(fields) ? fields : {};
  } catch {
    return {};
  }
}

/** Whether the user may add people and change the name; tells them when not. */
export async function mayRun({ rid, t: type }: SubscriptionRecord): Promise<boolean> {
  const right = `add-user-to-any-${type}-room`;
  const rights = await ChatService.hasPermission([right], rid);
  if (!rights[right]) notAdmin();
  return rights[right] === true;
}

/** Renames a group for everybody. A discussion keeps its other fields. */
export async function rename(room: SubscriptionRecord, name: string): Promise<void> {
  const fields = customFieldsOf(room);
  if (!name.trim() || name === (fields.groupName || room.fname || room.name)) return;
  const { rid } = room;
  const reply = fields.type
    ? await ChatService.setCustomFields({ roomId: rid, customFields: { ...fields, groupName: name } })
    : await ChatService.renameGroup({ roomId: rid, name });
  const changed = at(reply, 'group', 'customFields');
  if (isRecord(changed)) await change(rid, { customFields: JSON.stringify(changed) });
  else tellReply(reply);
}

/** Lets the user choose the group's picture, and cut it round. */
export async function changeIcon({ rid }: SubscriptionRecord, from: 'library' | 'camera'): Promise<void> {
  const photo = await pickImage({ from, circular: true, size: 480, quality: 0.8 }).catch(() => {
    toast(textOf('app', 'badPhoto'), 'long');
  });
  if (!photo) return;
  const reply = await ChatService.uploadGrpImg({
    userId: store.getState().userData.user.id,
    roomId: rid,
    binaryImage: `data:image/png;base64,${photo.base64}`,
  });
  if (reply.success !== true) return tellReply(reply);
  await change(rid, { roomImg: text(reply.url) });
  if (from === 'library') reportEvent('sent_image_message');
}

async function clean({ rid, ts }: SubscriptionRecord) {
  const [newest] = await AppDatabase.active.fetch('messages', { where: { rid }, newest: 'ts', limit: 1 });
  // The phone's clock may run behind the last message.
  const latest = new Date(Math.max(Date.now(), Number(newest?.ts ?? 0)));
  const reply = await ChatService.cleanHistory({
    roomId: rid,
    latest: latest.toISOString(),
    oldest: (ts ?? new Date(0)).toISOString(),
  });
  if (reply.success !== true) return tellReply(reply);
  // The deed is done, even if this phone hears of it later.
  await ChatService.loadMissedMessages(rid).catch(() => {});
}

async function isOwner(rid: string): Promise<boolean> {
  const { roles } = await ChatService.getMemberRoles(rid);
  const own = list(roles).find(role => at(role, 'u', 'username') === store.getState().userData.user.username);
  return at(own, 'roles', 0) === 'owner';
}

/** A room, by the name under which the user knows it, and the page on which something is done with it. */
export type Here = { room: SubscriptionRecord; title: string; page: OwnPage };

/** Empties a room for everybody, once the user has agreed; a group only for its owner. */
export async function cleanHistory({ room, title, page }: Here): Promise<void> {
  const isGroup = room.t === 'p';
  if (isGroup && !(await isOwner(room.rid))) return alert(t('oops'), t('adminHasPermission'), [{ text: 'Okay' }]);
  const isAgreed = await page.ask({
    title: t('deleteAllChat'),
    text: `${inSentence(title)}\n\n${t(isGroup ? 'deleteMsg2' : 'deleteMsg1')}`,
    yes: 'Delete',
    no: 'cancel',
    destroys: true,
  });
  if (isAgreed) await clean(room);
}

/** Leaves a group, or erases it. What the phone has of it goes when the server agreed. */
async function leave({ room, title, page }: Here, by: 'leaveRoom' | 'eraseRoom'): Promise<void> {
  const { rid, t: type, roomType } = room;
  const end = await leaveRoom({ rid, t: type, isDiscussion: Boolean(roomType), title, by });
  if (end.is === 'done') {
    page.close();
    await forgetRoom(rid);
  }
  if (end.is !== 'refused') return;
  const isLastOwner = at(end.reply, 'errorType') === 'error-you-are-last-owner';
  if (by === 'eraseRoom' || !isLastOwner) return alert(t('oops'), t('errroWhileLeavingRoom'));
  if (!page.isInFront()) return alert(title, wordOf(words, 'stillOwner'));
  const isAgreed = await page.ask({
    title: t('areYouSureToLeaveGroup'),
    text: wordOf(words, 'deletesGroup', { title }),
    yes: wordOf(words, 'deleteGroup'),
    no: t('cancel'),
    destroys: true,
  });
  if (isAgreed) await leave({ room, title, page }, 'eraseRoom');
}

export async function leaveGroup(here: Here): Promise<void> {
  const question = { title: t('confirmaton'), text: `${t('sureToLeaveGroup')}\n\n${inSentence(here.title)}` };
  if (await here.page.ask({ ...question, yes: t('yes'), no: t('cancel'), destroys: true })) {
    await leave(here, 'leaveRoom');
  }
}
