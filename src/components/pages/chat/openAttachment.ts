import { AskerLeft, forAsker } from '@/api/asker';
import { openInViewer, storageReason } from '@/components/organism/openDocument';
import { edition } from '@/config/edition';
import { AppDatabase } from '@/database/AppDatabase';
import { pageInFront } from '@/navigation/go';
import type { Path } from '@/platform/address';
import { download, editionFolder, exists, freePlace, safeName } from '@/platform/files';
import { alert } from '@/platform/notices';
import { askPermission } from '@/platform/permissions';

type SentFile = { address: string; title: string };

/** The longest file name, in letters: phones allow 255 bytes, and a letter can have three. */
const LONGEST = 80;

/** The place of a document from a message. It is fetched once; another document of the same name gets a number. */
export async function keptFile({ address, title }: SentFile, onFetching: (isFetching: boolean) => void) {
  const folder: Path = `${editionFolder(edition().variant)}/Documents/`;
  const known = await AppDatabase.active.get('attachment', address);
  const before: Path | undefined = known?.title ? `${folder}${known.title}` : undefined;
  if (before && (await exists(before))) return before;
  const name = safeName(title.slice(title.lastIndexOf('/') + 1).slice(-LONGEST)) || 'file';
  onFetching(true);
  const path = await freePlace(`${folder}${name}`, exists);
  await forAsker(download({ url: address, to: path }));
  // Only the name is stored: an iPhone moves the app's folders with each update.
  const row = { id: address, title_link: address, title: path.slice(folder.length) };
  await AppDatabase.active.action(write => write.put('attachment', [row])).catch(() => {});
  return path;
}

/** Opens a document that came with a message in the phone's own viewer, unless its user is elsewhere by then. */
export async function openAttachment(file: SentFile, onFetching: (isFetching: boolean) => void): Promise<void> {
  const page = pageInFront();
  try {
    if ((await askPermission('storage', storageReason)) !== 'granted') return;
    const path = await keptFile(file, onFetching);
    onFetching(false);
    if (page.isInFront()) await openInViewer(path);
  } catch (error) {
    onFetching(false);
    if (error instanceof AskerLeft) throw error;
    alert('Error', 'Failed to download');
  }
}
