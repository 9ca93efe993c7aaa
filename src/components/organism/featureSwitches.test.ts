/*
 * Gives `askRegistrations` a failure, a good answer and a refusal in turn. Their order matters,
 * because the module keeps its last good answer between calls.
 */
import { call } from '@/api/call';
import { edition } from '@/config/edition';
import { askRegistrations } from './featureSwitches';

jest.mock('@/api/call');

test('a failed answer leaves the registrations that were open; a map that is missing opens none', async () => {
  const { variant } = edition();
  const answers = [
    new Error('No line'),
    {
      success: true,
      keys: { ActivateBasicMerchantButton: { [variant]: true }, ActivateMerchantButton: { other: true } },
    },
    { success: false },
  ];
  jest.mocked(call).mockImplementation(async () => {
    const answer = answers.shift();
    if (answer instanceof Error) throw answer;
    return answer;
  });
  expect(await askRegistrations()).toBeUndefined();
  // `proSeller` has no map and the one for `merchant` lists only `other`, so both are closed.
  const open = { basic: true, proSeller: false, merchant: false };
  expect(await askRegistrations()).toEqual(open);
  expect(await askRegistrations()).toEqual(open);
});
