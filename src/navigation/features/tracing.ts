import type { Feature, Screen } from '../page.ts';

export const tracing = {
  PrivateKeyQRCode: {
    title: 'Private Key QR Code',
    back: 'startSentro',
    screen: async (): Screen<{ key: unknown; bufferKey?: unknown; from?: string }> =>
      (await import('@/components/pages/tracing/PrivateKeyQRCode')).PrivateKeyQRCode,
  },
  ReportSymptoms: {
    title: 'Report Symptoms',
    screen: async (): Screen<{ symptoms: readonly string[]; onSent?: (symptoms: string[]) => void } | undefined> =>
      (await import('@/components/pages/tracing/ReportSymptoms')).ReportSymptoms,
  },
  SubmitReport: {
    title: 'Submit',
    left: 'none',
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
  ScanBarStep1: { header: 'none' },
  ScanBarStep2: { header: 'none' },
  ScanBarStep3: { header: 'none' },
  ScanBarStep4: { header: 'none' },
  ReportTest: { header: 'none' },
  ScanBarStep5: { header: 'none' },
  RegisterBarCode: { header: 'none' },
  TestSummary: { header: 'none' },
  TestDetails: { header: 'none' },
  SampleCollection: { header: 'none' },
  SubmitConfirmation: { header: 'none' },
  OtherTestResultStep2: { header: 'none' },
  OtherTestStep3: { header: 'none' },
  OtherTestLocation: { header: 'none' },
  DocumentPreview: { header: 'none' },
  SentrovaDashboard: {
    place: 'tab',
    screen: async (): Screen => (await import('@/components/pages/tracing/SentrovaDashboard')).SentrovaDashboard,
  },
} satisfies Feature;
