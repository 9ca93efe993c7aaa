/*
 * Finds the address of a notification sound by reducing the given name to its shipped form and
 * looking that up in a fixed table. The keys must therefore be written as `shippedName` returns
 * them: small letters, no folder, no 30 before the ending, and `.wav`.
 */
import { Asset } from 'expo-asset';
import { shippedName } from './shippedName';

/** The sounds that ship for notifications, as a page can play them. */
const shipped: Record<string, number> = {
  'adzansubuh.wav': require('@/resource/sounds/ringing/adzansubuh.wav'),
  'azan.wav': require('@/resource/sounds/ringing/azan.wav'),
  'bremoti.wav': require('@/resource/sounds/ringing/bremoti.wav'),
  'dubaisone.wav': require('@/resource/sounds/ringing/dubaisone.wav'),
  'dummy.wav': require('@/resource/sounds/ringing/dummy.wav'),
  'fintorva.wav': require('@/resource/sounds/ringing/fintorva.wav'),
  'lirabent.wav': require('@/resource/sounds/ringing/lirabent.wav'),
  'madinaadzansubuh.wav': require('@/resource/sounds/ringing/madinaadzansubuh.wav'),
  'masjidalharam.wav': require('@/resource/sounds/ringing/masjidalharam.wav'),
  'pelloran.wav': require('@/resource/sounds/ringing/pelloran.wav'),
  'quistel.wav': require('@/resource/sounds/ringing/quistel.wav'),
  'sovadine.wav': require('@/resource/sounds/ringing/sovadine.wav'),
  'torvelinuvesk.wav': require('@/resource/sounds/ringing/torvelinuvesk.wav'),
  'torvelinuveskadhan.wav': require('@/resource/sounds/ringing/torvelinuveskadhan.wav'),
  'wendrolo.wav': require('@/resource/sounds/ringing/wendrolo.wav'),
};

export function soundAddress(name: string): string | undefined {
  // `sounds/Azan30.mp3` becomes `azan.wav` and is found. `default` stays as it is, has no entry
  // and gives undefined, like an unknown name.
  const sound = shipped[shippedName(name)];
  return sound === undefined ? undefined : Asset.fromModule(sound).uri;
}
