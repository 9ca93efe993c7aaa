/** A notification that reached the running app, or that the user opened. */
export type AppNotification = { userInteraction: boolean; data: Record<string, unknown> };

export type ShownNotification = {
  /** A second notification with the same id replaces the first. */
  id?: string;
  title: string;
  message: string;
  data?: Record<string, unknown>;
  channel?: string;
  sound?: string;
};

export type NotificationChannel = {
  id: string;
  name: string;
  description: string;
  /** "default", or the name of a sound; without one the channel is silent. */
  sound?: string;
  importance: 'low' | 'default' | 'high';
  vibration?: boolean;
};

/** A notification at a set time, which rings even if the app isn't running. */
export type Alarm = {
  id: string;
  /** Marks alarms that belong together. */
  tag?: string;
  at: Date;
  repeats: 'none' | 'daily';
  title: string;
  message: string;
  data?: Record<string, unknown>;
  channel?: string;
  sound?: string;
};

export type Ongoing = {
  title: string;
  lines: string[];
  /** The edition's design for it; phones without such designs show a plain one. */
  template: string;
  color: string;
  channel?: string;
};

export type PushToken = { type: 'apn' | 'gcm'; value: string };

/** The time when an alarm rings next. An alarm that rings once is refused if its time is over. */
export function nextRing({ at, repeats }: Pick<Alarm, 'at' | 'repeats'>, now: Date): Date {
  if (at > now) return at;
  if (repeats === 'none') throw new RangeError('An alarm can only ring later than now');
  const next = new Date(at);
  next.setFullYear(now.getFullYear(), now.getMonth(), now.getDate());
  if (next <= now) next.setDate(next.getDate() + 1);
  return next;
}
