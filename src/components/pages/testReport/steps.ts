import type { Texts } from '@/translations/texts';
import { isFromElsewhere, type TestReport } from './testReport';

/** A text of these pages. Most are English only; `{ key }` stands for a text in the app's language. */
export type StepText = string | { key: keyof Texts['testResult'] };

type KitStep = {
  /** The step's place among the five circles. */
  at: 1 | 2 | 3 | 4 | 5;
  title: StepText;
  /** The entries that the next step needs, and the message about each that is missing. */
  needs?: readonly [has: (report: TestReport) => unknown, alert: StepText][];
  next?: StepName | ((report: TestReport) => StepName | undefined);
  back?: StepText;
  goOn?: StepText;
  /** The differences for tests that aren't from a kit. */
  elsewhere?: Partial<KitStep>;
};

export type StepName =
  | 'ScanBarStep1'
  | 'ScanBarStep2'
  | 'SampleCollection'
  | 'OtherTestResultStep2'
  | 'OtherTestStep3'
  | 'ScanBarStep3'
  | 'ReportTest'
  | 'ScanBarStep4'
  | 'DocumentPreview'
  | 'OtherTestLocation'
  | 'ScanBarStep5';

/** The step for each kind of proof. */
const proofs: Partial<Record<string, StepName>> = {
  photo: 'ScanBarStep4',
  pdfView: 'DocumentPreview',
  idLocation: 'OtherTestLocation',
  noDocument: 'OtherTestLocation',
};

/** The steps of a report. Each passes on the report with its own entries. */
export const steps: Record<StepName, KitStep> = {
  ScanBarStep1: { at: 1, title: { key: 'step1Msg' }, next: 'ScanBarStep2' },
  ScanBarStep2: { at: 2, title: '2. Collect Sample', next: 'SampleCollection' },
  SampleCollection: {
    at: 3,
    title: '3. Enter date of test (sample collected)',
    needs: [[({ sampleDate }) => sampleDate, { key: 'sampleDateValidation' }]],
    next: 'ScanBarStep3',
    elsewhere: { at: 1, title: '1. Enter sample collection date ', next: 'OtherTestResultStep2' },
  },
  OtherTestResultStep2: {
    at: 2,
    title: '2. Select test type',
    needs: [
      [({ virus }) => virus, 'Please select virus test'],
      [({ antibody }) => antibody, 'Please select antibody test'],
    ],
    next: 'OtherTestStep3',
  },
  OtherTestStep3: {
    at: 3,
    title: '3. Select test result',
    needs: [[({ status }) => status, 'Please select test result']],
    next: 'ScanBarStep3',
  },
  ScanBarStep3: {
    at: 4,
    title: { key: 'step3Msg' },
    needs: [[({ faceImage }) => faceImage, { key: 'takeSelfie' }]],
    goOn: { key: 'next' },
    next: 'ScanBarStep4',
    elsewhere: { next: 'ReportTest' },
  },
  ReportTest: {
    at: 5,
    title: '5.Enter test documentation',
    needs: [[({ from }) => from, 'Please select one option']],
    next: ({ from = '' }) => proofs[from],
    back: 'Back',
    goOn: 'Continue',
  },
  ScanBarStep4: {
    at: 5,
    title: { key: 'step4Msg' },
    needs: [[({ qrImage }) => qrImage, { key: 'pleaseTakeKitImage' }]],
    goOn: { key: 'next' },
    next: 'ScanBarStep5',
  },
  DocumentPreview: { at: 5, title: '5. Upload test document', goOn: 'continue', next: 'ScanBarStep5' },
  OtherTestLocation: {
    at: 5,
    title: '5. Enter test ID number and location',
    needs: [
      [({ from, idNumber }) => from === 'noDocument' || idNumber, 'please enter id'],
      [({ testLocation }) => testLocation, 'Please enter location'],
    ],
    next: 'ScanBarStep5',
  },
  ScanBarStep5: { at: 5, title: 'Review for accuracy', back: 'Back', goOn: 'Continue' },
};

export function stepOf(name: StepName, report: TestReport): KitStep {
  const step = steps[name];
  return isFromElsewhere(report) ? { ...step, ...step.elsewhere } : step;
}

/** The message about the first thing that is missing; `undefined` if the step is complete. */
export const missing = ({ needs = [] }: KitStep, report: TestReport): StepText | undefined =>
  needs.find(([has]) => !has(report))?.[1];
