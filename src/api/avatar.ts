import dayjs from 'dayjs';
import utc from 'dayjs/plugin/utc';
import { hosts } from '@/config/hosts';

dayjs.extend(utc);

/** Where the chat server keeps a person's picture. */
export const avatarPath = (userName: string) => `/avatar/${encodeURIComponent(userName)}?format=png&height=15&width=15`;

export const userAvatar = (userName: string) => `${hosts.chatProduction}${avatarPath(userName)}`;

/** The signed-in user's own picture. The time in it makes the phone ask again after a change. */
export const avatarAddress = (userName: string, now = new Date()) =>
  `${userAvatar(userName)}&time=${dayjs(now).utcOffset(7).format('YYYY-MM-DD:hh:mm:ss')}`;
