import { alert } from '@/platform/notices';
import { askPermission } from '@/platform/permissions';

const HOUR = 3_600_000;

/** Names a file after the time in Jakarta, on a clock of twelve hours: QX-20210303_02:05:09.jpg */
export function stampedName(prefix: string, ending: string, now = new Date()): string {
  const [day = '', time = ''] = new Date(now.getTime() + 7 * HOUR).toISOString().split(/[T.]/);
  const hours = Number(time.slice(0, 2)) % 12 || 12;
  return `${prefix}-${day.replaceAll('-', '')}_${String(hours).padStart(2, '0')}${time.slice(2)}.${ending}`;
}

/** Whether the app may save a file where people look for it. If not, the user is told what the permission is for. */
export async function mayStore(): Promise<boolean> {
  const reason = { title: 'Storage Permission', message: 'App needs access to memory to download the file' };
  if ((await askPermission('storage', reason)) === 'granted') return true;
  alert('Permission Denied!', 'You need to give storage permission to download the file');
  return false;
}
