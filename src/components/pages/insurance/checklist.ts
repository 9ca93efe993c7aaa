import { mayStore, stampedName } from '@/components/organism/savingFiles';
import { download, downloadFolder, exists, freePlace, openFile, safeName } from '@/platform/files';
import { toast } from '@/platform/notices';
import { isIOS } from '@/platform/os';
import { saveFile } from '@/platform/saveFile';

/** In ms: the viewer covers the app, so the message before it gets time to be read. */
const MOMENT = 2000;

async function save(url: string) {
  const name = stampedName('fenvik', 'pdf');
  const pause = () => new Promise(resolve => setTimeout(resolve, MOMENT));
  if (!isIOS) {
    await saveFile({ url, name });
    return pause();
  }
  const to = await freePlace(`${downloadFolder}/${safeName(name)}`, exists);
  await download({ url, to });
  await pause();
  await openFile(to);
}

/** Saves the list of documents that a claim needs on the phone. */
export async function saveChecklist(url: string): Promise<void> {
  if (!(await mayStore())) return;
  toast('Download started');
  await save(url).then(
    () => toast('File downloaded successfully'),
    () => toast('Failed'),
  );
}
