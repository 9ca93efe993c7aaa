import { Share } from 'react-native';
import { isIOS } from '@/platform/os';

export type Shared = { message: string; url?: string; title?: string };

/**
 * Opens the phone's share sheet and answers whether the user shared. Android doesn't tell, so there it counts as shared;
 * it has no place of its own for the address either.
 */
export function share({ message, url, title }: Shared): Promise<boolean> {
  const text = url && !isIOS ? `${message} ${url}`.trim() : message;
  return Share.share({ message: text, url, title }, { dialogTitle: title }).then(
    ({ action }) => action !== Share.dismissedAction,
    () => false,
  );
}
