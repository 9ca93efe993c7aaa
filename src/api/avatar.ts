import dayjs from 'dayjs';
import utc from 'dayjs/plugin/utc';
import { hosts } from '@/config/hosts';

dayjs.extend(utc);

/** The path of a person's picture on the chat server. */
export const avatarPath = (userName: string) => `/avatar/${encodeURIComponent(userName)}?format=png&height=15&width=15`;

export const userAvatar = (userName: string) => `${hosts.chatProduction}${avatarPath(userName)}`;

/** A person's picture; the time in its address makes the phone load it again, since it may have changed. */
export const avatarAddress = (userName: string, now = new Date()) =>
  `${userAvatar(userName)}&time=${dayjs(now).utcOffset(7).format('YYYY-MM-DD:hh:mm:ss')}`;

/**
 * The address without its time: without a line, the phone may still have the picture under it. Undefined without a
 * time.
 */
export const lastingAddress = (address: string) => address.match(/^(.*)&time=/)?.[1];
