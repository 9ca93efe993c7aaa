/*
 * Runs the account forms' checks and builds their request body from one complete set of entries,
 * in which each case changes only what it is about. Form runs the checks that were made for a date
 * and an edition, and the message it returns shows which of several failures is told first.
 */
import { Form } from '@/components/organism/forms/Form';
import { type BioData, bioDataForms as forms, nameBody, noApp } from './bioData';

/**
 * Months count from 0, so this is noon on 15 January 2027. A birth on 15 January 2017 at 11:00
 * makes 10 years, one on the 16th only 9.
 */
const now = new Date(2027, 0, 15, 12);
const filled: BioData = {
  firstName: 'Siti',
  lastName: 'Aminah',
  email: 'siti@kavela.id',
  checked: true,
  appVariantSelected: noApp,
  dob: new Date(1991, 2, 5, 0, 30),
  gender: '',
};

type Case = [form: keyof typeof forms, entered: Partial<BioData>, variant: string, told: string | undefined];

// Order matters where two entries are wrong: in ebrix an empty email is told before the missing
// app, but "siti@" only after it.
it.each<Case>([
  ['FirstBioDataPage', {}, 'novaren', undefined],
  ['FirstBioDataPage', { firstName: '   ', lastName: '' }, 'novaren', 'Masukan nama depan anda'],
  ['FirstBioDataPage', { lastName: '', email: '' }, 'novaren', 'Masukan nama keluarga anda'],
  ['FirstBioDataPage', { email: '' }, 'ebrix', 'Please enter valid email address'],
  ['FirstBioDataPage', { email: 'siti@' }, 'ebrix', 'Please select app !'],
  ['FirstBioDataPage', { appVariantSelected: 'shop' }, 'ebrix', undefined],
  ['FirstBioDataPage', { checked: false }, 'novaren', 'Please check terms & condition'],
  ['FirstBioDataPageOV', { dob: undefined, checked: false }, 'orvane', 'Please enter dob correctly'],
  ['FirstBioDataPageOV', { dob: undefined, email: 'x' }, 'orvane', 'Please enter valid email address'],
  ['FirstBioDataPageOV', { dob: new Date(2017, 0, 15, 11) }, 'orvane', undefined],
  ['FirstBioDataPageOV', { dob: new Date(2017, 0, 16) }, 'orvane', 'You should be 10+ to use app.'],
])('%s with %j in %s: %p', (form, entered, variant, told) => {
  const checks = forms[form].checks(now, { build: variant, variant });
  const wrong = new Form({ ...filled, ...entered }).check(checks);
  // The terms check has an empty second text, so its first one is compared.
  expect(wrong && (wrong[1] || wrong[0])).toBe(told);
});

it.each([
  ['siti.a-b_c@mail.kavela.co.id', true],
  [' siti@kavela.info ', true],
  ['siti@kavela', false],
  ['siti@kavela.i', false],
  ['siti@kavela.store', false],
  ['siti aminah@kavela.id', false],
])('takes %p as an address: %s', (email, taken) => {
  const checks = forms.FirstBioDataPage.checks(now, { build: 'novaren', variant: 'novaren' });
  // All other entries pass, so the email alone decides.
  expect(!new Form({ ...filled, email }).check(checks)).toBe(taken);
});

// The birth at 00:30 local time must keep its day, 5 March, even where UTC is still on the 4th.
it('sends the fields that each edition saves', () => {
  const names = { firstName: 'Siti', lastName: 'Aminah', name: 'Siti Aminah', email: 'siti@kavela.id', version: 'v2' };
  const sent = (form: keyof typeof forms, variant: string) =>
    nameBody({ ...filled, appVariantSelected: 'shop' }, forms[form], { build: variant, variant });

  expect(sent('FirstBioDataPage', 'novaren')).toEqual(names);
  expect(sent('FirstBioDataPage', 'ebrix')).toEqual({ ...names, ebrixAppName: 'shop' });
  expect(sent('FirstBioDataPageOV', 'orvane')).toEqual({ ...names, dob: '1991-03-05T12:00:00.000Z', gender: '' });
});
