import dayjs from 'dayjs';
import { at, text } from '@/api/read';
import { greenwichText } from '@/platform/days';
import type { PickedFile } from '@/platform/documents';
import type { Photo } from '@/platform/photos';

/** A photo of this report, with its content as Base64. */
export type ReportPhoto = Photo & { base64: string };

/** Whose test it was, which need not be the user. */
export type TestedPerson = {
  name: string;
  /** YYYY-MM-DD. */
  dob: string;
  gender: string;
  cardid: string;
};

/** One report, as far as its steps have come: each hands on what it was given, with its own entries. */
export type TestReport = {
  /** "otherTest" begins the path for tests from elsewhere. There it tells later what proves the result. */
  from?: string;
  /** "otherTest" on that path; a kit has none. */
  fromScreen?: string;
  /** What the code of the kit says. */
  qrData?: string;
  sampleDate?: Date;
  virus?: string;
  antibody?: string;
  status?: string;
  faceImage?: ReportPhoto;
  /** Of the kit, or of the document with the result. */
  qrImage?: ReportPhoto;
  docResult?: PickedFile;
  idNumber?: string;
  testLocation?: string;
  /** What the wallet knows of the user; it was asked when the report was begun. */
  customer?: Promise<Partial<TestedPerson>>;
};

export const isFromElsewhere = ({ fromScreen }: TestReport) => fromScreen === 'otherTest';

export const dayLabel = (day?: Date) => (day ? dayjs(day).locale('en').format('MMM DD, YYYY') : '');

type Sender = { bluetoothId: string; appName: string };

/** What is signed and sent, field by field in the order that the service expects. */
export function reportData(report: TestReport, { name, dob, gender, cardid }: TestedPerson, sender: Sender) {
  const { qrData = '', sampleDate, virus = '', antibody = '', status = '', idNumber = '', testLocation = '' } = report;
  const { bluetoothId, appName } = sender;
  const shared = {
    ...{ cardid, bluetoothId, barcodeId: qrData, name, dob, gender },
    sampleCollectedAt: greenwichText(sampleDate),
    userImage: report.faceImage?.base64 ?? '',
  };
  const photo = report.qrImage?.base64 ?? '';
  if (!isFromElsewhere(report)) return { ...shared, testKitImage: photo, appName };
  return {
    ...{ testId: idNumber, testLocation, virusTests: virus, antiBodyTests: antibody, ...shared },
    ...{ testDocumentImage: photo, testKitImageUploadResult: status, appName },
  };
}

/** No text of a report is longer, and the end of a photo tells it from others. */
const TOLD = 200;

/** What a report is known by. With its photos it would be too large to be remembered. */
export const marksOf = (data: ReturnType<typeof reportData>): Record<string, string> =>
  Object.fromEntries(Object.entries(data).map(([field, value]) => [field, value.slice(-TOLD)]));

/** Whether a filed report says the same. */
export const isFiledAs = (filed: unknown, marks: Record<string, string>) =>
  Object.entries(marks).every(([field, value]) => text(at(filed, field)).slice(-TOLD) === value);
