export {
  type AlertButton,
  actionSheet,
  dismiss,
  drawnAlert as alert,
  drawnToast as toast,
  endQuestions,
  findPageInFront,
  isDialog,
  type Notice,
  saying,
  useNotices,
  warn,
} from './noticeBoard';
