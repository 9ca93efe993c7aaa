import { expect, test } from './journey.ts';
import { signIn } from './steps.ts';

test('a claim keeps its documents when the phone ends the app, and a health report takes its photos', async ({
  phone,
  log,
}) => {
  await signIn(phone);
  await phone.visit('EClaimForm');
  await phone.type('Nomor Polis', 'TR-2412-100231');
  await phone.type('Nama', 'Siti Nur’aini');
  await phone.type('Handphone Number', '0811 0000 111');
  await phone.type('Nama', 'Dodi', 1);
  for (const document of [{ name: 'Kwitansi “Melati” 100%.pdf' }, { name: 'tanpa akhiran', mimeType: '' }]) {
    await phone.holds({ photos: [], document });
    await phone.press(/^(Browser|Upload Dokumen Klaim)$/);
    await phone.press('YES');
  }
  await phone.glance();
  await phone.restart();
  await phone.offers('Home');
  await phone.visit('EClaimForm');
  await phone.press(/^Data yang Anda/);
  await phone.press('File a claim');
  await phone.sees(/^Data klaim Telah Berahsil/);

  await phone.visit('RegisterBarCode');
  const steps = [
    ['Report test from other source', 'Continue', 'OK', / 1, /, 'Continue'],
    [/^Nasal swab at Medical/, /^Blood sample Collected at Medical/, 'Continue', 'Negative', 'Continue'],
    ['Take photo', 'Next', 'Take a photo of test result document', 'Continue', 'Take photo', 'Next'],
    ['Continue', 'OK', 'Agree & Submit'],
  ];
  for (const choice of steps.flat()) {
    await phone.press(choice);
    if (choice === 'Take photo') await phone.offers('Retake');
  }
  await phone.sees('Report data submitted successfully');

  const sent = async (path: string) => (await log()).filter(asked => asked.path === path).map(({ body }) => body);
  const claimDocument = [
    { name: 'Kwitansi “Melati” 100%.pdf', type: 'application/pdf' },
    { name: 'tanpa akhiran', type: 'application/octet-stream' },
  ];
  expect(await sent('/insurance/claim')).toMatchObject([{ name: 'Siti Nur’aini', claimDocument }]);
  const photos = expect.stringMatching(/"userImage":"\/9j\/.*"testDocumentImage":"\/9j\//);
  expect(await sent('/sentrova/v2/test/submitReportDataFromOtherSource')).toMatchObject([{ data: photos }]);
});
