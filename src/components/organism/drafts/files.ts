import { record, text } from '@/api/read';
import type { FormFile } from '@/platform/files';
import { outbox } from '@/platform/outbox';
import { DRAFT_PREFIX } from '@/platform/outbox/draft';

/** A draft's own copy of a file: the user may delete the original. */
export type DraftFile = { kept: string; type: string; name: string };

/** Reads a file's entry in a stored draft. */
export function readDraftFile(value: unknown): DraftFile | undefined {
  const { kept, type, name } = record(value);
  return text(kept) ? { kept: text(kept), type: text(type), name: text(name) } : undefined;
}

const ownerOf = (draft: string) => `${DRAFT_PREFIX}${draft}-`;

export async function takeFile(
  draft: string,
  { uri, type, name }: FormFile,
): Promise<DraftFile & { /** In bytes. */ size: number }> {
  const kept = `${ownerOf(draft)}${Date.now().toString(36)}${Math.random().toString(36).slice(2, 8)}`;
  const size = await outbox.take(uri, kept);
  return { kept, type, name, size };
}

/** Whether the file is still there to be sent. */
export const isKept = async ({ kept }: DraftFile) => (await outbox.names()).includes(kept);

/** The file, as a form sends it. */
export const formFileOf = ({ kept, type, name }: DraftFile): FormFile => ({ uri: outbox.address(kept), type, name });

export const addressToShow = ({ kept }: DraftFile) => outbox.show(kept);

export const dropFile = ({ kept }: DraftFile) => outbox.drop(kept);

/** Deletes the draft's files, except those in `held`. */
export async function dropFilesOf(draft: string, held: readonly DraftFile[] = []) {
  for (const name of await outbox.names())
    if (name.startsWith(ownerOf(draft)) && !held.some(({ kept }) => kept === name)) await outbox.drop(name);
}
