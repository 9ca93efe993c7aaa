import { useAppSelector } from '@/store/store';

/** Whether a person's app is open somewhere. */
export const usePresence = (userName?: string): boolean =>
  useAppSelector(({ activeUsers }) =>
    Object.values(activeUsers).some(({ username, status }) => username === userName && status === 'online'),
  );
