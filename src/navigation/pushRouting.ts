import { avatarPath } from '@/api/avatar';
import { at, text } from '@/api/read';

/** A notification that reached the running app or that the user opened. */
type PushNotification = { userInteraction: boolean; data?: unknown };

/** The target of a notification: a root screen, a page, or a tab. */
type PushTarget =
  | { root: 'Main' | 'Auth' }
  | { page: 'UserPostsScreen' | 'ChatPage' | 'PlayPrayer' | 'SentrovaNotification'; params: Record<string, unknown> }
  | { tab: 'Wallet' | 'MarketPlace' };

type Situation = {
  isLoggedIn: boolean;
  isIOS: boolean;
  opensForGuests: boolean;
  chatUrl: string;
  /** The user types or pays, or a page lies over the tabs. */
  isBusy: boolean;
};

/** Reads a field of a notification, whatever its type. */
type Field = (...path: string[]) => string;

/** A room's picture: that of the other person in a direct room, else the room's own. */
const chatImage = (chatUrl: string, direct: boolean, userName: string, rid: string) =>
  direct ? `${chatUrl}${avatarPath(userName)}` : `${chatUrl}/roomavatar/${encodeURIComponent(rid)}`;

function chatTarget(field: Field, chatUrl: string): PushTarget {
  const rid = field('rid');
  const room = (ProfileName: string, roomType: string, userName: string): PushTarget => ({
    page: 'ChatPage',
    params: {
      ProfileName,
      rid,
      roomType,
      userName,
      image: chatImage(chatUrl, roomType === 'd', userName, rid),
      isNotification: true,
    },
  });
  if (!rid) return { root: 'Main' };
  // The kind of the room is in the phone's own record.
  if (!field('type') && !field('roomType')) {
    return { page: 'ChatPage', params: { rid, ProfileName: field('ProfileName'), userName: field('userName') } };
  }
  if (field('userName')) return room(field('ProfileName'), field('roomType'), field('userName'));
  if (field('sender', 'username')) return room(field('name'), field('type'), field('sender', 'username'));
  return { root: 'Main' };
}

/** Notifications that show something only when the user taps them. */
const quiet = new Set(['like', 'comment', 'tagging', 'follow', 'sentrova']);

/**
 * The target of a notification; undefined when it lacks a field that its page needs. One that only arrived `waits`
 * while the user is busy.
 */
export function routePush(notification: PushNotification, situation: Situation): PushTarget | 'waits' | undefined {
  const { userInteraction, data } = notification;
  const { isLoggedIn, isIOS, opensForGuests, chatUrl, isBusy } = situation;
  const field: Field = (...path) => text(at(data, ...path));
  const type = field('type');
  if (!userInteraction && isLoggedIn && quiet.has(type)) return undefined;
  if (!userInteraction && isBusy) return 'waits';
  if (isIOS && type === 'prayer') return { page: 'PlayPrayer', params: { data: notification } };
  if (!isLoggedIn) return { root: opensForGuests ? 'Main' : 'Auth' };
  switch (type) {
    case 'like':
    case 'comment':
    case 'tagging':
      return field('postId') ? { page: 'UserPostsScreen', params: { postId: field('postId') } } : undefined;
    case 'requestMoney':
      return { tab: 'Wallet' };
    case 'order':
      return { tab: 'MarketPlace' };
    case 'sentrova':
      return { page: 'SentrovaNotification', params: {} };
    case 'follow':
    case 'prayer':
      return { root: 'Main' };
    default:
      return chatTarget(field, chatUrl);
  }
}
