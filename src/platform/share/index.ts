import { Share } from 'react-native';
import { isIOS } from '@/platform/os';

export type Shared = { message: string; url?: string; title?: string };

/**
 * Opens the phone's share sheet; false if the user closed it. Android doesn't report that, so there it always counts as
 * shared. It has no field for the address either, so that goes into the text.
 */
export function share({ message, url, title }: Shared): Promise<boolean> {
  const text = url && !isIOS ? `${message} ${url}`.trim() : message;
  return Share.share({ message: text, url, title }, { dialogTitle: title }).then(
    ({ action }) => action !== Share.dismissedAction,
    () => false,
  );
}
