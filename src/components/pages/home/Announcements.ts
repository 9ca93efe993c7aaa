import { aimedDay } from '@/components/organism/prayer/prayerClock';
import { prayers } from '@/components/organism/prayer/prayers';
import { scheduleNotification } from '@/components/organism/prayer/scheduleNotification';
import { edition } from '@/config/edition';
import { dayOf } from '@/platform/days';
import { showOngoing } from '@/platform/notifications';
import { store } from '@/store/store';
import type { PrayerDay } from './homeContent';

/** The settings on which the alarms depend, besides the times. */
const wishesNow = () => {
  const { prayers: enabled, mutePrayer, customChannel } = store.getState().prefrences;
  return JSON.stringify([enabled, mutePrayer, customChannel]);
};

/** The prayer times outside the app: a notification with all of them, and the azans. */
export class Announcements {
  /** The settings with which the alarms were set, and the phone's time zone then. */
  #wishes = wishesNow();
  #zone = Number.NaN;

  announce(prayerDay: PrayerDay) {
    const { notificationTemplate, themeColor, appName } = edition();
    const lines = prayers.map(({ name, api }) => `${name} ${prayerDay.times[api]}`);
    showOngoing({ title: appName, lines, template: notificationTemplate, color: themeColor }).catch(() => undefined);
    this.#setAlarms(prayerDay);
  }

  /** Sets the alarms again if the user has changed which azans they want to hear, or how. */
  followWishes(prayerDay: PrayerDay) {
    if (wishesNow() !== this.#wishes) this.#setAlarms(prayerDay);
  }

  /** Sets the alarms again in another time zone, where the same clock times are other moments. */
  followZone(prayerDay: PrayerDay) {
    if (new Date().getTimezoneOffset() !== this.#zone) this.#setAlarms(prayerDay);
  }

  #setAlarms({ day, times }: PrayerDay) {
    const now = new Date();
    const { prayers: enabled, mutePrayer, customChannel } = store.getState().prefrences;
    this.#wishes = wishesNow();
    this.#zone = now.getTimezoneOffset();
    void scheduleNotification(times, enabled, mutePrayer, customChannel, aimedDay(day, now) !== dayOf(now));
  }
}
