import { edition } from '@/config/edition';
import type { Path } from '@/platform/address';
import { canRead, download, editionFolder, exists, freePlace, safeName } from '@/platform/files';
import { askPermission, type Reason } from '@/platform/permissions';

type Wish = {
  /** The file's name with its ending. Any name is safe: the file always lies in the edition's folder. */
  name: string;
  url: string;
  reason: Reason;
  /** Called when the file has to be fetched first. */
  onFetch?: () => void;
};

type Obtained =
  | { is: 'there'; path: Path }
  /** The user hasn't allowed the app to write files. */
  | { is: 'refused' }
  /** The service didn't send the file. */
  | { is: 'missing' }
  /** No request could be made. */
  | { is: 'failed' };

/**
 * The path of a file in the edition's folder, whether the file exists yet or not. After the app was installed again,
 * Android may deny it the files from before; then the file gets a free name beside them.
 */
export const editionPath = (name: string): Promise<Path> =>
  freePlace(
    `${editionFolder(edition().variant)}/${safeName(name)}`,
    async path => (await exists(path)) && !(await canRead(path)),
  );

/** A file of the edition's folder, if it was fetched. */
export async function editionFile(name: string): Promise<Path | undefined> {
  const path = await editionPath(name);
  return (await exists(path)) ? path : undefined;
}

/** A file of the edition's folder, fetched only once. */
export async function obtain({ name, url, reason, onFetch }: Wish): Promise<Obtained> {
  try {
    if ((await askPermission('storage', reason)) !== 'granted') return { is: 'refused' };
    const path = await editionPath(name);
    if (await exists(path)) return { is: 'there', path };
    onFetch?.();
    return await download({ url, method: 'POST', to: path }).then(
      () => ({ is: 'there', path }),
      () => ({ is: 'missing' }),
    );
  } catch {
    return { is: 'failed' };
  }
}
