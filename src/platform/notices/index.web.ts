import { type AlertButton, type AlertOptions, drawnSheet, post } from './noticeBoard';

export { type AlertButton, dismiss, dropdown, type Notice, toast, useNotices } from './noticeBoard';

export const alert = (title: string, message?: string, buttons?: AlertButton[], options?: AlertOptions) =>
  void post({
    kind: 'alert',
    title,
    message,
    buttons: buttons?.length ? buttons : [{ text: 'OK' }],
    cancelable: options?.cancelable ?? false,
  });

export const actionSheet = drawnSheet;
