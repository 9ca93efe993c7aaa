import { forAsker } from '@/api/asker';
import { nullAsRecord } from '@/api/client';
import { at, text } from '@/api/read';
import { request } from '@/api/request';
import { hosts } from '@/config/hosts';
import { entries } from '@/store/storage';
import { store } from '@/store/store';
import { asUser } from './asUser';
import { type ChatClient, parseReply } from './ChatClient';
import { chatClient, presentClient } from './currentClient';
import { roomTypeToApiType } from './history';
import { storeRoomMessages } from './messages';

type Body = Record<string, unknown>;

const userData = () => store.getState().userData;

/**
 * Sends a request whose reply the caller judges, whatever its status. It fails without an answer, or with one that
 * isn't JSON.
 */
async function ask(method: 'GET' | 'POST', path: string, body?: Body, credentials?: object) {
  const send = (headers: object) =>
    request({
      url: `${hosts.chatProduction}/api/v1/${path}`,
      method,
      headers: { 'Content-Type': 'application/json', ...headers },
      ...(body && { body: JSON.stringify(body, nullAsRecord) }),
    });
  const answer = await forAsker(credentials ? send(credentials) : asUser(send));
  const reply = parseReply(answer.body);
  if (!reply) throw new Error(`The chat server answered ${path} with status ${answer.status} and no JSON`);
  return reply;
}

const about =
  (path: string, field = 'roomId') =>
  (id: string) =>
    ask('GET', `${path}?${field}=${encodeURIComponent(id)}`);
const order = (path: string) => (body: Body) => ask('POST', path, body);

const PINNED_PAGE = 40;

/** Requests in the signed-in user's name, whose replies the callers judge by `success`, `error` and `errorType`. */
export const directCalls = {
  groupMembers: about('groups.members'),
  roomInfo: about('rooms.info'),
  getMemberRoles: about('groups.roles'),
  getMentionRoom: about('usersInRoom', 'rid'),
  getPinnedMessage: (roomId: string, page: number) =>
    ask(
      'GET',
      `chat.getPinnedMessages?roomId=${encodeURIComponent(roomId)}&count=${PINNED_PAGE}&offset=${PINNED_PAGE * page}`,
    ),
  removeMember: order('groups.kick'),
  addOwnerToGroup: order('groups.addOwner'),
  pinnedMessage: order('chat.pinMessage'),
  unPinnedMessage: order('chat.unPinMessage'),
  createDiscussion: order('createDiscussion'),
  cleanHistory: order('rooms.cleanHistory'),
  renameGroup: order('groups.rename'),
  setCustomFields: order('groups.setCustomFields'),
  uploadGrpImg: order('setRoomAvatar'),
  signInWithGoogleApple: (body: Body) => ask('POST', 'authLogin', body, {}),
  setPhoneUsingOtp: (body: Body) =>
    ask('POST', 'setPhoneUsingOtp', body, { Authorization: `bearer ${text(userData().userToken)}` }),
  /** Asks whether the four tokens of this sign-in are still valid. */
  validateToken() {
    const { userToken, marketplaceAccessToken, walletAccessToken, kavelaAccessToken } = userData();
    const accessToken = text(userToken);
    return ask('POST', 'verifyAuthTokens', {
      accessToken,
      marketplaceAccessToken,
      walletAccessToken,
      kavelaAccessToken,
    });
  },
};

const family = roomTypeToApiType;

/** For calls that the user waits for: they wait for the connection and its login. */
const withClient = <Reply>(work: (client: ChatClient) => Promise<Reply>) => forAsker(chatClient().then(work));
const post = (path: string, body: Body) => withClient(client => client.post(path, body));
const insist = (method: string, ...params: unknown[]) => withClient(client => client.insist(method, ...params));

/** For calls that nobody waits for: without a line they fail at once. */
const call = async (method: string, ...params: unknown[]) => presentClient().line.call(method, ...params);

/** Requests of the chat login; a refusal fails them with its `status` and `data`. */
export const clientCalls = {
  createDirectMessage: (username: string) => post('im.create', { username }),
  sharePost: (body: Body) => post('chat.sendMessage', body),
  getRoomCounters: (roomId: string, t: string) => withClient(client => client.get(`${family(t)}.counters`, { roomId })),
  leaveRoom: (roomId: string, t: string, typeDiscussion: boolean) =>
    post(`${family(t)}.leave`, { roomId, typeDiscussion }),
  eraseRoom: (roomId: string, t: string, typeDiscussion: boolean) =>
    post(`${family(t)}.delete`, { roomId, typeDiscussion }),
  setReaction: (emoji: string, messageId: string) => post('chat.react', { emoji, messageId }),
  async deleteMessage({ _id, rid }: { _id: string; rid: string }): Promise<void> {
    const reply = await post('chat.delete', { roomId: rid, msgId: _id });
    if (at(reply, 'success') === true) await storeRoomMessages({ rid, remove: [{ _id }] });
  },
};

type NewGroup = { name: string; users: string[]; readOnly?: boolean; broadcast?: boolean; customFields?: Body };

/** Calls on the realtime line; a refusal fails them with the server's error record in `answer`. */
export const realtimeCalls = {
  emitTyping: (rid: string, username: string, typing = true) =>
    call('stream-notify-room', `${rid}/typing`, username, typing),
  spotlight: (wanted: string, exclude: string[], filter: { users: boolean; rooms: boolean }) =>
    insist('spotlight', wanted, exclude, filter),
  createChannel: ({ name, users, readOnly = false, broadcast = false, customFields = {} }: NewGroup) =>
    insist('createPrivateGroup', name, users, readOnly, customFields, { broadcast }),
  addUsersToRoom: (rid: string, users: readonly string[]) => insist('addUsersToRoom', { rid, users }),
  toggleBlockUser: (rid: string, blocked: string, block: boolean) =>
    insist(block ? 'blockUser' : 'unblockUser', { rid, blocked }),
  /**
   * Makes the photo that was chosen at sign-in, or in the profile, the user's picture, and then forgets it: it mustn't
   * replace later ones.
   */
  async setAvatarFromService(): Promise<void> {
    const kept = (await entries.get('profilePic')) ?? '';
    const photo = parseReply(kept);
    if (!photo) return;
    await call('setAvatarFromService', `data:image/jpeg;base64,${text(photo.data)}`, '', 'upload');
    // Forgotten only if the user hasn't chosen another one meanwhile.
    if ((await entries.get('profilePic')) === kept) await entries.remove('profilePic');
  },
};
