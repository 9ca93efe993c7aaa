import { Alert, ToastAndroid } from 'react-native';
import { isDialogOpen } from '@/platform/dialog';
import { isIOS } from '@/platform/os';
import { buttonsOf, dismiss, drawnAlert, drawnToast, findCover, isQuestion, post } from './noticeBoard';

export {
  type AlertButton,
  actionSheet,
  dismiss,
  endQuestions,
  findPageInFront,
  isDialog,
  type Notice,
  pageSeen,
  saying,
  useNotices,
  warn,
} from './noticeBoard';

/**
 * The system's own dialogs can't be taken down when another page comes: they only tell. Android's, besides, takes the
 * place of the one that is open.
 */
export const alert: typeof drawnAlert = (title, message, given, options) => {
  const buttons = buttonsOf(given);
  const [button] = buttons;
  if (!isIOS || !button || isQuestion(buttons) || options?.page) return drawnAlert(title, message, given, options);
  const id = post({ kind: 'native' });
  return new Promise(read => {
    const onPress = () => {
      dismiss(id);
      button.onPress?.();
      read();
    };
    Alert.alert(title, message, [{ ...button, onPress }], options);
  });
};

// On Android nothing of ours can be drawn over a dialog.
findCover(() => !isIOS && isDialogOpen());

/** The system's own toast has room for two lines only: what has to be read waits until the dialog is gone. */
export const toast: typeof drawnToast = (text, length = 'short', ended) => {
  if (isIOS || ended || !isDialogOpen()) return drawnToast(text, length, ended);
  ToastAndroid.show(text, length === 'short' ? ToastAndroid.SHORT : ToastAndroid.LONG);
  return 0;
};
