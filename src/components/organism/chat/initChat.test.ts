import { findDirectUser } from '@/chat/search';
import { initChat } from './initChat';

jest.mock('@/chat/search');
let mockIsHere = true;
jest.mock('@/navigation/go', () => ({ pageInFront: () => ({ isInFront: () => mockIsHere }) }));

test.each([true, false])(
  'whom the chat doesn’t know is invited while the user still waits for that: %s',
  async stays => {
    mockIsHere = true;
    jest.mocked(findDirectUser).mockImplementation(async () => {
      mockIsHere = stays;
      return undefined;
    });
    const invite = jest.fn();
    expect(await initChat('62812', { whenUnknown: invite })).toBe(false);
    expect(invite).toHaveBeenCalledTimes(stays ? 1 : 0);
  },
);
