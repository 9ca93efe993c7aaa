import { Platform } from 'react-native';
import ReactNativeBlobUtil from 'react-native-blob-util';
import { isIOS } from '@/platform/os';
import { patience } from '@/platform/patience';
import { type Download, type FormFile, mimeOf, STALLED, safeName } from './file';

export { type Download, type FormFile, freePlace, mimeOf, safeName } from './file';

const { fs, android, ios } = ReactNativeBlobUtil;

/** Android 10 alone lets no app write into the shared folders by path. */
const shared = Platform.OS === 'android' && Platform.Version !== 29;

/** The edition's folder in the phone's Download folder; on an iPhone, among the app's documents. */
export const editionFolder = (edition: string): string =>
  `${shared ? fs.dirs.LegacyDownloadDir : fs.dirs.DocumentDir}/${safeName(edition)}`;

export const exists = (path: string): Promise<boolean> => fs.exists(path);

export async function remove(path: string): Promise<void> {
  if (await fs.exists(path)) await fs.unlink(path);
}

/** Fails when the service refuses or falls silent; an older file then stays as it was. */
export async function download({ url, method = 'GET', headers, to, onProgress }: Download): Promise<void> {
  const part = `${fs.dirs.CacheDir}/${Date.now()}-${Math.random().toString(36).slice(2)}.part`;
  const copy = `${to}.part`;
  const task = ReactNativeBlobUtil.config({ path: part }).fetch(method, url, headers);
  // Android itself would wait for ever.
  const silence = patience(STALLED, () => task.cancel());
  try {
    const reply = await task.progress((received, total) => {
      silence.hear();
      if (total > 0) onProgress?.(received / total);
    });
    const { status } = reply.info();
    if (status < 200 || status > 299) throw new Error(`The file was refused: ${status}`);
    const folder = to.slice(0, to.lastIndexOf('/'));
    if (!(await fs.exists(folder))) await fs.mkdir(folder);
    // Copied, because the cache and the shared folders can lie on different disks; half a copy never gets the name.
    await fs.cp(part, copy);
    await remove(to);
    await fs.mv(copy, to);
  } finally {
    silence.end();
    await remove(part);
    await remove(copy);
  }
}

/** Shows a file in the phone's own viewer. */
export async function open(path: string): Promise<void> {
  if (isIOS) await ios.openDocument(path);
  else await android.actionViewIntent(path, mimeOf(path));
}

/** Puts a file of this phone into a form. */
export async function appendFile(form: FormData, field: string, { uri, type, name }: FormFile): Promise<void> {
  // The system's own form reads the file by its address while it is sent.
  const file: object = { uri, type, name };
  form.append(field, file as Blob);
}
