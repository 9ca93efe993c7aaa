import { useAppSelector } from '@/store/store';

/**
 * Whether the user's rooms have come. For a user without rooms `roomPresent` stays false; there the finished login
 * tells it, since the login reads the list.
 */
export const useRoomsRead = (): boolean =>
  useAppSelector(({ rooms: { roomPresent }, auth }) => roomPresent || auth.isLoggedInSdk);
