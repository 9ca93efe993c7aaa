import { compress, getFrameAt, isValidFile, trim } from 'react-native-video-trim';
import { type FileAddress, fileAt, pathOf } from '@/platform/address';
import { isIOS } from '@/platform/os';

/** A film's address on iPhones, and its path on Android: the package wants them so. */
const own = (film: FileAddress): string => (isIOS ? film : pathOf(film));

const made = async (work: Promise<{ outputPath: string }>): Promise<FileAddress> => fileAt((await work).outputPath);

/** The length in seconds; below zero if it isn't known. */
export const lengthOf = async (film: FileAddress): Promise<number> => (await isValidFile(own(film))).duration / 1000;

export const beginningOf = (film: FileAddress, seconds: number): Promise<FileAddress> =>
  made(trim(own(film), { startTime: 0, endTime: seconds * 1000 }));

export const smallerOf = (film: FileAddress, wish: { width: number; bitrate: number }): Promise<FileAddress> =>
  made(compress(own(film), wish));

/** A picture of a film's first moment; the film can also be on the web. */
export const firstFrameOf = (film: string, maxWidth: number): Promise<FileAddress> =>
  made(getFrameAt(film, { time: 100, format: 'jpeg', quality: 80, maxWidth }));
