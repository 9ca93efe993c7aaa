import { getDocumentAsync } from 'expo-document-picker';
import { type FileAddress, fileAt } from '@/platform/address';
import { typeOf } from '@/platform/files';

/** A file that the user chose: a copy in the app's cache, which the system may clear. */
export type PickedFile = { uri: FileAddress; type: string; name: string };

/** Lets the user choose a file, of these kinds if any are named; undefined when they chose none. */
export async function pickDocument(type?: string[]): Promise<PickedFile | undefined> {
  const { assets } = await getDocumentAsync({ type, base64: false });
  const chosen = assets?.[0];
  return chosen && { uri: fileAt(chosen.uri), type: typeOf(chosen.name, chosen.mimeType), name: chosen.name };
}
