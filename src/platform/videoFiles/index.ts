import ReactNativeBlobUtil from 'react-native-blob-util';
import { compress, isValidFile, trim } from 'react-native-video-trim';
import { fileOf } from '@/platform/photoLibrary';
import { bitrateOf, LONGEST, type Shrinking, WIDTH } from './rules';

export { WIDTH } from './rules';

const { fs } = ReactNativeBlobUtil;

/** The beginning of a video of the library, small enough to send; a file of the app's own, which it has to remove. */
export async function shrinkVideo(uri: string, { signal, onProgress }: Shrinking): Promise<string> {
  // The package can't be stopped, nor does it tell how far it is.
  const stopped = new Promise<never>((_, reject) => {
    signal.addEventListener('abort', () => reject(new Error('Cancelled')));
  });
  const shrink = async () => {
    const file = await fileOf(uri);
    const { duration } = await isValidFile(file);
    const seconds = duration > 0 ? Math.min(duration / 1000, LONGEST) : LONGEST;
    const { outputPath: beginning } = await trim(file, { startTime: 0, endTime: seconds * 1000 });
    onProgress(0.3);
    const { size } = await fs.stat(beginning);
    const { outputPath } = await compress(beginning, { width: WIDTH, bitrate: bitrateOf(size, seconds) });
    void fs.unlink(beginning);
    onProgress(1);
    return `file://${outputPath}`;
  };
  return Promise.race([shrink(), stopped]);
}
