/*
 * Runs the checks of the club form on a filled-in form, one change at a time, and then looks at
 * the record and the payment address that are built from the same entries.
 */
import { Form } from '@/components/organism/forms/Form';
import { blankForm, clubChecks, clubRecord, feePage } from './clubForm';

/**
 * The spaces around the email matter: the unchanged form must still pass, which shows that the
 * address is trimmed before it is matched.
 */
const full = {
  ...blankForm,
  firstName: ' Rudi',
  lastName: 'Hartono',
  email: ' r@club.co.id ',
  plate: 'B 1 X',
  hasAgreed: true,
};

it.each<[object, string | undefined]>([
  [{}, undefined],
  [{ firstName: '  ' }, 'Please enter your first name'],
  [{ email: '' }, 'Please enter your email address'],
  [{ email: 'r@club.i' }, 'Invalid email address'],
  [{ email: 'r@club.house' }, 'Invalid email address'],
  [{ email: 'r@club.c0m' }, 'Invalid email address'],
  [{ plate: ' ' }, 'Please enter your license number'],
  [{ hasAgreed: false }, 'Please agree our terms and conditions'],
])('the form with %j', (change, problem) => {
  expect(new Form({ ...full, ...change }).check(clubChecks)).toBe(problem);
});

it('sends texts as they were typed', () => {
  expect(clubRecord(full)).toMatchObject({ name: ' Rudi Hartono', email: ' r@club.co.id ', version: 'v2' });
  // Parsing the address again proves the encoding. A bare `&` in the name would end the field
  // early, at 'A '.
  const url = new URL(feePage('https://wallet.test', 'secret', { name: 'A & B=C', email: full.email }));
  expect(Object.fromEntries(url.searchParams)).toMatchObject({
    access_token: 'bearer secret',
    name: 'A & B=C',
    email: ' r@club.co.id ',
  });
});
