import { sendAgain, sendSigned } from '@/tracing/sendSigned';
import { blankRecord, saveStatus } from './healthRecord';

jest.mock('@/platform/notices');
jest.mock('@/tracing/sendSigned', () => ({
  signFor: async (_name: string, said: object) => ({ address: 'a', data: JSON.stringify(said) }),
  sendAgain: jest.fn(),
  sendSigned: jest.fn(),
}));

const status = { ...blankRecord, zipCode: '40115', medicalConditons: ['Liver disease'] };

it.each([
  ['what stands already', status, 'done'],
  ['what isn’t there', { ...status, zipCode: '' }, 'refused'],
])('takes a no to %s for what it is', async (_what, report, is) => {
  jest.mocked(sendAgain).mockResolvedValue({ is: 'refused', text: '', reply: {} });
  jest.mocked(sendSigned).mockResolvedValue({ is: 'done', reply: { report } });
  expect(await saveStatus(status)).toMatchObject({ is });
});
