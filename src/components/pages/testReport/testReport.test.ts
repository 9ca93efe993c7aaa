/*
 * Checks the rules that reports depend on: the exact text that is sent, how a filed report is
 * recognised, and the order of the steps. The functions are called directly, with no page, store
 * or request. The tests share the constants below and vary them through spread copies.
 */
import { missing, type StepName, stepOf } from './steps';
import { isFiledAs, marksOf, type ReportPhoto, reportData, type TestReport } from './testReport';

const photo = (base64: string): ReportPhoto => ({ uri: `file:///${base64}`, width: 1, height: 1, base64 });
const person = { name: 'Siti "Ami"', dob: '1991-03-05', gender: 'female', cardid: '' };
const sender = { bluetoothId: 'id', appName: 'novaren' };
/**
 * Months count from 0, so this is noon on 5 March.
 */
const shared = { faceImage: photo('face'), sampleDate: new Date(2021, 2, 5, 12) };

// The results are compared as JSON text because the order of the fields matters, and `toEqual`
// would ignore it.
it('writes what the service expects, field by field', () => {
  // This ends before the value of `barcodeId`, which differs: the kit's code for a kit, and empty
  // for a test from elsewhere.
  const who = '"cardid":"","bluetoothId":"id","barcodeId"';
  const rest =
    '"name":"Siti \\"Ami\\"","dob":"1991-03-05","gender":"female","sampleCollectedAt":"2021-03-05T12:00:00Z"';
  // The spaces around the code must arrive untrimmed.
  const kit = { ...shared, qrData: ' KIT 7 ', qrImage: photo('kit') };
  expect(JSON.stringify(reportData(kit, person, sender))).toBe(
    `{${who}:" KIT 7 ",${rest},"userImage":"face","testKitImage":"kit","appName":"novaren"}`,
  );
  // `idNumber` and `qrImage` are left out on purpose: their fields must be sent as empty texts,
  // not dropped.
  const elsewhere = { ...shared, fromScreen: 'otherTest', virus: 'V', antibody: 'A  b', status: 'Negative' };
  expect(JSON.stringify(reportData({ ...elsewhere, testLocation: 'Bogor' }, person, sender))).toBe(
    `{"testId":"","testLocation":"Bogor","virusTests":"V","antiBodyTests":"A  b",${who}:"",${rest},"userImage":"face","testDocumentImage":"","testKitImageUploadResult":"Negative","appName":"novaren"}`,
  );
});

it('takes no earlier version for a corrected report', () => {
  const report = { ...shared, fromScreen: 'otherTest', status: 'Positive' };
  // The extra field stands for what a filed report may hold besides the marks; `isFiledAs`
  // compares only the fields of the marks.
  const filed = { ...reportData(report, person, sender), testBy: 'Other source' };
  const isFiled = (report: TestReport, whose = person) => isFiledAs(filed, marksOf(reportData(report, whose, sender)));
  expect(isFiled(report)).toBe(true);
  expect(isFiled({ ...report, status: 'Negative' })).toBe(false);
  expect(isFiled(report, { ...person, name: 'Adi' })).toBe(false);
});

/** The steps that a report takes if each of them gets what it needs. */
function way(report: TestReport, name: StepName): StepName[] {
  // Picks the next step as `TestStep` does. A step that lacks an entry is still listed, but ends
  // the way.
  const step = stepOf(name, report);
  const next = typeof step.next === 'function' ? step.next(report) : step.next;
  return missing(step, report) === undefined && next ? [name, ...way(report, next)] : [name];
}

/**
 * There is no `idNumber` here, so `idLocation` stops at `OtherTestLocation`, while `noDocument`
 * passes because it needs only the place.
 */
const full = { ...shared, qrImage: photo('kit'), virus: 'V', antibody: 'A', status: 'Positive', testLocation: 'Bogor' };
const begun = ['SampleCollection', 'OtherTestResultStep2', 'OtherTestStep3', 'ScanBarStep3', 'ReportTest'];

it.each<[string, TestReport, StepName, string[]]>([
  [
    'a kit',
    full,
    'ScanBarStep1',
    ['ScanBarStep1', 'ScanBarStep2', 'SampleCollection', 'ScanBarStep3', 'ScanBarStep4', 'ScanBarStep5'],
  ],
  ['a photo', { from: 'photo' }, 'SampleCollection', [...begun, 'ScanBarStep4', 'ScanBarStep5']],
  ['a PDF', { from: 'pdfView' }, 'SampleCollection', [...begun, 'DocumentPreview', 'ScanBarStep5']],
  ['a place alone', { from: 'noDocument' }, 'SampleCollection', [...begun, 'OtherTestLocation', 'ScanBarStep5']],
  ['a missing test ID', { from: 'idLocation' }, 'SampleCollection', [...begun, 'OtherTestLocation']],
  ['no proof chosen', {}, 'SampleCollection', begun],
])('leads a report with %s', (_, proof, first, steps) => {
  // A kit's report must not have `fromScreen`, or `stepOf` would apply the differences for tests
  // from elsewhere.
  const report = first === 'ScanBarStep1' ? full : { ...full, fromScreen: 'otherTest', ...proof };
  expect(way(report, first)).toEqual(steps);
});
