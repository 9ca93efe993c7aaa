import { entries } from '@/store/storage';

/** Most people have none, and then nothing else of this folder is loaded. */
async function hasOpen() {
  const kept = await entries.get('payments');
  return Boolean(kept && kept !== '[]');
}

/** Finds out what became of unclear payments. */
export async function lookIfOpen() {
  if (await hasOpen()) await (await import('./pay')).lookUnlessPaying();
}

/** The same for who signs out, and what stays unclear is known when they are back. */
export async function leaveOpen() {
  if (await hasOpen()) await (await import('./leftRequests')).leaveRequests();
  await lookIfOpen();
}
