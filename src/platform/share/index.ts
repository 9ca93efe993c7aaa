import { Share } from 'react-native';
import { isIOS } from '@/platform/os';

export type Shared = { message: string; url?: string; title?: string };

/** Opens the phone's share sheet; closing it is no failure. Android has no place of its own for the address. */
export async function share({ message, url, title }: Shared): Promise<void> {
  const text = url && !isIOS ? `${message} ${url}`.trim() : message;
  await Share.share({ message: text, url, title }, { dialogTitle: title });
}
