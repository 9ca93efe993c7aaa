// Apart from the other notices: who only posts one may run where no pages are.

import { NavigationRouteContext } from '@react-navigation/native';
import { useContext } from 'react';
import { isDialog, type Notice, useHasNotice } from './noticeBoard';

/** Whether something of this page waits to be read or answered: until then nothing goes on there. */
export function useIsTold(): boolean {
  const own = useContext(NavigationRouteContext)?.key;
  const isHere = (notice: Notice) => !('page' in notice) || notice.page === undefined || notice.page === own;
  return useHasNotice(notice => isDialog(notice) && isHere(notice));
}
