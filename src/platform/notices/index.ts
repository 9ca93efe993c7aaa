import { ActionSheetIOS, Alert } from 'react-native';
import { isIOS } from '@/platform/os';
import { type AlertButton, type AlertOptions, drawnSheet, type SheetOptions } from './noticeBoard';

export { type AlertButton, dismiss, dropdown, type Notice, toast, useNotices } from './noticeBoard';

/** The system's own dialog. Only a cancelable one closes by a tap beside it. */
export const alert = (title: string, message?: string, buttons?: AlertButton[], options?: AlertOptions) =>
  Alert.alert(title, message, buttons, options);

const systemSheet = ({ title, options, cancel }: SheetOptions) =>
  new Promise<number | undefined>(choose => {
    ActionSheetIOS.showActionSheetWithOptions(
      { title, options: [...options, cancel], cancelButtonIndex: options.length },
      index => choose(index === options.length ? undefined : index),
    );
  });

/** Answers the number of the chosen option, or nothing. Android has no sheet of its own. */
export const actionSheet = (sheet: SheetOptions) => (isIOS ? systemSheet(sheet) : drawnSheet(sheet));
