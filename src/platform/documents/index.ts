import { getDocumentAsync } from 'expo-document-picker';
import { type FileAddress, fileAt } from '@/platform/address';
import { typeOf } from '@/platform/files';

/** A file that the user chose. The app's own copy lies where the system may clear it away. */
export type PickedFile = { uri: FileAddress; type: string; name: string };

/** A file from the user, of these kinds if they are named; nothing when they chose none. */
export async function pickDocument(type?: string[]): Promise<PickedFile | undefined> {
  const { assets } = await getDocumentAsync({ type, base64: false });
  const chosen = assets?.[0];
  return chosen && { uri: fileAt(chosen.uri), type: typeOf(chosen.name, chosen.mimeType), name: chosen.name };
}
