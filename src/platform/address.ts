/**
 * The address of a file. Packages take one of these kinds and fail on the others, often on one system only. So
 * functions say which kind they take, and the compiler finds a wrong one.
 */

/** The path on the phone's disk. */
export type Path = `/${string}`;

/** The path as an address, with some signs encoded: "/a b" is "file:///a%20b". Browsers have addresses of their own. */
export type FileAddress = `file:///${string}` | `blob:${string}`;

/**
 * The photo library's own name for a photo or film, whose file is fetched with `fileOf`. The last kind is the simulated
 * phone's.
 */
export type LibraryAddress = `ph://${string}` | `content://${string}` | `/service/files/${string}`;

export const fileAddressOf = (path: Path): FileAddress =>
  `file:///${path.slice(1).split('/').map(encodeURIComponent).join('/')}`;

export const pathOf = (address: FileAddress): Path => `/${decodeURIComponent(address.replace(/^file:\/+/, ''))}`;

/** The address of a file from a package, which may hand out an address on iPhones and a path on Android. */
export function fileAt(found: string): FileAddress {
  const [, scheme, place = ''] = /^(file:(?:\/\/)?|blob:)?(.+)/s.exec(found) ?? [];
  if (scheme === 'blob:') return `blob:${place}`;
  if (!place.startsWith('/')) throw new Error(`This is no file: ${found}`);
  return scheme ? `file:///${place.slice(1)}` : fileAddressOf(`/${place.slice(1)}`);
}

export const isInLibrary = (address: string): address is LibraryAddress => /^(ph|content):/.test(address);
