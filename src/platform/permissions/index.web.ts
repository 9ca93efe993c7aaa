import { phone } from '@/platform/device/phone';
import { words } from '@/platform/locale/words';
import { alert } from '@/platform/notices';
import type { Permission, PermissionAnswer, Reason } from './permission';

export type { Permission, PermissionAnswer, Reason } from './permission';

/** The simulated phone's user gives the answers in `device.permissions`. */
export async function askPermission(permission: Permission, _reason?: Reason): Promise<PermissionAnswer> {
  const answers = phone.permissions.get();
  const answer = answers[permission === 'preciseLocation' ? 'location' : permission] ?? 'granted';
  return answer === 'blocked' ? 'never' : answer;
}

/**
 * Shows the only part of a phone's settings that matters here: the user can change their answers. Ends when they are
 * back.
 */
export function openSettings(): Promise<void> {
  const { settings, allowAll, close } = words();
  const refused = Object.entries(phone.permissions.get()).filter(([, answer]) => answer !== 'granted');
  return new Promise(back => {
    const allow = () => {
      phone.permissions.set({});
      back();
    };
    alert(settings, refused.map(([permission, answer]) => `${permission}: ${answer}`).join('\n'), [
      { text: close, style: 'cancel', onPress: back },
      { text: allowAll, onPress: allow },
    ]);
  });
}
