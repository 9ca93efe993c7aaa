/*
 * Checks that saving symptoms reports the answer of the sending itself, with signing and sending
 * replaced by mocks.
 */
import { sendAgain, sendSigned } from '@/tracing/sendSigned';
import { blankRecord, saveSymptoms } from './healthRecord';

jest.mock('@/platform/notices');
jest.mock('@/tracing/sendSigned', () => ({
  signFor: async (_name: string, said: object) => ({ address: 'a', data: JSON.stringify(said) }),
  sendAgain: jest.fn(),
  sendSigned: jest.fn(),
}));

test('a corrected day that the service refuses is refused, though the record has the same symptoms', async () => {
  const report = { ...blankRecord, symptoms: ['Dry cough'] };
  jest.mocked(sendAgain).mockResolvedValue({ is: 'refused', text: '', reply: {} });
  // Reading the record would show the same symptoms, so a save that trusted it would wrongly count
  // as done.
  jest.mocked(sendSigned).mockResolvedValue({ is: 'done', reply: { report } });
  expect(await saveSymptoms(report.symptoms, 'Fri Jan 01 2027')).toMatchObject({ is: 'refused' });
});
