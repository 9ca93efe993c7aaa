import { at } from '@/api/read';
import { type Day, dayAfter, dayOf } from '@/components/organism/prayer/days';
import { followPhone } from '@/components/organism/prayer/places';
import { aimedDay, type ComingPrayer, comingPrayer, secondsTo } from '@/components/organism/prayer/prayerClock';
import { calculationText } from '@/components/organism/prayer/prayerQuery';
import { prayers } from '@/components/organism/prayer/prayers';
import { scheduleNotification } from '@/components/organism/prayer/scheduleNotification';
import { edition } from '@/config/edition';
import { onAppState } from '@/platform/appState';
import { showOngoing } from '@/platform/notifications';
import { mutePrayer, setPrayerNotification } from '@/store/preferences';
import { store } from '@/store/store';
import { setLastPrayerTimes, setPrayerCache } from '@/store/user';
import { emptyContent, type HomeContent, readPrayerDay, withAnswers } from './homeContent';
import { askAll, named, shopLogin } from './homeRequests';
import type { HomeSpec } from './homeSpec';

export type HomeState = {
  /** What fills the screen: a spinner, a failure with a way to try again, or the home. */
  view: 'loading' | 'failed' | 'home';
  content: HomeContent;
  coming?: ComingPrayer;
  /** The last load brought no new times: these are the ones from before. */
  stale: boolean;
  /** Once offered, the plan stays so: whether it still shows is up to the user. */
  offersPlan: boolean;
};

/** After the day's last prayer its azan may sound for a while before the home turns to the next day. */
const AFTER_LAST_PRAYER = 10_000;

/**
 * The life of one prayer home: it loads, keeps its clock, and sets the alarms. Components watch it through `useHome`.
 * Only the newest load may change anything, so that an old answer never brings back the place or the settings before.
 */
export class HomeEngine {
  #home: HomeSpec;
  #state: HomeState = { view: 'loading', content: emptyContent, stale: false, offersPlan: false };
  #listeners = new Set<() => void>();
  #open = false;
  #loads = 0;
  /** The settings and the place of the last load. */
  #asked = { settings: '', place: '' };
  #tick: ReturnType<typeof setInterval> | undefined;
  #minutesLeft = 0;
  /** The day on which the last load was. */
  #askedOn: Day = '';
  /** The phone's distance from world time when the alarms were set. */
  #zone = 0;

  /** What is stored shows from the first drawing on. */
  constructor(home: HomeSpec) {
    this.#home = home;
    this.#showStored();
  }

  state = (): HomeState => this.#state;

  /** The countdown alone watches this, so that the rest of the home isn't drawn again each minute. */
  minutesLeft = (): number => this.#minutesLeft;

  subscribe = (listener: () => void) => {
    this.#listeners.add(listener);
    return () => {
      this.#listeners.delete(listener);
    };
  };

