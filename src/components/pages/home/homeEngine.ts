import { at, text } from '@/api/read';
import { dayAfter } from '@/components/organism/prayer/days';
import { chosenPlace, followPhone } from '@/components/organism/prayer/places';
import { aimedDay, type ComingPrayer, comingPrayer, secondsTo } from '@/components/organism/prayer/prayerClock';
import { calculationText } from '@/components/organism/prayer/prayerQuery';
import { prayers } from '@/components/organism/prayer/prayers';
import { onAppState } from '@/platform/appState';
import { type Day, dayOf } from '@/platform/days';
import { emitter } from '@/platform/emitter';
import { mutePrayer, setPrayerNotification } from '@/store/preferences';
import { store } from '@/store/store';
import { setLastPrayerTimes, setPrayerCache } from '@/store/user';
import { Announcements } from './Announcements';
import { type PrayerDay, readPrayerDay, withAnswer } from './homeContent';
import { askFor } from './homeRequests';
import type { HomeSpec, Slot } from './homeSpec';

export type HomeState = {
  /** The present view: a spinner, a failure with a way to try again, or the home. */
  view: 'loading' | 'failed' | 'home';
  /** The times with their day and place. The alarms always belong to them. */
  prayerDay?: PrayerDay;
  coming?: ComingPrayer;
  /** The last load brought no new times, so these are older. */
  stale: boolean;
  /** Stays true once the plan was offered; the user decides whether it still shows. */
  offersPlan: boolean;
  /** The page's icons and banners are asked for, for the first time. */
  awaitsContent: boolean;
};

/** In ms: after the day's last prayer, its azan may sound before the home turns to the next day. */
const AFTER_LAST_PRAYER = 10_000;

/** In ms: the pause before the home asks again for missing answers. It doubles each time, up to the longest. */
const pause = { first: 10_000, longest: 30_000 };

/** In the evening, the times of a day that is over are used for tomorrow until the real ones come. */
const forTomorrow = (prayerDay: PrayerDay, now: Date): PrayerDay => ({ ...prayerDay, day: dayAfter(dayOf(now)) });

/**
 * The state of a prayer home: it loads, keeps the clock, and sets the alarms. Components watch it through `useHome`.
 * Asking for a slot again ends its former request, so an old answer never brings back a former place or setting. A new
 * place, a changed setting and the day's last prayer concern only the times, so nothing else is loaded again then.
 */
export class HomeEngine {
  #home: HomeSpec;
  #state: HomeState = { view: 'loading', stale: false, offersPlan: false, awaitsContent: false };
  #changed = emitter();
  /** Ends the newest request of each slot. */
  #running = new Map<Slot, AbortController>();
  /** The settings and the place for which the times were last asked. */
  #asked = { settings: '', place: chosenPlace() };
  /** The day on which everything was last loaded. */
  #loadedOn = '';
  /** The slots without an answer, and when the home asks for them again. */
  #missing = new Set<Slot>();
  #nextTry = 0;
  #pause = pause.first;
  #tick: ReturnType<typeof setInterval> | undefined;
  #minutesLeft = 0;
  #announcements = new Announcements();

  /** The first drawing already shows the stored times. */
  constructor(home: HomeSpec) {
    this.#home = home;
    const { prayerTimes, cacheData } = store.getState();
    this.#set({ awaitsContent: !cacheData.prayerData[home.slots.indexOf('content')] });
    const { last } = prayerTimes;
    const prayerDay = last ? readPrayerDay(last) : undefined;
    if (!prayerDay) return;
    const now = new Date();
    this.#set({ prayerDay: comingPrayer(prayerDay, now) ? prayerDay : forTomorrow(prayerDay, now) });
    this.#lookUp();
  }

  state = (): HomeState => this.#state;

  /** Only the countdown watches this, so the rest of the home isn't drawn again each minute. */
  minutesLeft = (): number => this.#minutesLeft;

  subscribe = (listener: () => void) => this.#changed.listen(listener);

