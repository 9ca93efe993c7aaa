import ReactNativeBlobUtil from 'react-native-blob-util';
import { type Path, pathOf } from '@/platform/address';
import { isIOS } from '@/platform/os';
import { patience } from '@/platform/patience';
import { type FileRequest, fetchWhole } from './fetching';
import { type Download, type FormFile, mimeOf, STALLED, safeName, sentName, typeOf } from './file';
import { android, folder, fs, ios } from './onDisk';
import { writesShared } from './shared';

export { type Download, type FormFile, freePlace, mimeOf, safeName, sentName, typeOf } from './file';

/** The folder where people look for saved files; on an iPhone, among the app's documents. */
export const downloadFolder: Path = folder(writesShared ? 'LegacyDownloadDir' : 'DocumentDir');

export const editionFolder = (edition: string): Path => `${downloadFolder}/${safeName(edition)}`;

export const exists = (path: Path): Promise<boolean> => fs.exists(path);

/**
 * Whether the app may read a file. Android also lists files that it can't read, such as those of an earlier
 * installation.
 */
export const canRead = (path: Path): Promise<boolean> =>
  fs.hash(path, 'md5').then(
    () => true,
    () => false,
  );

export async function remove(path: Path): Promise<void> {
  if (await fs.exists(path)) await fs.unlink(path);
}

/** The folder for downloads that aren't whole yet, with notes of the paths that they are being copied to. */
const workshop: Path = `${folder('CacheDir')}/downloads`;

async function sweep() {
  if (!(await fs.exists(workshop))) return fs.mkdir(workshop);
  for (const name of await fs.ls(workshop)) {
    const path: Path = `${workshop}/${name}`;
    if (name.endsWith('.copy')) await remove(`/${(await fs.readFile(path, 'utf8')).slice(1)}`);
    await fs.unlink(path);
  }
}

let swept: Promise<void> | undefined;

/** Removes unfinished downloads of an app that was killed. */
export function sweepDownloads(): Promise<void> {
  swept ??= sweep().catch(() => undefined);
  return swept;
}

/** Makes a request. Its answer lies in a file of its own until it is known to continue the earlier ones. */
async function request(url: string, whole: Path, { method, headers, onBytes }: FileRequest, signal?: AbortSignal) {
  const piece: Path = `${whole}.piece`;
  await remove(piece);
  // Android would store a second copy of its own.
  const unstored = { ...headers, 'Cache-Control': 'no-store' };
  const task = ReactNativeBlobUtil.config({ path: piece }).fetch(method, url, unstored);
  const end = () => void task.cancel();
  // Android itself would wait forever.
  const silence = patience(STALLED, end);
  signal?.addEventListener('abort', end);
  if (signal?.aborted) end();
  let info = { status: 0, headers: {} };
  task.stateChange(state => {
    if (state.taskId === task.taskId) info = state;
  });
  const isWhole = await task
    .progress((received, total) => {
      silence.hear();
      onBytes(received, total);
    })
    .then(
      reply => {
        info = reply.info();
        return true;
      },
      () => false,
    );
  silence.end();
  signal?.removeEventListener('abort', end);
  const found = Object.entries<string>(info.headers).map(([name, value]) => [name.toLowerCase(), value] as const);
  return {
    status: Number(info.status),
    header: (name: string) => new Map(found).get(name) ?? '',
    size: (await fs.exists(piece)) ? Number((await fs.stat(piece)).size) : 0,
    isWhole,
    keep: async (isBehind: boolean) => {
      if (isBehind) await fs.appendFile(whole, piece, 'uri');
      else {
        await remove(whole);
        await fs.mv(piece, whole);
      }
    },
  };
}

/** Downloads a file. Fails when the service refuses or falls silent; an older file then stays as it was. */
export async function download({ url, ...asked }: Download): Promise<void> {
  const { to, signal } = asked;
  await sweepDownloads();
  const part: Path = `${workshop}/${Date.now()}-${Math.random().toString(36).slice(2)}`;
  const copy: Path = `${to}.part`;
  try {
    await fetchWhole(asked, wanted => request(url, part, wanted, signal));
    const around: Path = `/${to.slice(1, to.lastIndexOf('/'))}`;
    if (!(await fs.exists(around))) await fs.mkdir(around);
    await fs.writeFile(`${part}.copy`, copy, 'utf8');
    // Copied, because the cache and the shared folders can lie on different disks. Only a whole copy gets the name.
    await fs.cp(part, copy);
    if (signal?.aborted) throw new Error('Cancelled');
    await remove(to);
    await fs.mv(copy, to);
  } finally {
    for (const left of [copy, part, `${part}.piece`, `${part}.copy`] as const) await remove(left);
  }
}

/** Shows a file in the phone's own viewer. */
export async function openFile(path: Path): Promise<void> {
  if (isIOS) await ios.openDocument(path);
  else await android.actionViewIntent(path, mimeOf(path));
}

/** Puts a file of this phone into a form, which reads it while it is sent. */
export async function appendFile(form: FormData, field: string, file: FormFile): Promise<void> {
  if (!(await exists(pathOf(file.uri)))) throw new Error('There is no such file');
  const part: object = { uri: file.uri, type: typeOf(file.name, file.type) };
  // React Native encodes a file's name as in an address, "a%20b.pdf", but not its field's name. So both go there.
  form.append(`${field}"; filename="${sentName(file.name)}`, part as Blob);
}
