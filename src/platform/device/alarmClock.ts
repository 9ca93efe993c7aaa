/*
 * Keeps the simulated phone's alarms in memory and in storage, and rings them with a single timer
 * for the earliest one. Every change goes through `keep`, which saves the list and sets the timer
 * again. When the timer ends, `ringDue` moves due alarms to the tray, and loading the module does
 * the same once, silently, which also starts the timer.
 */
import { type Alarm, nextRing } from '@/platform/notifications/notification';
import { kept } from './kept';
import { showInTray } from './notificationTray';

/**
 * JSON has no dates, so a stored alarm carries its time as ISO text.
 */
type Stored = Omit<Alarm, 'at'> & { at: string };

const stored = kept<Stored[]>('alarms', []);
let alarms: Alarm[] = stored.get().map(alarm => ({ ...alarm, at: new Date(alarm.at) }));
let timer: ReturnType<typeof setTimeout> | undefined;

/** The longest time that a timer of the browser can wait. */
const DAY = 24 * 60 * 60 * 1000;

function keep(next: Alarm[]) {
  alarms = next;
  stored.set(next.map(alarm => ({ ...alarm, at: alarm.at.toISOString() })));
  wait();
}

function wait() {
  clearTimeout(timer);
  if (alarms.length === 0) return;
  const first = Math.min(...alarms.map(({ at }) => at.getTime()));
  // An overdue alarm waits 0 ms. One that is three days off wakes the timer after a day; `ringDue`
  // then finds nothing due and waits again.
  timer = setTimeout(() => ringDue({ loud: true }), Math.min(Math.max(first - Date.now(), 0), DAY));
}

function ringDue({ loud }: { loud: boolean }) {
  const now = new Date();
  const due = alarms.filter(({ at }) => at <= now);
  if (due.length === 0) return wait();
  const again = due.filter(({ repeats }) => repeats === 'daily').map(alarm => ({ ...alarm, at: nextRing(alarm, now) }));
  // Due alarms leave the list before they are shown, and only daily ones return, with their next
  // time; otherwise the new timer would find them due again.
  keep([...alarms.filter(alarm => !due.includes(alarm)), ...again]);
  for (const { title, message, data, channel, sound } of due)
    showInTray({ title, message, data, channel, sound }, { loud });
}

// Alarms that were due while the page was closed go to the tray without ringing.
ringDue({ loud: false });

export const alarmClock = {
  list: () => alarms,
  // An alarm with the same id is replaced, so setting it twice rings once.
  set: (alarm: Alarm) =>
    keep([...alarms.filter(({ id }) => id !== alarm.id), { ...alarm, at: nextRing(alarm, new Date()) }]),
  remove: (id: string) => keep(alarms.filter(alarm => alarm.id !== id)),
  removeAll: () => keep([]),
};
