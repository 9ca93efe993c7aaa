import type { Outcome } from '@/api/call';
import { once } from '@/api/once/once';
import { isSame } from '@/api/once/same';
import { useArrivedLate } from '@/api/once/useArrivedLate';
import { at, list, text } from '@/api/read';
import type { Form } from '@/components/organism/forms/Form';
import { useReply } from '@/components/organism/loading/useReply';
import { edition } from '@/config/edition';
import { emitter } from '@/platform/emitter';
import { useNews } from '@/platform/useNews';
import { store, useAppSelector } from '@/store/store';
import { sendSigned } from '@/tracing/sendSigned';
import { wordOf } from '@/translations/words';
import { isFiledAs, isFromElsewhere, marksOf, reportData, type TestedPerson, type TestReport } from './testReport';
import { words } from './words';

const addressOf = (key: unknown) => text(at(key, 'address'));

/** Reports belong to the phone's tracing key: without one there can be none. */
export const useTracingAddress = () => useAppSelector(({ sentrova }) => addressOf(sentrova.key));

/** The reports that were filed with this phone's key. Throws if they can't be read. */
async function askFiled(signal?: AbortSignal): Promise<unknown[]> {
  const address = addressOf(store.getState().sentrova.key);
  if (!address) return [];
  const outcome = await sendSigned('testResults', { address }, { signal });
  if (outcome.is !== 'done') throw new Error('The results can’t be read');
  return list(at(outcome.reply, 'report'));
}

const mayHaveFiled = emitter();

/** The user's own results. They load again whenever a report may have been added. */
export function useFiledTests() {
  const tests = useReply(askFiled, useTracingAddress());
  useNews(mayHaveFiled, () => tests.reload());
  return tests;
}

type Filed = ReturnType<typeof marksOf>;

/** The whole reports, kept only while their page sends them. */
const whole = new WeakMap<Filed, () => Promise<Outcome>>();

/** Equal reports have equal signatures, so the service files a copy only once. */
export const sendReport = once<Filed, { id: string; filed: unknown }>({
  name: 'testReport',
  what: () => wordOf(words, 'own'),
  subject: () => addressOf(store.getState().sentrova.key),
  repeat: 'marked',
  send: async report => whole.get(report)?.() ?? { is: 'unclear' },
  look: async report =>
    (await askFiled()).filter(filed => isFiledAs(filed, report)).map(filed => ({ filed, id: JSON.stringify(report) })),
  says: ({ filed }, report) => isFiledAs(filed, report),
  arrived: () => mayHaveFiled.send(),
});

const dataOf = (report: TestReport, person: TestedPerson) =>
  reportData(report, person, { bluetoothId: store.getState().sentrova.uuidv4, appName: edition().variant });

/** Files a report once. A corrected report is a new one, and is added to the first. */
export async function fileReport(report: TestReport, person: TestedPerson) {
  const { faceImage, docResult } = report;
  if (!faceImage) return { is: 'refused', text: '' } as const;
  const data = dataOf(report, person);
  const files = docResult && { testKitDocument: docResult };
  const filed = marksOf(data);
  whole.set(filed, () => sendSigned(isFromElsewhere(report) ? 'otherTest' : 'kitTest', data, { files }));
  // An equal report is the same one, so nothing has to be compared.
  return sendReport(filed, { before: [] });
}

/** Calls `finish` if the page's report, unchanged since, has arrived after all. */
export const useFiledLate = (report: TestReport, person: Form<TestedPerson>, finish: () => void) =>
  useArrivedLate(sendReport, filed => isSame(filed, marksOf(dataOf(report, person.values()))) && finish());
