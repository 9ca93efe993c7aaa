import { ActionSheetIOS, Alert, ToastAndroid } from 'react-native';
import { isDialogOpen } from '@/platform/dialog';
import { isIOS } from '@/platform/os';
import {
  type AlertButton,
  type AlertOptions,
  drawnAlert,
  drawnSheet,
  drawnToast,
  type SheetOptions,
} from './noticeBoard';

export { type AlertButton, dismiss, dropdown, type Notice, useNotices } from './noticeBoard';

const systemAlert = (title: string, message?: string, buttons?: AlertButton[], options?: AlertOptions) =>
  Alert.alert(title, message, buttons, options);

/** Android's own takes the place of the one that is open, whose question then stays without an answer. */
export const alert = isIOS ? systemAlert : drawnAlert;

const systemSheet = ({ title, options, cancel }: SheetOptions) =>
  new Promise<number | undefined>(choose => {
    ActionSheetIOS.showActionSheetWithOptions(
      { title, options: [...options, cancel], cancelButtonIndex: options.length },
      index => choose(index === options.length ? undefined : index),
    );
  });

/** Answers the number of the chosen option, or nothing. Android has no sheet of its own. */
export const actionSheet = isIOS ? systemSheet : drawnSheet;

/** On Android nothing of ours can be drawn over a dialog, and the system's own toast has room for two lines only. */
export function toast(text: string, length: 'short' | 'long' = 'short') {
  if (isIOS || !isDialogOpen()) drawnToast(text, length);
  else ToastAndroid.show(text, length === 'short' ? ToastAndroid.SHORT : ToastAndroid.LONG);
}