  #set(change: Partial<HomeState>) {
    this.#state = { ...this.#state, ...change };
    this.#tell();
  }

  #tell() {
    for (const listener of [...this.#listeners]) listener();
  }

  /** Loads, and stays up to date until the returned function ends it. */
  start = (): (() => void) => {
    this.#open = true;
    void this.#load();

    let away = false;
    const stopAppState = onAppState(presence => {
      if (presence === 'active' && away && this.#state.content.prayerDay) this.#comeBack();
      away = presence === 'background';
    });
    const followPlace = () => {
      if (this.#open && this.#place() !== this.#asked.place) void this.#load();
    };
    // A place is stored in several steps; whoever looks after the last one sees it whole.
    const stopStore = store.subscribe(() => queueMicrotask(followPlace));
    return () => {
      this.#open = false;
      this.#loads += 1;
      clearInterval(this.#tick);
      stopAppState();
      stopStore();
    };
  };

  /** The home is in front: its clock runs, and settings that were changed meanwhile take effect. */
  focus = (): (() => void) => {
    if (this.#settings() !== this.#asked.settings) void this.#load();
    this.#tick = setInterval(this.#onTick, 1000);
    this.#lookUp();
    return () => clearInterval(this.#tick);
  };

  /** Loads today anew, whatever the home shows. */
  refresh = () => {
    this.#set({ view: 'loading' });
    void this.#load(dayOf(new Date()));
  };

  muteUntil = (moment: Date) => {
    store.dispatch(mutePrayer(moment.getTime()));
    void this.#load();
  };

  /** Also switches on the alarm of the coming prayer, if it was off. */
  unmute = () => {
    const { prayers: enabled } = store.getState().prefrences;
    const coming = prayers.find(({ name }) => name === this.#state.coming?.name);
    if (coming && !enabled.includes(coming.api)) store.dispatch(setPrayerNotification([...enabled, coming.api]));
    store.dispatch(mutePrayer(''));
    void this.#load();
  };

  #place() {
    const { prayerLatitude, prayerLongitude } = store.getState().prefrences;
    return `${prayerLatitude},${prayerLongitude}`;
  }

  #settings() {
    const { prefrences } = store.getState();
    const tones = this.#home.watchedTones.map(name => prefrences.customChannel[name]);
    return [calculationText(prefrences), prefrences.mutePrayer, ...tones, ...prefrences.prayers].join();
  }

  /** Times that are tomorrow's stay tomorrow's; any others are asked for today. */
  #dayToAsk(): Day {
    const held = this.#state.content.prayerDay;
    const now = new Date();
    return held ? aimedDay(held.day, now) : dayOf(now);
  }

  #showStored() {
    const { prayerData, lastTimes } = store.getState().cacheData;
    if (prayerData.length === 0) return;
    const today = dayOf(new Date());
    const stored = withAnswers(emptyContent, named(this.#home, prayerData), today);
    const prayerDay = (lastTimes && readPrayerDay(lastTimes.answer, lastTimes.day)) || stored.prayerDay;
    this.#set({ content: { ...stored, prayerDay } });
    // In the evening the stored times serve for tomorrow until the real ones come.
    this.#hold(dayAfter(today));
    this.#lookUp();
  }

  /** Times without a prayer that is still to come serve for another day. */
  #hold(day: Day) {
    const { content } = this.#state;
    if (!content.prayerDay || comingPrayer(content.prayerDay, new Date())) return;
    this.#set({ content: { ...content, prayerDay: { ...content.prayerDay, day } } });
  }

  async #load(day = this.#dayToAsk()) {
    this.#loads += 1;
    const number = this.#loads;
    this.#asked = { settings: this.#settings(), place: this.#place() };
    const moment = new Date();
    this.#askedOn = dayOf(moment);
    if (day !== this.#askedOn) moment.setDate(moment.getDate() + 1);
    const answers = await askAll(this.#home, moment).catch(() => undefined);
    if (number !== this.#loads) return;
    const fresh = answers ? this.#take(answers, day) : false;
    this.#hold(day);
    this.#set({ stale: !fresh });
    this.#lookUp();
  }

  /** Answers whether they brought new times. */
  #take(answers: unknown[], day: Day): boolean {
    const { times, plan, shop, ...content } = named(this.#home, answers);
    store.dispatch(setPrayerCache(answers));
    this.#set({
      content: withAnswers(this.#state.content, { times, ...content }, day),
      offersPlan:
        this.#state.offersPlan || (at(plan, 'success') === true && at(plan, 'user', 'dataPackActivated') === false),
    });
    if (store.getState().prefrences.useCurrentLocation)
      void followPhone(this.#state.content.googleKey).catch(() => undefined);
    if (at(shop, 'success') !== true && at(shop, 'message') === 'Unauthorized') void shopLogin().catch(() => undefined);
    if (!readPrayerDay(times, day)) return false;
    store.dispatch(setLastPrayerTimes({ day, answer: times }));
    this.#announce();
    return true;
  }

  /** Puts the times among the phone's notifications and sets the alarms. */
  #announce() {
    const { prayerDay } = this.#state.content;
    if (!prayerDay) return;
    const { notificationTemplate, themeColor, appName } = edition();
    const lines = prayers.map(({ name, api }) => `${name} ${prayerDay.times[api]}`);
    showOngoing({ title: appName, lines, template: notificationTemplate, color: themeColor }).catch(() => undefined);
    this.#setAlarms();
  }

  #setAlarms() {
    const { prayerDay } = this.#state.content;
    if (!prayerDay) return;
    const now = new Date();
    const { prayers: enabled, mutePrayer: muteUntil, customChannel } = store.getState().prefrences;
    this.#zone = now.getTimezoneOffset();
    const nextDay = aimedDay(prayerDay.day, now) !== dayOf(now);
    void scheduleNotification(prayerDay.times, enabled, muteUntil, customChannel, nextDay);
  }

  #comeBack() {
    // The alarms are moments; in another time zone the same clock times are other ones.
    if (new Date().getTimezoneOffset() !== this.#zone) this.#setAlarms();
    void this.#load();
  }

  /** Finds the coming prayer; when the day has none left, the next day is asked for. */
  #lookUp() {
    const { prayerDay } = this.#state.content;
    if (!prayerDay) {
      if (this.#state.stale) this.#set({ view: 'failed' });
      return;
    }
    const now = new Date();
    const coming = comingPrayer(prayerDay, now);
    if (coming) {
      this.#minutesLeft = Math.floor(secondsTo(coming.at, now) / 60);
      this.#set({ view: 'home', coming });
    } else {
      this.#set({ view: 'loading' });
      void this.#load(dayAfter(dayOf(now)));
    }
  }

  #onTick = () => {
    const { coming, content, view } = this.#state;
    if (view !== 'home' || !coming || !content.prayerDay) return;
    const now = new Date();
    if (dayOf(now) !== this.#askedOn) void this.#load();
    const next = comingPrayer(content.prayerDay, now);
    const late = now.getTime() - coming.at.getTime();
    if (!next && late >= 0 && late < AFTER_LAST_PRAYER) return;
    if (next?.at.getTime() !== coming.at.getTime()) return this.#lookUp();
    const minutes = Math.floor(secondsTo(coming.at, now) / 60);
    if (minutes === this.#minutesLeft) return;
    this.#minutesLeft = minutes;
    this.#tell();
  };
}
