import { pageInFront } from '@/navigation/go';
import type { Path } from '@/platform/address';
import { openFile } from '@/platform/files';
import { alert, toast } from '@/platform/notices';
import { obtain } from './editionFiles';

export const storageReason = { title: 'App need Storage Permission', message: 'App needs access to your Storage ' };

/** In ms: the viewer covers the app, so open dialogs get this time to close. */
const BEFORE_VIEWER = 1000;

/** Shows a file of this phone in the phone's own viewer. */
export async function openInViewer(path: Path) {
  await new Promise(resolve => setTimeout(resolve, BEFORE_VIEWER));
  await openFile(path).catch(() => toast('Cannot open this file.', 'short'));
}

type Options = {
  /** Whether the user is told that they refused the permission. */
  tellsRefusal: boolean;
  /** Called with `true` when fetching begins, and with `false` when it ends. */
  onFetching: (fetching: boolean) => void;
};

/** Opens a document in the phone's viewer; it is fetched the first time and kept by its name. */
export async function openDocument(
  { name, fileUrl }: { name: string; fileUrl: string },
  { tellsRefusal, onFetching }: Options,
): Promise<void> {
  const page = pageInFront();
  const obtained = await obtain({
    name: `${name}.pdf`,
    url: fileUrl,
    reason: storageReason,
    onFetch: () => onFetching(true),
  });
  onFetching(false);
  if (obtained.is === 'there' && page.isInFront()) await openInViewer(obtained.path);
  if (obtained.is === 'refused' && tellsRefusal) alert('Error', 'Storage permission denied');
  if (obtained.is === 'failed') alert('Error', 'Failed to download');
}
