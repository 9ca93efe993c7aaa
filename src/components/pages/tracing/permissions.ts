import { pageInFront } from '@/navigation/go';
import { alert } from '@/platform/notices';
import { isIOS } from '@/platform/os';
import { askPermission, openSettings } from '@/platform/permissions';
import { textOf } from '@/translations/useText';
import { wordOf } from '@/translations/words';
import { words } from './words';

const guards = [
  { permission: 'bluetooth', say: () => ({ title: 'Sentrova', text: textOf('newsFeed', 'bluetoothAccess') }) },
  {
    permission: 'preciseLocation',
    say: () => ({
      title: textOf('startSentroSerices', 'locationPermission'),
      text: textOf('startSentroSerices', 'locationPermissionMsg'),
    }),
  },
] as const;

/** Whether the phone lets the app look for others. Users who refuse are told the reason, and can change their mind. */
export async function mayLookForOthers(): Promise<boolean> {
  const page = pageInFront();
  for (const { permission, say } of guards) {
    for (let answer = await askPermission(permission); answer !== 'granted'; answer = await askPermission(permission)) {
      if (!(await page.ask({ ...say(), yes: 'OK', no: 'Cancel' }))) return false;
      if (answer === 'never' || isIOS) await openSettings();
    }
  }
  return true;
}

/** Without notifications tracing goes on, but its warnings don't show. */
export async function askForWarnings() {
  if ((await askPermission('notifications')) !== 'granted') await alert('Sentrova', wordOf(words, 'noWarnings'));
}
