import dayjs from 'dayjs';
import utc from 'dayjs/plugin/utc';
import { hosts } from '@/config/hosts';

dayjs.extend(utc);

/** A user's picture. The time in it makes the phone ask again after a change. */
export const avatarAddress = (userName: string, now = new Date()) =>
  `${hosts.chatProduction}/avatar/${encodeURIComponent(userName)}?format=png&height=15&width=15&time=${dayjs(now)
    .utcOffset(7)
    .format('YYYY-MM-DD:hh:mm:ss')}`;
