/*
 * Looks for a newer version of the app, in production only. On iOS it asks the store for the
 * newest version, compares that with the installed one, and opens the store page if the user
 * agrees; elsewhere storeUpdate does the whole job.
 */
import { call } from '@/api/call';
import { at, text } from '@/api/read';
import { settings } from '@/config/settings';
import type { OwnPage } from '@/navigation/go';
import { openOutside } from '@/platform/links';
import { deviceInfo, isIOS } from '@/platform/os';
import { storeUpdate } from '@/platform/updates';

/** Whether a version like "2.10.0" is later than another. */
function isLaterVersion(version: string, than: string): boolean {
  // Parts are compared as numbers, so 2.10.0 is later than 2.9.3. A part that is missing or no
  // number counts as 0, which makes 2.1 equal to 2.1.0.
  const [one, other] = [version, than].map(text => text.split('.').map(part => Number.parseInt(part, 10) || 0));
  for (let part = 0; part < Math.max(one?.length ?? 0, other?.length ?? 0); part += 1) {
    const difference = (one?.[part] ?? 0) - (other?.[part] ?? 0);
    if (difference !== 0) return difference > 0;
  }
  return false;
}

async function askAppStore(page: OwnPage) {
  const reply = await call('market.getiOSStoreDetails', { rawQuery: deviceInfo.applicationId });
  const newest = at(reply, 'results', 0);
  if (!isLaterVersion(text(at(newest, 'version')), deviceInfo.appVersion)) return;
  const question = 'You will have to update your app to that latest version to continue using.';
  const isAgreed = await page.ask(
    { title: 'Please Update', text: question, yes: 'Update', no: 'Cancel' },
    { waits: true },
  );
  if (isAgreed) await openOutside(text(at(newest, 'trackViewUrl')));
}

/** Tells the user about a newer version in the store. If that can't be found out, nothing happens. */
export async function updateCheck(page: OwnPage): Promise<void> {
  // The setting is a text, so a boolean true would not pass.
  if (settings.IS_PRODUCTION_SERVER !== 'true') return;
  await (isIOS ? askAppStore(page) : storeUpdate()).catch(() => undefined);
}
