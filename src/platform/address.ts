/**
 * Where a file lies. A package takes one of these kinds and fails on the others, often on one system only. So functions
 * say which they take, and the compiler finds an address that went astray.
 */

/** As the phone's disk knows it. */
export type Path = `/${string}`;

/** The same as an address, where some signs are written otherwise: "/a b" is "file:///a%20b". A browser has its own. */
export type FileAddress = `file:///${string}` | `blob:${string}`;

/** What the photo library calls a photo or film, which has a file only when one asks for it. The last one is simulated. */
export type LibraryAddress = `ph://${string}` | `content://${string}` | `/service/files/${string}`;

export const fileAddressOf = (path: Path): FileAddress =>
  `file:///${path.slice(1).split('/').map(encodeURIComponent).join('/')}`;

export const pathOf = (address: FileAddress): Path => `/${decodeURIComponent(address.replace(/^file:\/+/, ''))}`;

/** A file that a package hands out: its half for iPhones may do so by address, and that for Android by path. */
export function fileAt(found: string): FileAddress {
  const [, scheme, place = ''] = /^(file:(?:\/\/)?|blob:)?(.+)/s.exec(found) ?? [];
  if (scheme === 'blob:') return `blob:${place}`;
  if (!place.startsWith('/')) throw new Error(`This is no file: ${found}`);
  return scheme ? `file:///${place.slice(1)}` : fileAddressOf(`/${place.slice(1)}`);
}

export const isInLibrary = (address: string): address is LibraryAddress => /^(ph|content):/.test(address);
