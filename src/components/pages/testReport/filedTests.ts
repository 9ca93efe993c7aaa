import { useEffect, useEffectEvent } from 'react';
import { onlyOnce } from '@/api/onlyOnce';
import { at, list, text } from '@/api/read';
import { useReply } from '@/components/organism/loading/useReply';
import { edition } from '@/config/edition';
import { signal } from '@/platform/signal';
import { store, useAppSelector } from '@/store/store';
import { sendSigned } from '@/tracing/sendSigned';
import { isFiledAs, isFromElsewhere, type Person, type ReportPhoto, reportData, type TestReport } from './testReport';

const addressOf = (key: unknown) => text(at(key, 'address'));

/** Reports belong to the phone's tracing key: without one there can be none. */
export const useTracingAddress = () => useAppSelector(({ sentrova }) => addressOf(sentrova.key));

/** All that was filed with this phone's key. Fails when nobody can tell. */
async function askFiled(signal?: AbortSignal): Promise<unknown[]> {
  const address = addressOf(store.getState().sentrova.key);
  if (!address) return [];
  const outcome = await sendSigned('testResults', { address }, { signal });
  if (outcome.is !== 'done') throw new Error('The results can’t be read');
  return list(at(outcome.reply, 'report'));
}

const mayHaveFiled = signal();

/** The user's own results; anew whenever a report may have joined them. */
export function useFiledTests() {
  const tests = useReply(askFiled, useTracingAddress());
  const reload = useEffectEvent(tests.reload);
  useEffect(() => mayHaveFiled.listen(() => reload()), []);
  return tests;
}

/** Reports without an answer, known by their selfies for as long as these are there. */
const unanswered = new WeakMap<ReportPhoto, true>();

const memoryOf = (selfie: ReportPhoto) => ({
  get: () => unanswered.get(selfie),
  set: () => unanswered.set(selfie, true),
  delete: () => unanswered.delete(selfie),
});

/** Files a report, once: one that got no answer is looked for among the filed ones before it is sent again. */
export async function fileReport(report: TestReport, person: Person) {
  const { faceImage, docResult } = report;
  if (!faceImage) return { is: 'refused', text: '' } as const;
  const data = reportData(report, person, {
    bluetoothId: store.getState().sentrova.uuidv4,
    appName: edition().variant,
  });
  const files = docResult && { testKitDocument: docResult };
  const end = await onlyOnce(memoryOf(faceImage))('report', {
    begin: () => true as const,
    send: () => sendSigned(isFromElsewhere(report) ? 'otherTest' : 'kitTest', data, { files }),
    find: async () => (await askFiled()).find(filed => isFiledAs(filed, data)),
  });
  if (end.is !== 'refused') mayHaveFiled.send();
  return end;
}
