import dayjs from 'dayjs';
import { at, text } from '@/api/read';
import { greenwichText } from '@/platform/days';
import type { PickedFile } from '@/platform/documents';
import type { Photo } from '@/platform/photos';

export type ReportPhoto = Photo & { base64: string };

/** The tested person, who needn't be the user. */
export type TestedPerson = {
  name: string;
  /** YYYY-MM-DD. */
  dob: string;
  gender: string;
  cardid: string;
};

/** A report, with the entries of the steps so far. */
export type TestReport = {
  /** "otherTest" starts the path for tests from elsewhere. Later on that path, it is the kind of proof. */
  from?: string;
  /** "otherTest" on that path; left out for a kit. */
  fromScreen?: string;
  /** The text of the kit's code. */
  qrData?: string;
  sampleDate?: Date;
  virus?: string;
  antibody?: string;
  status?: string;
  faceImage?: ReportPhoto;
  /** The photo of the kit, or of the document with the result. */
  qrImage?: ReportPhoto;
  docResult?: PickedFile;
  idNumber?: string;
  testLocation?: string;
  /** The wallet's data about the user, asked for when the report was begun. */
  customer?: Promise<Partial<TestedPerson>>;
};

export const isFromElsewhere = ({ fromScreen }: TestReport) => fromScreen === 'otherTest';

export const dayLabel = (day?: Date) => (day ? dayjs(day).locale('en').format('MMM DD, YYYY') : '');

type Sender = { bluetoothId: string; appName: string };

/** The fields that are signed and sent, in the order that the service expects. */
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

/**
 * The number of characters by which a field is recognised. All texts are shorter, and a photo's last ones tell it from
 * others.
 */
const TOLD = 200;

/** The marks by which a report is recognised. With its whole photos it would be too large to store. */
export const marksOf = (data: ReturnType<typeof reportData>): Record<string, string> =>
  Object.fromEntries(Object.entries(data).map(([field, value]) => [field, value.slice(-TOLD)]));

/** Whether a filed report has the same marks. */
export const isFiledAs = (filed: unknown, marks: Record<string, string>) =>
  Object.entries(marks).every(([field, value]) => text(at(filed, field)).slice(-TOLD) === value);
