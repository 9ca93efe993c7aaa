import { phone } from '@/platform/device/phone';
import { words } from '@/platform/locale/words';
import { alert } from '@/platform/notices';
import type { Permission, PermissionAnswer, Reason } from './permission';

export type { Permission, PermissionAnswer, Reason } from './permission';

/** The simulated phone has its user's answers; `device.permissions` sets them. */
export async function askPermission(permission: Permission, _reason?: Reason): Promise<PermissionAnswer> {
  const answers = phone.permissions.get();
  const answer = answers[permission === 'preciseLocation' ? 'location' : permission] ?? 'granted';
  return answer === 'blocked' ? 'never' : answer;
}

/**
 * The one page that matters of a phone's settings: here the user can change their mind. Done when the user is back.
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
