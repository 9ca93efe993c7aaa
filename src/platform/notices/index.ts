import { Alert, ToastAndroid } from 'react-native';
import { isDialogOpen } from '@/platform/dialog';
import { isIOS } from '@/platform/os';
import { dismiss, drawnAlert, drawnToast, isQuestion, post } from './noticeBoard';

export {
  type AlertButton,
  actionSheet,
  dismiss,
  dropdown,
  endQuestions,
  findPageInFront,
  isDialog,
  type Notice,
  saying,
  useNotices,
} from './noticeBoard';

/**
 * The system's own dialogs can't be taken down when another page comes: they only tell. Android's, besides, takes the
 * place of the one that is open.
 */
export const alert: typeof drawnAlert = (title, message, buttons, options) => {
  if (!isIOS || isQuestion(buttons) || options?.page) return drawnAlert(title, message, buttons, options);
  const [button = { text: 'OK' }] = buttons ?? [];
  const id = post({ kind: 'native' });
  const read = () => {
    dismiss(id);
    button.onPress?.();
  };
  Alert.alert(title, message, [{ ...button, onPress: read }], options);
};

/** On Android nothing of ours can be drawn over a dialog, and the system's own toast has room for two lines only. */
export const toast: typeof drawnToast = (text, length = 'short') => {
  if (isIOS || !isDialogOpen()) return drawnToast(text, length);
  ToastAndroid.show(text, length === 'short' ? ToastAndroid.SHORT : ToastAndroid.LONG);
  return 0;
};