  #set(change: Partial<HomeState>) {
    this.#state = { ...this.#state, ...change };
    this.#changed.send();
  }

  /** Loads the home and keeps it up to date. The returned function ends that. */
  start = (): (() => void) => {
    this.#load();

    let isOpen = true;
    let away = false;
    const stopAppState = onAppState(presence => {
      if (presence === 'active' && away) this.#comeBack();
      away = presence === 'background';
    });
    // Places and tones are stored in several steps. Waiting for the last step avoids half of a change.
    const stopStore = store.subscribe(() => queueMicrotask(() => isOpen && this.#followStore()));
    return () => {
      isOpen = false;
      for (const request of this.#running.values()) request.abort();
      clearInterval(this.#tick);
      stopAppState();
      stopStore();
    };
  };

  /** Called when the home comes to the front: its clock runs, and changed settings take effect. */
  focus = (): (() => void) => {
    if (this.#settings() !== this.#asked.settings) this.#missing.add('times');
    this.#askAgain();
    this.#tick = setInterval(this.#onTick, 1000);
    this.#lookUp();
    return () => clearInterval(this.#tick);
  };

  /** Loads today's times again, whatever day the home shows. */
  refresh = () => {
    this.#set({ view: 'loading' });
    this.#load(dayOf(new Date()));
  };

  muteUntil = (moment: Date) => {
    store.dispatch(mutePrayer(moment.getTime()));
    this.#ask(['times']);
  };

  /** Ends the silence, and switches the coming prayer's alarm on if it was off. */
  unmute = () => {
    const { prayers: enabled } = store.getState().prefrences;
    const coming = prayers.find(({ name }) => name === this.#state.coming?.name);
    if (coming && !enabled.includes(coming.api)) store.dispatch(setPrayerNotification([...enabled, coming.api]));
    store.dispatch(mutePrayer(''));
    this.#ask(['times']);
  };

  #settings() {
    const { prefrences } = store.getState();
    const tones = this.#home.watchedTones.map(name => prefrences.customChannel[name]);
    return [calculationText(prefrences), prefrences.mutePrayer, ...tones, ...prefrences.prayers].join();
  }

  #followStore() {
    const { prayerDay } = this.#state;
    if (prayerDay) this.#announcements.followWishes(prayerDay);
    if (chosenPlace().spot === this.#asked.place.spot) return;
    // The times of the new place aren't there yet, so they can't be old.
    this.#set({ stale: false });
    this.#ask(['times']);
  }

  /** The day to ask for: tomorrow if the home shows tomorrow's times, otherwise today. */
  #dayToAsk(): Day {
    const { prayerDay } = this.#state;
    const now = new Date();
    return prayerDay ? aimedDay(prayerDay.day, now) : dayOf(now);
  }

  #load(day = this.#dayToAsk()) {
    this.#loadedOn = dayOf(new Date());
    this.#pause = pause.first;
    this.#ask(this.#home.slots, day);
  }

  #ask(slots: readonly Slot[], day = this.#dayToAsk()) {
    if (slots.includes('times')) this.#asked = { settings: this.#settings(), place: chosenPlace() };
    for (const slot of slots) {
      const request = new AbortController();
      this.#running.get(slot)?.abort();
      this.#running.set(slot, request);
      this.#missing.delete(slot);
      askFor(slot, { home: this.#home, day, signal: request.signal }, answer => this.#take(slot, answer, day));
    }
  }

  #askAgain() {
    this.#ask([...this.#missing]);
  }

  #miss(slot: Slot) {
    this.#missing.add(slot);
    this.#nextTry = Date.now() + this.#pause;
  }

  #take(slot: Slot, answer: unknown, day: Day) {
    if (slot === 'times') return this.#takeTimes(answer, day);
    if (slot === 'content') this.#set({ awaitsContent: false });
    if (answer === undefined) return this.#miss(slot);
    switch (slot) {
      case 'keys':
        if (store.getState().prefrences.useCurrentLocation)
          void followPhone(text(at(answer, 'googleAPIKey'))).catch(() => undefined);
        return;
      case 'plan':
        if (at(answer, 'success') === true && at(answer, 'user', 'dataPackActivated') === false)
          this.#set({ offersPlan: true });
        return;
      case 'shop':
        return;
      default:
        store.dispatch(
          setPrayerCache(withAnswer(this.#home.slots, store.getState().cacheData.prayerData, slot, answer)),
        );
    }
  }

  #takeTimes(answer: unknown, day: Day) {
    const last = { day, place: this.#asked.place, answer };
    const fresh = readPrayerDay(last);
    this.#set({ prayerDay: fresh ?? this.#state.prayerDay, stale: !fresh });
    if (fresh) {
      store.dispatch(setLastPrayerTimes(last));
      this.#announcements.announce(fresh);
    } else this.#miss('times');
    this.#lookUp();
  }

  #comeBack() {
    const { prayerDay } = this.#state;
    if (prayerDay) this.#announcements.followZone(prayerDay);
    this.#load();
  }

  /** Finds the coming prayer; when the day has none left, the next day's times are asked for. */
  #lookUp() {
    const { prayerDay, stale } = this.#state;
    if (!prayerDay) {
      if (stale) this.#set({ view: 'failed' });
      return;
    }
    const now = new Date();
    const coming = comingPrayer(prayerDay, now);
    if (coming) {
      this.#minutesLeft = Math.floor(secondsTo(coming.at, now) / 60);
      this.#set({ view: 'home', coming });
    } else {
      this.#set({ view: 'loading', prayerDay: forTomorrow(prayerDay, now) });
      this.#ask(['times']);
    }
  }

  #onTick = () => {
    const now = new Date();
    if (dayOf(now) !== this.#loadedOn) this.#load();
    else if (this.#missing.size > 0 && now.getTime() >= this.#nextTry) {
      this.#pause = Math.min(2 * this.#pause, pause.longest);
      this.#askAgain();
    }
    const { coming, prayerDay, view } = this.#state;
    if (view !== 'home' || !coming || !prayerDay) return;
    const next = comingPrayer(prayerDay, now);
    const late = now.getTime() - coming.at.getTime();
    if (!next && late >= 0 && late < AFTER_LAST_PRAYER) return;
    if (next?.at.getTime() !== coming.at.getTime()) return this.#lookUp();
    const minutes = Math.floor(secondsTo(coming.at, now) / 60);
    if (minutes === this.#minutesLeft) return;
    this.#minutesLeft = minutes;
    this.#changed.send();
  };
}
