/*
 * Saves one picture under a generated name and tells the outcome by toast, so a failed `saveFile`
 * doesn't reject the returned promise.
 */
import { mayStore, stampedName } from '@/components/organism/savingFiles';
import { toast } from '@/platform/notices';
import { saveFile } from '@/platform/saveFile';

/** Saves a picture of a chat on the phone. */
export async function savePhoto({ url }: { url: string }): Promise<void> {
  if (!(await mayStore())) return;
  toast('Download started');
  await saveFile({ url, name: stampedName('QX', 'jpg') }).then(
    () => toast('Download successfully!'),
    () => toast('Failed to download'),
  );
}
