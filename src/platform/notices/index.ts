import { ToastAndroid } from 'react-native';
import { isDialogOpen } from '@/platform/dialog';
import { isIOS } from '@/platform/os';
import { drawnToast, findCover } from './noticeBoard';

// We draw dialogs ourselves: the system's own can't be taken down when another page or another user comes.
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

// On Android nothing of ours can be drawn over a dialog.
findCover(() => !isIOS && isDialogOpen());

/** The system's own toast has room for two lines only: what has to be read waits until the dialog is gone. */
export const toast: typeof drawnToast = (text, length = 'short', ended) => {
  if (isIOS || ended || !isDialogOpen()) return drawnToast(text, length, ended);
  ToastAndroid.show(text, length === 'short' ? ToastAndroid.SHORT : ToastAndroid.LONG);
  return 0;
};
