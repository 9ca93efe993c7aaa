import { entries } from '@/store/storage';

/** Finds out what became of unclear payments. Most people have none, and then nothing else of this folder is loaded. */
export async function lookIfOpen() {
  const kept = await entries.get('payments');
  if (kept && kept !== '[]') await (await import('./pay')).lookUnlessPaying();
}
