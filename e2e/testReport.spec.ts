/*
 * Files a test result from elsewhere, step by step from the camera picture to the list of results,
 * while the answers to the submission are lost. The picture is put in place by `hold` before the
 * page opens, and the browser is started with the camera arguments. The steps depend on each
 * other, so each press needs the page that the one before it opened. At the end the list must hold
 * the report once.
 */
import { cameraArgs, codePicture, hold } from './film.ts';
import { expect, test } from './journey.ts';
import { press, signIn } from './steps.ts';

// `??` falls back when the variable is unset, but an empty one is passed on as it is.
test.use({ launchOptions: { executablePath: process.env.CHROMIUM ?? '/usr/bin/chromium', args: cameraArgs } });

test('a test from elsewhere is filed once, though its answer got lost', async ({ page, address, control }) => {
  await hold(codePicture('a face'));
  await page.goto(address());
  await signIn(page);
  await expect(page.getByRole('tab', { name: 'Home' })).toBeVisible();
  await page.evaluate(() => window.device?.visit('RegisterBarCode'));
  await expect(page.getByText('No results available')).toBeVisible();
  // The phone makes its key by itself, so the page doesn't ask for one.
  await expect(page.getByRole('button', { name: /Private key/ })).toHaveCount(0);
  await press(page, 'Report test from other source');
  await press(page, 'Continue');
  await press(page, 'OK');
  // The name matches anywhere in a label, so "1," would also fit "11," or "21,"; `first` settles
  // on one of them.
  await page.getByRole('button', { name: '1,' }).first().click();
  await press(page, 'Continue');
  // A page can ask several questions before its Continue, so this takes one answer for each.
  const choose = async (...names: string[]) => {
    for (const name of names) await page.getByRole('radio', { name }).click();
    await press(page, 'Continue');
  };
  await choose('Nasal swab at Medical', 'Blood sample Collected at Medical');
  await choose('Negative');
  await press(page, 'Take photo');
  await expect(page.getByRole('button', { name: 'Retake' })).toBeVisible();
  await press(page, 'Next');
  await choose("I Don't Have Documentation");
  await page.getByLabel('Test location').fill('Klinik Melati, Jl. Anggrek 5');
  await press(page, 'Continue');
  await press(page, 'Continue');
  await press(page, 'OK');
  // Waits until this dialog has gone: a fast machine would already see the next one.
  await expect(page.getByRole('button', { name: 'OK', exact: true })).toHaveCount(0);
  await expect(page.getByLabel('Identity card number')).toHaveValue('3174054503910002');

  // Both answers are lost, since browsers repeat a request once by themselves.
  const path = '/sentrova/v2/test/submitReportDataFromOtherSource';
  await control('faults', { match: `POST ${path}`, times: 2, do: 'lose' });
  // Unlike the faults, this stops the request inside the browser, so the service doesn't see it.
  // It applies once, and a second attempt goes through.
  await page.route('**/test/getReportData', route => route.abort(), { times: 1 });
  await press(page, 'Agree & Submit');
  await expect(page.getByText('Report data submitted successfully')).toBeVisible();
  await press(page, 'OK');
  await press(page, 'Go To Test Result');
  // Both lost submissions had reached the service, so a count of one shows that the repeat made no
  // second report.
  await expect(page.getByRole('button', { name: /Klinik Melati/ })).toHaveCount(1);
});
