/*
 * Makes the copy in two steps on the phone: the package cuts the film to length, then compresses
 * the cut. A library video first gets a file address, and the cut's size and seconds set the
 * bitrate. Cancelling ends only the caller's waiting.
 */
import { type FileAddress, isInLibrary, type LibraryAddress, pathOf } from '@/platform/address';
import { fs } from '@/platform/files/onDisk';
import { fileOf } from '@/platform/photoLibrary/fileOf';
import { bitrateOf, LONGEST, type Shrinking, WIDTH } from './rules';
import { beginningOf, lengthOf, smallerOf } from './trimmer';

export { WIDTH } from './rules';

const drop = (film: FileAddress) => void fs.unlink(pathOf(film)).catch(() => undefined);

type Wanted = Omit<Shrinking, 'signal'>;

async function shrunk(video: FileAddress | LibraryAddress, { width = WIDTH, longest = LONGEST, onProgress }: Wanted) {
  const film = isInLibrary(video) ? await fileOf(video) : video;
  const length = await lengthOf(film);
  // An unknown length counts as `longest`. With 30, a length of 12 stays 12, and both 95 and
  // -0.001 give 30.
  const seconds = length > 0 ? Math.min(length, longest) : longest;
  const isWhole = longest === Number.POSITIVE_INFINITY;
  const beginning = isWhole ? film : await beginningOf(film, seconds);
  onProgress(0.3);
  try {
    // Measured after the cut: 45,000,000 bytes in 30 seconds are 12,000,000 bits a second, so the
    // copy gets 4,000,000.
    const { size } = await fs.stat(pathOf(beginning));
    const small = await smallerOf(beginning, { width, bitrate: bitrateOf(size, seconds) });
    onProgress(1);
    return small;
  } finally {
    // With an endless `longest` this is the source film itself, which must stay.
    if (!isWhole) drop(beginning);
  }
}

/** Makes a copy of a video's beginning, small enough to send. The caller has to remove the file. */
export function shrinkVideo(
  video: FileAddress | LibraryAddress,
  { signal, onProgress, ...wanted }: Shrinking,
): Promise<FileAddress> {
  return new Promise((resolve, reject) => {
    // The package can't be stopped, so its result is ignored.
    signal.addEventListener('abort', () => reject(new Error('Cancelled')));
    const tell = (part: number) => {
      if (!signal.aborted) onProgress(part);
    };
    // After a cancel nobody else learns the copy's address, so it is removed here.
    shrunk(video, { ...wanted, onProgress: tell }).then(
      small => (signal.aborted ? drop(small) : resolve(small)),
      reject,
    );
  });
}
