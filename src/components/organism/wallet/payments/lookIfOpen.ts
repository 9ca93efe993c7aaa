import { entries } from '@/store/storage';

/** Finds out what became of unclear payments. Most users have none, and then nothing else of this folder is loaded. */
export async function lookIfOpen() {
  if (await entries.get('payments')) await (await import('./pay')).lookUnlessPaying();
}
