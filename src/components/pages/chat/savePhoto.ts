import { alert, toast } from '@/platform/notices';
import { ask } from '@/platform/permissions';
import { savePicture } from '@/platform/savePicture';

const HOUR = 3_600_000;

/** The time in Jakarta, on a clock of twelve hours: QX-20210303_02:05:09.jpg */
export function pictureName(now: Date): string {
  const [day = '', time = ''] = new Date(now.getTime() + 7 * HOUR).toISOString().split(/[T.]/);
  const hours = Number(time.slice(0, 2)) % 12 || 12;
  return `QX-${day.replaceAll('-', '')}_${String(hours).padStart(2, '0')}${time.slice(2)}.jpg`;
}

/** Saves a picture of a chat on the phone. */
export async function savePhoto({ url }: { url: string }): Promise<void> {
  const reason = { title: 'Storage Permission', message: 'App needs access to memory to download the file' };
  if ((await ask('storage', reason)) !== 'granted') {
    return alert('Permission Denied!', 'You need to give storage permission to download the file');
  }
  toast('Download started');
  await savePicture(url, pictureName(new Date())).then(
    () => toast('Download successfully!'),
    () => toast('Failed to download'),
  );
}
