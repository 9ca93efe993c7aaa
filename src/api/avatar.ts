import dayjs from 'dayjs';
import utc from 'dayjs/plugin/utc';
import { hosts } from '@/config/hosts';

dayjs.extend(utc);

/** Where the chat server keeps a person's picture. */
export const avatarPath = (userName: string) => `/avatar/${encodeURIComponent(userName)}?format=png&height=15&width=15`;

export const userAvatar = (userName: string) => `${hosts.chatProduction}${avatarPath(userName)}`;

/** The time in it makes the phone ask again for a picture that may have changed. */
export const avatarAddress = (userName: string, now = new Date()) =>
  `${userAvatar(userName)}&time=${dayjs(now).utcOffset(7).format('YYYY-MM-DD:hh:mm:ss')}`;

/** Under this address the phone may have kept the picture, for when there is no line; undefined when it is the same. */
export const lastingAddress = (address: string) => address.match(/^(.*)&time=/)?.[1];
