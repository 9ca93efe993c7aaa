/*
 * Files signed test reports under the address that signed them, and tells whether an address has a
 * recent positive one for a given id. Both ways of submitting run alike: signedData proves the
 * sender and the fields, `checked` refuses bad contents, and `file` stores the report unless its
 * signature is known. A PDF that comes along is kept apart under a new name, and the report
 * carries only its link. The function returned at the end reads the same reports, so a new one
 * counts at once.
 */
import { text } from '../../../src/api/read.ts';
import { keyFrom } from '../../../src/tracing/signing.ts';
import { type Call, Refused } from '../../calls.ts';
import { newId } from '../../ids.ts';
import type { Sandbox } from '../../sandbox.ts';
import { signedData } from './signedData.ts';

/**
 * These names are part of both field lists, where their order matters, and `checked` also demands
 * that they are filled in.
 */
const person = ['name', 'dob', 'gender'];
/**
 * The two lists differ although both paths take the command `testKit`, so a request signed for one
 * path is refused by the other. A kit's list has no `testKitImageUploadResult`, so a kit report
 * never counts as positive.
 */
const kitFields = [
  ...['cardid', 'bluetoothId', 'barcodeId', ...person],
  ...['sampleCollectedAt', 'userImage', 'testKitImage', 'appName'],
];
const otherFields = [
  ...['testId', 'testLocation', 'virusTests', 'antiBodyTests', 'cardid', 'bluetoothId', 'barcodeId', ...person],
  ...['sampleCollectedAt', 'userImage', 'testDocumentImage', 'testKitImageUploadResult', 'appName'],
];

const DAY = 24 * 3_600_000;
/**
 * Measured from the day of the sample, not of the filing: a positive sample taken 10 days ago
 * still warns others, one taken 15 days ago doesn't.
 */
const INFECTIOUS = 14 * DAY;
/** The longest code of a test kit, in letters. */
const LONGEST_CODE = 200;

/**
 * Values come as the sender wrote them, so they are read through `text` before they are compared.
 */
type Report = Record<string, unknown>;

/** The code on a test kit. */
export const kitCode = 'KIT-2027-004217';
/** A key with three test results, for trying the import. */
export const keyWithResults = new Uint8Array(32).fill(43);

/**
 * sharp is loaded only when a picture is needed. The result is plain Base64 without a `data:`
 * prefix, the same form that `checked` expects of sent photos.
 */
async function jpeg(name: string): Promise<string> {
  const { default: sharp } = await import('sharp');
  const file = new URL(`../../pictures/${name}.webp`, import.meta.url).pathname;
  return (await sharp(file).resize(400).jpeg({ quality: 70 }).toBuffer()).toString('base64');
}

const shared = { cardid: '3174054503910002', name: 'Siti Aminah', dob: '1991-03-05', gender: 'female' };
const doctor = { doctorName: 'dr. Ratna Dewanti', license: 'SIP 446/2231/2026', doctorSignature: 'Ratna D.' };

/** Three reports: one of a kit, one with a photographed document, and one without either. */
async function firstReports(): Promise<Report[]> {
  const [userImage, document] = await Promise.all([jpeg('people/siti'), jpeg('photos/health')]);
  // Counted back from today, so the sample reports keep their age however late the sandbox is
  // started.
  const on = (daysAgo: number) => `${new Date(Date.now() - daysAgo * DAY).toISOString().slice(0, 10)}T12:00:00Z`;
  return [
    {
      ...{ ...shared, userImage, barcodeId: kitCode, testKitImage: document, sampleCollectedAt: on(40) },
      ...{ testBy: 'Lab Kavela', description: 'The sample reached the laboratory in good condition.', ...doctor },
    },
    {
      ...{ ...shared, userImage, virusTests: 'PCR', antiBodyTests: 'IgG', testKitImageUploadResult: 'Positive' },
      ...{ sampleCollectedAt: on(90), testBy: 'RS Harapan', testDocumentImage: document, remark: 'Rest at home.' },
    },
    {
      ...{ ...shared, userImage, virusTests: 'Antigen', antiBodyTests: 'IgM', testKitImageUploadResult: 'Negative' },
      ...{ sampleCollectedAt: on(120), testBy: 'Klinik Melati' },
    },
  ];
}

/**
 * Throws at the first fault and otherwise returns the same object, so it can be used inside an
 * expression.
 */
