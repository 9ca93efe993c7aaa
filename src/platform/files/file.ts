import type { FileAddress, Path } from '@/platform/address';

export type Download = {
  url: string;
  method?: 'GET' | 'POST';
  headers?: Record<string, string>;
  /** The file's path afterwards. Until the file is whole, nothing lies there. */
  to: Path;
  /** From 0 to 1, where the service tells the size. */
  onProgress?: (part: number) => void;
  /** Cancels the download and leaves nothing of it. */
  signal?: AbortSignal;
};

/** A file that goes to a service: its address on this phone, its MIME type, and the name it is sent under. */
export type FormFile = { uri: FileAddress; type: string; name: string };

/** In milliseconds: a download ends when no bytes came for this long. */
export const STALLED = 60_000;

const types: Record<string, string> = {
  pdf: 'application/pdf',
  jpg: 'image/jpeg',
  jpeg: 'image/jpeg',
  png: 'image/png',
  gif: 'image/gif',
  webp: 'image/webp',
  heic: 'image/heic',
  mp3: 'audio/mpeg',
  m4a: 'audio/mp4',
  wav: 'audio/wav',
  mp4: 'video/mp4',
  mov: 'video/quicktime',
  '3gp': 'video/3gpp',
  txt: 'text/plain',
  html: 'text/html',
  htm: 'text/html',
  json: 'application/json',
  csv: 'text/csv',
  rtf: 'application/rtf',
  zip: 'application/zip',
  doc: 'application/msword',
  docx: 'application/vnd.openxmlformats-officedocument.wordprocessingml.document',
  xls: 'application/vnd.ms-excel',
  xlsx: 'application/vnd.openxmlformats-officedocument.spreadsheetml.sheet',
  ppt: 'application/vnd.ms-powerpoint',
  pptx: 'application/vnd.openxmlformats-officedocument.presentationml.presentation',
};

/** The MIME type of a file, by the ending of its name. */
export const mimeOf = (path: string): string =>
  types[path.slice(path.lastIndexOf('.') + 1).toLowerCase()] ?? 'application/octet-stream';

/** The name under which a file is sent. Quotes and breaks would end it early; services drop what is before a slash. */
export const sentName = (name: string): string => name.replace(/["\\/\p{Cc}]/gu, '_');

/** The MIME type of a picked file. Pickers don't always know it, and Android sends no file without one. */
export const typeOf = (name: string, type = ''): string =>
  /^(?!application\/octet-stream)[\w.+-]+\/[\w.+-]+/.test(type) ? type : mimeOf(name);

/** The name without signs that could lead out of its folder. */
export const safeName = (name: string): string => name.replace(/[/\\:*?"<>|\p{Cc}]/gu, '_').replace(/^\.+/, '_');

/** A path that is still free: a number is added to a name that is taken. */
export async function freePlace(path: Path, isTaken: (path: Path) => Promise<boolean>): Promise<Path> {
  const name = path.lastIndexOf('/') + 1;
  const dot = path.indexOf('.', name + 1) < 0 ? path.length : path.lastIndexOf('.');
  let place = path;
  for (let number = 1; await isTaken(place); number += 1) {
    place = `/${path.slice(1, dot)} (${number})${path.slice(dot)}`;
  }
  return place;
}
