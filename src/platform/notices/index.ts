import { ToastAndroid } from 'react-native';
import { isDialogOpen } from '@/platform/dialog';
import { isIOS } from '@/platform/os';
import { drawnToast, findCover } from './noticeBoard';

// The app draws its own dialogs: the system's can't be taken down when another page or another user comes.
export {
  type AlertButton,
  actionSheet,
  dismiss,
  drawnAlert as alert,
  endNotices,
  endQuestions,
  findPageInFront,
  isDialog,
  type Notice,
  pageSeen,
  saying,
  useNotices,
  warn,
} from './noticeBoard';

// On Android the app can draw nothing over a dialog.
findCover(() => !isIOS && isDialogOpen());

/**
 * A toast. Over an open dialog, Android can only show the system's own, with two lines. So a text that must be read
 * waits until the dialog is gone.
 */
export const toast: typeof drawnToast = (text, length = 'short', ended) => {
  if (isIOS || ended || !isDialogOpen()) return drawnToast(text, length, ended);
  ToastAndroid.show(text, length === 'short' ? ToastAndroid.SHORT : ToastAndroid.LONG);
  return 0;
};
