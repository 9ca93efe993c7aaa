import { type Check, emailForm, required } from '@/components/organism/forms/Form';

/** The entries of a new member of the car club, as the form begins. */
export const blankForm = {
  firstName: '',
  lastName: '',
  email: '',
  gender: 'male',
  vantrelType: 'Lintro',
  color: 'red',
  chapter: '1',
  plate: '',
  hasAgreed: false,
};

type ClubForm = typeof blankForm;

export const clubChecks: readonly Check<ClubForm>[] = [
  required('firstName', 'Please enter your first name'),
  required('lastName', 'Please enter your last name'),
  required('email', 'Please enter your email address'),
  { field: 'email', fails: ({ email }) => !emailForm.test(email.trim()), text: 'Invalid email address' },
  required('plate', 'Please enter your license number'),
  required('hasAgreed', 'Please agree our terms and conditions'),
];

export const memberName = ({ firstName, lastName }: ClubForm) => `${firstName} ${lastName}`;

/** The member's record for the chat server, with the texts as they were typed. */
export const clubRecord = (form: ClubForm) => ({
  name: memberName(form),
  firstName: form.firstName,
  lastName: form.lastName,
  email: form.email,
  color: form.color,
  gender: form.gender,
  chapter: form.chapter,
  vantrel_type: form.vantrelType,
  license_plate_number: form.plate,
  version: 'v2',
});

export type Member = { name: string; email: string };

/**
 * The wallet's payment page for the fee. Its address contains the wallet's token, so it must never be shown or logged.
 */
export function feePage(wallet: string, token: string, { name, email }: Member): string {
  const query = {
    access_token: `bearer ${token}`,
    amount: 1,
    purchaseAmount: 1,
    name,
    email,
    basket: 'clubmembership,1.00,1,1.00',
    type: 'clubmembership',
    paymentChannel: 15,
  };
  const fields = Object.entries(query).map(([field, value]) => `${field}=${encodeURIComponent(value)}`);
  return `${wallet}/ovra/v1/payment?${fields.join('&')}`;
}
