export {
  type AlertButton,
  dismiss,
  drawnAlert as alert,
  drawnSheet as actionSheet,
  drawnToast as toast,
  dropdown,
  type Notice,
  useNotices,
} from './noticeBoard';
