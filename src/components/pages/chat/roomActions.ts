import type { End } from '@/api/once/row';
import { at, isRecord, list, record, text } from '@/api/read';
import { tellFailure } from '@/api/tellFailure';
import { ChatService } from '@/chat/ChatService';
import { forgetRoom } from '@/chat/rooms';
import { changePicture, cleanRoom, leaveRoom, renameRoom } from '@/components/organism/chat/chatChanges';
import { AppDatabase } from '@/database/AppDatabase';
import type { SubscriptionRecord } from '@/database/tables';
import type { OwnPage } from '@/navigation/go';
import { reportEvent } from '@/platform/analytics';
import { pickImage } from '@/platform/imagePicker';
import { alert, toast } from '@/platform/notices';
import { store } from '@/store/store';
import { inSentence } from '@/translations/inSentence';
import { type TextKey, textOf } from '@/translations/useText';
import { wordOf } from '@/translations/words';
import { words } from './words';

const t = (key: TextKey<'chatPage'>) => textOf('chatPage', key);

const notAdmin = () => alert(t('message'), t('youAreNotAdmin'));

/** Tells the user why the server has refused. If no answer came, they have been told already. */
function tellEnd(end: End<unknown>) {
  const { errorType, error } = record(end.is === 'refused' && end.reply);
  if (/not-allowed/.test(`${text(errorType)}${text(error)}`)) notAdmin();
  else tellFailure(end);
}

/** The fields that all members share, besides the messages. A discussion has a `type`. */
export function customFieldsOf(room: Pick<SubscriptionRecord, 'customFields'> | undefined): Record<string, unknown> {
  try {
    const fields: unknown = JSON.parse(room?.customFields || '{}');
    return isRecord(fields) ? fields : {};
  } catch {
    return {};
  }
}

/** Whether the user may add people and change the name. If not, they are told. */
export async function mayRun({ rid, t: type }: SubscriptionRecord): Promise<boolean> {
  const right = `add-user-to-any-${type}-room`;
  const rights = await ChatService.hasPermission([right], rid);
  if (!rights[right]) notAdmin();
  return rights[right] === true;
}

/** Renames a group for everybody. A discussion keeps its other fields. */
export async function renameGroup(room: SubscriptionRecord, name: string): Promise<void> {
  const fields = customFieldsOf(room);
  // Another name may still be on its way, so even the present one is sent then.
  const isOpen = (await renameRoom.onTheWay()).some(({ rid }) => rid === room.rid);
  if (!name.trim() || (!isOpen && name === (fields.groupName || room.fname || room.name))) return;
  tellEnd(await renameRoom({ rid: room.rid, fields: { ...fields, groupName: name } }));
}

/** Lets the user choose the group's picture and cut it round. */
export async function changeIcon({ room: { rid }, title }: Omit<Here, 'page'>, from: 'library' | 'camera') {
  const photo = await pickImage({ from, circular: true, size: 480, quality: 0.8 }).catch(() => {
    toast(textOf('app', 'badPhoto'), 'long');
  });
  if (!photo) return;
  const end = await changePicture({ rid, title, base64: photo.base64 });
  tellEnd(end);
  if (end.is === 'done' && from === 'library') reportEvent('sent_image_message');
}

async function clean({ room: { rid, ts }, title }: Here) {
  const [newest] = await AppDatabase.active.fetch('messages', { where: { rid }, newest: 'ts', limit: 1 });
  // The phone's clock may be behind the time of the last message.
  const latest = new Date(Math.max(Date.now(), Number(newest?.ts ?? 0))).toISOString();
  tellEnd(await cleanRoom({ rid, title, latest, oldest: (ts ?? new Date(0)).toISOString() }));
}

async function isOwner(rid: string): Promise<boolean> {
  const { roles } = await ChatService.getMemberRoles(rid);
  const own = list(roles).find(role => at(role, 'u', 'username') === store.getState().userData.user.username);
  return at(own, 'roles', 0) === 'owner';
}

/** A room, the name by which the user knows it, and the page from which something is done with it. */
type Here = { room: SubscriptionRecord; title: string; page: OwnPage };

/** Empties a room for everybody, after asking the user. In a group only its owner can. */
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
  if (isAgreed) await clean({ room, title, page });
}

/** Leaves a group, or erases it. When the server has agreed, the phone deletes its copy. */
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
