import { useAppSelector } from '@/store/store';

/**
 * Whether the user's rooms have come. They are never "present" for a user without any: there the login tells, which reads
 * the list before it ends.
 */
export const useRoomsRead = (): boolean =>
  useAppSelector(({ rooms: { roomPresent }, auth }) => roomPresent || auth.isLoggedInSdk);
