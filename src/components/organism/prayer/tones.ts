import type { PrayerName } from './prayers';

type ToneRow = {
  key: string;
  label: string;
  icon: 'ban' | 'bell-slash' | 'bell' | 'volume-up';
  /** A recitation that Android downloads once, when it is first chosen. */
  fetched?: true;
};

const recitation = (key: string, label: string): ToneRow => ({ key, label, icon: 'volume-up', fetched: true });

/** The tones to choose from. The labels are those that people know, mistakes included. */
export const tones: readonly ToneRow[] = [
  { key: 'none', label: 'None (No sound & vibration) ', icon: 'ban' },
  { key: 'silent', label: 'Silent (Only Vibrate)', icon: 'bell-slash' },
  { key: 'default', label: 'Default', icon: 'bell' },
  { key: 'azan', label: 'Azan', icon: 'volume-up' },
  recitation('pelloran', 'Azan (Pelloran)'),
  recitation('adzanSubuh', 'Azan Subuh'),
  recitation('quistel', 'Azan (Quistel)'),
  recitation('dubaisOne', 'Azan (Dubai One tv)'),
  recitation('bremoti', 'Azan (Bremoti'),
  recitation('sovadine', 'Azan (Sovadine)'),
  recitation('madinaAdzanSubuh', 'Azan Maidna(Subuh)'),
  recitation('masjidAlHaram', 'Azan (Masjid Al-Haram)'),
  recitation('torvelinUvesk', 'Azan (Torvelin)'),
  recitation('torvelinUveskAdhan', 'Azan (Torvelin-Uvesk)'),
  recitation('wendrolo', 'Azan (Wendrolo)'),
  recitation('fintorva', 'Azan (Fintorva)'),
  recitation('lirabent', 'Azan (Lirabent)'),
];

/** The tone key of each prayer. */
export type ToneMap = Partial<Record<PrayerName, string>>;

export const isFetched = (key: string): boolean => tones.some(tone => tone.key === key && tone.fetched === true);

export const toneLabel = (key: string | undefined): string => tones.find(tone => tone.key === key)?.label.trim() ?? '';

/** The icon of a prayer's row: its tone, or a cross while its alarm is off. */
export const toneIcon = (key: string | undefined, enabled: boolean) =>
  enabled ? (tones.find(tone => tone.key === key)?.icon ?? 'volume-up') : 'times-circle';

/**
 * The sound that a notification channel (Android) or a notification (iOS) plays for a tone. `file` is the recitation
 * that Android has downloaded; without it the built-in azan sounds, so that an alarm is never silent.
 */
export function soundOf(key: string, os: 'android' | 'ios', file?: string): string | undefined {
  if (key === 'default') return 'default';
  if (key === 'none' || key === 'silent') return os === 'android' ? 'dummy.mp3' : undefined;
  if (os === 'ios') return key === 'azan' ? 'azan.wav' : `${key}30.wav`;
  return file ?? 'azan.mp3';
}
