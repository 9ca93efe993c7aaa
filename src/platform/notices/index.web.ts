export {
  type AlertButton,
  actionSheet,
  dismiss,
  drawnAlert as alert,
  drawnToast as toast,
  dropdown,
  endQuestions,
  findPageInFront,
  isDialog,
  type Notice,
  saying,
  useNotices,
} from './noticeBoard';
