import ReactNativeBlobUtil from 'react-native-blob-util';
import { getFrameAt } from 'react-native-video-trim';
import { safeName } from '@/platform/files';
import { SIZE } from './size';

const { fs } = ReactNativeBlobUtil;

const folder = `${fs.dirs.CacheDir}/stills`;

let before: Promise<unknown> = Promise.resolve();

async function make(film: string): Promise<string> {
  const path = `${folder}/${safeName(film).slice(-100)}.jpg`;
  if (!(await fs.exists(path))) {
    if (!(await fs.exists(folder))) await fs.mkdir(folder);
    const { outputPath } = await getFrameAt(film, { time: 100, format: 'jpeg', quality: 80, maxWidth: SIZE });
    await fs.mv(outputPath, path);
  }
  return `file://${path}`;
}

/** A picture of a film's beginning, which is made once and kept. */
export function filmStill(film: string): Promise<string> {
  // The package names its pictures by the second, so the next one waits.
  const still = before.then(() => make(film));
  before = still.catch(() => undefined);
  return still;
}

export const forgetStills = (): Promise<void> => fs.unlink(folder).catch(() => undefined);
