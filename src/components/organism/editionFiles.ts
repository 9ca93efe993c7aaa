import { edition } from '@/config/edition';
import { download, editionFolder, exists, safeName } from '@/platform/files';
import { ask, type Reason } from '@/platform/permissions';

type Wish = {
  /** With its ending; whatever it holds, the file lies in the edition's folder. */
  name: string;
  url: string;
  reason: Reason;
  /** Called when the file has to be fetched first. */
  onFetch?: () => void;
};

export type Obtained =
  | { is: 'there'; path: string }
  /** The user doesn't let the app write files. */
  | { is: 'refused' }
  /** The service didn't hand it over. */
  | { is: 'missing' }
  /** It didn't even come to a request. */
  | { is: 'failed' };

export const editionFile = (name: string): string => `${editionFolder(edition().variant)}/${safeName(name)}`;

/** A file of the edition's folder, fetched only once. */
export async function obtain({ name, url, reason, onFetch }: Wish): Promise<Obtained> {
  try {
    if ((await ask('storage', reason)) !== 'granted') return { is: 'refused' };
    const path = editionFile(name);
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
