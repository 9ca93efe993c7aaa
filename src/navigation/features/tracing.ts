/*
 * Maps page names to rows, each with header settings and a `screen` function that imports the
 * page's component when it is called. The `Screen<...>` return types do more than describe:
 * `Params` in go.ts infers from them what a caller may pass along with a name. `satisfies Feature`
 * checks the rows but keeps their literal keys and types, which go.ts and pages.ts build on.
 * Several steps of the test report share the loaders and the row declared ahead of the table.
 */
import type { TestConfirmationParams } from '@/components/pages/testReport/SubmitConfirmation';
import type { TestReport } from '@/components/pages/testReport/testReport';
import type { Feature, Screen } from '../page.ts';

/** A step of a test report. It gets the report as far as it is filled in; the first steps get none. */
type Step = Screen<TestReport | undefined>;
/**
 * Steps that live in one module share its loader. A loaded module is kept, so opening ScanBarStep2
 * after ScanBarStep1 fetches nothing again.
 */
const kitSteps = () => import('@/components/pages/testReport/KitSteps');
const otherSteps = () => import('@/components/pages/testReport/OtherSteps');
/**
 * One row serves both ScanBarStep3 and ScanBarStep4, so a change here changes both. `as const`
 * keeps `header` as the literal 'none'; widened to `string` it wouldn't fit `PageRow`, and
 * `satisfies Feature` would reject the table.
 */
const photoStep = {
  header: 'none',
  screen: async (): Step => (await import('@/components/pages/testReport/PhotoStep')).PhotoStep,
} as const;

export const tracingRoutes = {
  PrivateKeyQRCode: {
    title: 'Private Key QR Code',
    back: 'startSentro',
    screen: async (): Screen<{ key: unknown; bufferKey?: unknown; from?: string }> =>
      (await import('@/components/pages/tracing/PrivateKeyQRCode')).PrivateKeyQRCode,
  },
  ReportSymptoms: {
    title: 'Report Symptoms',
    // The `undefined` in the union makes `params` optional in the route, so the page has to cope
    // without them. `onSent` is a function, which would be lost if the navigation state were
    // turned into JSON.
    screen: async (): Screen<{ symptoms: readonly string[]; onSent?: (symptoms: string[]) => void } | undefined> =>
      (await import('@/components/pages/tracing/ReportSymptoms')).ReportSymptoms,
  },
  SubmitReport: {
    title: 'Submit',
    left: 'none',
    // Without `undefined` in the type, `route.params` isn't optional for the page, unlike in
    // ReportSymptoms.
    screen: async (): Screen<{ onPressSubmit: () => void }> =>
      (await import('@/components/pages/tracing/SubmitReport')).SubmitReport,
  },
  MedicalConditions: {
    title: 'Underlying medical conditions',
    screen: async (): Screen<{ medicalConditions: readonly string[]; onData: (conditions: string[]) => void }> =>
      (await import('@/components/pages/tracing/MedicalConditions')).MedicalConditions,
  },
  Report: {
    title: 'Report',
    left: { icon: 'arrow-left' },
    // `Params` defaults to `undefined` here, and `Given<undefined>` becomes `{ params?: undefined
    // }`: the page takes no parameters.
    screen: async (): Screen => (await import('@/components/pages/tracing/Report')).Report,
  },
  BeaconsStats: {
    title: 'Stats',
    screen: async (): Screen => (await import('@/components/pages/tracing/BeaconsStats')).BeaconsStats,
  },
  LearnSentrova: {
    title: { key: 'learnAboutSentro' },
    screen: async (): Screen => (await import('@/components/pages/tracing/LearnSentrova')).LearnSentrova,
  },
  PrivateKey: {
    title: { key: 'privateKey' },
    screen: async (): Screen<{ from?: string } | undefined> =>
      (await import('@/components/pages/tracing/PrivateKey')).PrivateKey,
  },
  StartSentroService: {
    title: { key: 'startSentroService' },
    screen: async (): Screen => (await import('@/components/pages/tracing/StartSentroService')).StartSentroService,
  },
  AttendanceService: {
    title: 'Start Service',
    background: '#12364c',
    screen: async (): Screen => (await import('@/components/pages/tracing/AttendanceService')).AttendanceService,
  },
  SentroServiceSuccessPage: {
    title: { key: 'startSentroService' },
    screen: async (): Screen =>
      (await import('@/components/pages/tracing/SentroServiceSuccessPage')).SentroServiceSuccessPage,
  },
  SentrovaMap: {
    title: 'Map',
    screen: async (): Screen => (await import('@/components/pages/tracing/SentrovaMap')).SentrovaMap,
  },
  SentrovaNotification: {
    title: { key: 'notificationSetting', of: 'sideBar' },
    screen: async (): Screen => (await import('@/components/pages/tracing/SentrovaNotification')).SentrovaNotification,
  },
  ScanBarStep1: { header: 'none', screen: async (): Step => (await kitSteps()).ScanBarStep1 },
  ScanBarStep2: { header: 'none', screen: async (): Step => (await kitSteps()).ScanBarStep2 },
  ScanBarStep3: photoStep,
  ScanBarStep4: photoStep,
  ReportTest: { header: 'none', screen: async (): Step => (await otherSteps()).ReportTest },
  ScanBarStep5: {
    header: 'none',
    screen: async (): Step => (await import('@/components/pages/testReport/Review')).ScanBarStep5,
  },
  RegisterBarCode: {
    header: 'none',
    screen: async (): Screen => (await import('@/components/pages/testReport/RegisterBarCode')).RegisterBarCode,
  },
  TestSummary: {
    header: 'none',
    screen: async (): Screen => (await import('@/components/pages/testReport/TestSummary')).TestSummary,
  },
  TestDetails: {
    header: 'none',
    // `item` is `unknown`, so the compiler makes the page narrow it before it can use any field.
    screen: async (): Screen<{ item: unknown }> =>
      (await import('@/components/pages/testReport/TestDetails')).TestDetails,
  },
  SampleCollection: {
    header: 'none',
    screen: async (): Step => (await import('@/components/pages/testReport/SampleCollection')).SampleCollection,
  },
  SubmitConfirmation: {
    header: 'none',
    // The parameter type comes from the same module that is loaded here. Its `import type` is
    // erased, so the page's code still waits for this call.
    screen: async (): Screen<TestConfirmationParams> =>
      (await import('@/components/pages/testReport/SubmitConfirmation')).SubmitConfirmation,
  },
  OtherTestResultStep2: { header: 'none', screen: async (): Step => (await otherSteps()).OtherTestResultStep2 },
  OtherTestStep3: { header: 'none', screen: async (): Step => (await otherSteps()).OtherTestStep3 },
  OtherTestLocation: { header: 'none', screen: async (): Step => (await otherSteps()).OtherTestLocation },
  DocumentPreview: { header: 'none', screen: async (): Step => (await otherSteps()).DocumentPreview },
  SentrovaDashboard: {
    place: 'tab',
    // The literal 'tab' takes this name out of `RouteName`, so `openPage` and `replaceFront` don't
    // accept it.
    screen: async (): Screen => (await import('@/components/pages/tracing/SentrovaDashboard')).SentrovaDashboard,
  },
} satisfies Feature;
