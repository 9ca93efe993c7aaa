/*
 * Does the same work in the browser, in a single conversion that trims and compresses together.
 * The video is fetched whole into a blob, and the result is gathered in memory and handed over as
 * an object URL. Unlike on phones, cancelling stops the work itself.
 */
import { type FileAddress, fileAt, type LibraryAddress } from '@/platform/address';
import { bitrateOf, LONGEST, type Shrinking, WIDTH } from './rules';

export { WIDTH } from './rules';

/** Makes a copy of a video's beginning, small enough to send. The caller has to remove the file. */
export async function shrinkVideo(video: FileAddress | LibraryAddress, wanted: Shrinking): Promise<FileAddress> {
  const { signal, onProgress, width = WIDTH, longest = LONGEST } = wanted;
  // Loaded only when a video is first shrunk.
  const { ALL_FORMATS, BlobSource, BufferTarget, Conversion, Input, Mp4OutputFormat, Output, Quality } = await import(
    'mediabunny'
  );
  const file = await (await fetch(video, { signal })).blob();
  const input = new Input({ source: new BlobSource(file), formats: ALL_FORMATS });
  // The bitrate sets the whole file's size against this whole length; only the trim is held to
  // `longest`.
  const duration = await input.computeDuration();
  const target = new BufferTarget();
  const conversion = await Conversion.init({
    input,
    output: new Output({ format: new Mp4OutputFormat(), target }),
    trim: { start: 0, end: Math.min(duration, longest) },
    video: { width, codec: 'avc', quality: new Quality({ bitrate: bitrateOf(file.size, duration) }) },
    showWarnings: false,
  });
  if (!conversion.isValid) throw new Error('This browser can’t read the video');
  conversion.onProgress = onProgress;
  const stop = () => void conversion.cancel();
  signal.addEventListener('abort', stop);
  // A signal that was aborted during the steps above sends no second event to the new listener.
  if (signal.aborted) stop();
  await conversion.execute().finally(() => signal.removeEventListener('abort', stop));
  return fileAt(URL.createObjectURL(new Blob([target.buffer ?? ''], { type: 'video/mp4' })));
}
