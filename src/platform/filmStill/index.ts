import { fileAddressOf, type Path, pathOf } from '@/platform/address';
import { safeName } from '@/platform/files';
import { folder, fs } from '@/platform/files/onDisk';
import { firstFrameOf } from '@/platform/videoFiles/trimmer';
import { SIZE } from './size';

const stills: Path = `${folder('CacheDir')}/stills`;

let before: Promise<unknown> = Promise.resolve();

async function make(film: string): Promise<string> {
  const path: Path = `${stills}/${safeName(film).slice(-100)}.jpg`;
  if (!(await fs.exists(path))) {
    if (!(await fs.exists(stills))) await fs.mkdir(stills);
    await fs.mv(pathOf(await firstFrameOf(film, SIZE)), path);
  }
  return fileAddressOf(path);
}

/** A picture of a film's beginning, by its address on the phone or on the web. It is made once and kept. */
export function filmStill(film: string): Promise<string> {
  // One at a time: the package names its pictures by the second, so two would get the same name.
  const still = before.then(() => make(film));
  before = still.catch(() => undefined);
  return still;
}

export const forgetStills = (): Promise<void> => fs.unlink(stills).catch(() => undefined);
