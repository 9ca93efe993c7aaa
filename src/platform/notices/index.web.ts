export {
  type AlertButton,
  actionSheet,
  dismiss,
  drawnAlert as alert,
  drawnToast as toast,
  dropdown,
  endQuestions,
  findPageInFront,
  type Notice,
  useNotices,
} from './noticeBoard';