function checked(data: Report, images: readonly string[]): Report {
  for (const field of [...person, 'sampleCollectedAt', 'userImage']) {
    if (!text(data[field]).trim()) throw new Refused(`"${field}" is missing`);
  }
  // Only a filled image field is tested. An image that is left empty passes here, and a caller
  // that needs it must check that itself.
  for (const field of images) {
    // Every JPEG begins like this in Base64.
    if (text(data[field]) && !text(data[field]).startsWith('/9j/')) throw new Refused(`"${field}" is no photo`);
  }
  const taken = Date.parse(text(data.sampleCollectedAt));
  // An unreadable date gives NaN, for which every comparison is false, so the negated form refuses
  // it too. A time less than a day ahead still passes.
  if (!(taken < Date.now() + DAY)) throw new Refused('There is no such date');
  if (text(data.barcodeId).length > LONGEST_CODE) throw new Refused('This is no code of a test kit');
  return data;
}

/** Reports of tests, which belong to the address that has signed them. */
export function testReports({ answer, control, state }: Sandbox) {
  const reports = state(() => new Map<string, Report[]>());
  const documents = state(() => new Map<string, File>());
  const known = state(() => new Set<string>());

  /** Files a report. A repeated or copied request files nothing more. */
  const file = (address: string, signature: string, report: Report) => {
    // The new report goes first, so the list runs from the last filed to the first.
    if (!known().has(signature)) reports().set(address, [report, ...(reports().get(address) ?? [])]);
    known().add(signature);
    return { success: true };
  };

  answer('social.submitSentroReport', call => {
    const { address, signature, data } = signedData(call, 'testKit', kitFields);
    // signedData proves only that the fields are there, not that they hold anything.
    if (!data.barcodeId || !data.testKitImage) throw new Refused('The kit’s code or photo is missing');
    return file(address, signature, { ...checked(data, ['userImage', 'testKitImage']), testBy: 'Test kit' });
  });

  // Gives the fields to add to a report: none without a file, otherwise the link under which the
  // last route below finds the document.
  async function documentOf({ form, origin }: Call) {
    const sent = form?.get('testKitDocument');
    if (!(sent instanceof File)) return {};
    // The first five bytes decide, whatever name or type the file claims, and the rest needn't be
    // read for it.
    if ((await sent.slice(0, 5).text()) !== '%PDF-') throw new Refused('The document is no PDF');
    const name = newId(32);
    documents().set(name, sent);
    return { testDocument: `${origin}/service/files/tests/${name}` };
  }

  answer('social.submitOtherTest', async call => {
    const { address, signature, data } = signedData(call, 'testKit', otherFields);
    const report = checked(data, ['userImage', 'testDocumentImage']);
    if (!/^(Posi|Nega)tive$/.test(text(data.testKitImageUploadResult))) throw new Refused('The result is missing');
    const testBy = text(data.testLocation) || 'Other source';
    // The document is handled after the other checks and before `file` runs. If it is no PDF,
    // nothing is filed and the signature stays unused, so the same request can be sent again with
    // a proper one.
    return file(address, signature, { ...report, testBy, ...(await documentOf(call)) });
  });

  answer('social.getSentroReportSummary', async call => {
    const { address, data } = signedData(call, 'testKit', ['address']);
    // Otherwise somebody who has copied a stranger's request would see their results.
    if (data.address !== address) throw new Refused('These are somebody else’s results');
    // The sample reports are made anew for each request and are never filed, so they don't count
    // for the warnings.
    const older = address === keyFrom(keyWithResults).address ? await firstReports() : [];
    return { success: true, report: [...(reports().get(address) ?? []), ...older] };
  });

  control('GET', '/service/files/tests/:name', ({ params }) => {
    const found = documents().get(params.name ?? '');
    return found
      ? new Response(found, { headers: { 'Content-Type': 'application/pdf', 'Cache-Control': 'no-store' } })
      : new Response('No such document', { status: 404 });
  });

  /** Whether the user of this address has had a positive test lately. */
  return (bluetoothId: string, address: string): boolean =>
    (reports().get(address) ?? []).some(
      report =>
        text(report.bluetoothId).toLowerCase() === bluetoothId &&
        report.testKitImageUploadResult === 'Positive' &&
        Date.parse(text(report.sampleCollectedAt)) > Date.now() - INFECTIOUS,
    );
}
