import { avatarPath } from '@/api/avatar';
import { at, record, text } from '@/api/read';

/** A notification that reached the running app or that the user opened. */
type PushNotification = { userInteraction: boolean; data?: unknown };

/** Where a notification leads: a root screen, a page, or a tab. */
export type Target =
  | { root: 'Main' | 'Auth' }
  | { page: 'UserPostsScreen' | 'ChatPage' | 'PlayPrayer' | 'SentrovaNotification'; params: Record<string, unknown> }
  | { tab: 'Wallet' | 'MarketPlace' };

type Situation = {
  isLoggedIn: boolean;
  isIOS: boolean;
  opensForGuests: boolean;
  chatUrl: string;
  /** A page lies over the tabs: somebody may be in the middle of something. */
  isInPage: boolean;
};

/** A room's picture: that of the other person in a direct room, else the room's own. */
const chatImage = (chatUrl: string, direct: boolean, userName: string, rid: string) =>
  direct ? `${chatUrl}${avatarPath(userName)}` : `${chatUrl}/roomavatar/${encodeURIComponent(rid)}`;

function chatTarget(data: Record<string, unknown>, chatUrl: string): Target {
  const rid = text(data.rid);
  if (!rid) return { root: 'Main' };
  const room = (ProfileName: unknown, roomType: unknown, userName: string): Target => ({
    page: 'ChatPage',
    params: {
      ProfileName: text(ProfileName),
      rid,
      roomType: text(roomType),
      userName,
      image: chatImage(chatUrl, roomType === 'd', userName, rid),
      isNotification: true,
    },
  });
  if (data.userName) return room(data.ProfileName, data.roomType, text(data.userName));
  if (data.sender) return room(data.name, data.type, text(at(data.sender, 'username')));
  return { root: 'Main' };
}

/** Where a notification leads; nothing when it only arrived and waits to be opened, or lacks what its page needs. */
export function routePush(notification: PushNotification, situation: Situation): Target | undefined {
  const { isLoggedIn, isIOS, opensForGuests, chatUrl, isInPage } = situation;
  const data = record(notification.data);
  const prayer: Target = { page: 'PlayPrayer', params: { data: notification } };
  if (!isLoggedIn) {
    if (isIOS && data.type === 'prayer') return prayer;
    return { root: opensForGuests ? 'Main' : 'Auth' };
  }
  if (!data.type && !data.roomType) {
    return text(data.rid) ? { page: 'ChatPage', params: data } : { root: 'Main' };
  }
  switch (data.type) {
    case 'like':
    case 'comment':
    case 'tagging':
      return notification.userInteraction && text(data.postId)
        ? { page: 'UserPostsScreen', params: { postId: text(data.postId) } }
        : undefined;
    case 'follow':
      return notification.userInteraction ? { root: 'Main' } : undefined;
    case 'requestMoney':
      return notification.userInteraction || !isInPage ? { tab: 'Wallet' } : undefined;
    case 'order':
      return notification.userInteraction || !isInPage ? { tab: 'MarketPlace' } : undefined;
    case 'sentrova':
      return notification.userInteraction ? { page: 'SentrovaNotification', params: {} } : undefined;
    case 'prayer':
      return isIOS ? prayer : { root: 'Main' };
    default:
      return chatTarget(data, chatUrl);
  }
}
