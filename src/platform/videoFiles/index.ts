import ReactNativeBlobUtil from 'react-native-blob-util';
import { compress, isValidFile, trim } from 'react-native-video-trim';
import { fileOf } from '@/platform/photoLibrary';
import { bitrateOf, LONGEST, type Shrinking, WIDTH } from './rules';

export { WIDTH } from './rules';

const { fs } = ReactNativeBlobUtil;

/** The package wants paths, and hands out either. */
const pathOf = (uri: string) => decodeURIComponent(uri.replace('file://', ''));
const drop = (path: string) => void fs.unlink(path).catch(() => undefined);

type Wanted = Omit<Shrinking, 'signal'>;

async function shrunk(uri: string, { width = WIDTH, longest = LONGEST, onProgress }: Wanted): Promise<string> {
  const file = pathOf(await fileOf(uri));
  const { duration } = await isValidFile(file);
  const seconds = duration > 0 ? Math.min(duration / 1000, longest) : longest;
  const isWhole = longest === Number.POSITIVE_INFINITY;
  const beginning = isWhole ? file : pathOf((await trim(file, { startTime: 0, endTime: seconds * 1000 })).outputPath);
  onProgress(0.3);
  try {
    const { size } = await fs.stat(beginning);
    const small = await compress(beginning, { width, bitrate: bitrateOf(size, seconds) });
    onProgress(1);
    return pathOf(small.outputPath);
  } finally {
    if (!isWhole) drop(beginning);
  }
}

/** The beginning of a video of the library, small enough to send; a file of the app's own, which it has to remove. */
export function shrinkVideo(uri: string, { signal, onProgress, ...wanted }: Shrinking): Promise<string> {
  return new Promise((resolve, reject) => {
    // The package can't be stopped, so nobody waits for it any more.
    signal.addEventListener('abort', () => reject(new Error('Cancelled')));
    const tell = (part: number) => {
      if (!signal.aborted) onProgress(part);
    };
    shrunk(uri, { ...wanted, onProgress: tell }).then(
      path => (signal.aborted ? drop(path) : resolve(`file://${path}`)),
      reject,
    );
  });
}
