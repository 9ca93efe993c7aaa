// A file of its own: code that only posts notices may run where there are no pages.

import { NavigationRouteContext } from '@react-navigation/native';
import { useContext } from 'react';
import { isDialog, type Notice, useHasNotice } from './noticeBoard';

/** Whether a notice of this page waits to be read or answered: until then nothing else opens there. */
export function useIsTold(): boolean {
  const own = useContext(NavigationRouteContext)?.key;
  const isHere = (notice: Notice) => !('page' in notice) || notice.page === undefined || notice.page === own;
  return useHasNotice(notice => isDialog(notice) && isHere(notice));
}
