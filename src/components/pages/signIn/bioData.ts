import { type Check, emailForm, required } from '@/components/organism/forms/Form';
import { nameChecks, type Warning } from '@/components/organism/forms/NameFields';
import type { Edition } from '@/config/edition';
import { hasTrait } from '@/config/traits';
import { noonText } from '@/platform/days';

type Of = Pick<Edition, 'build' | 'variant'>;

/** The user's entries for completing an account. */
export type BioData = {
  firstName: string;
  lastName: string;
  email: string;
  checked: boolean;
  /** The `appName` of the chosen sub-app, in the ebrix edition. */
  appVariantSelected: string;
  dob?: Date;
  gender: '' | 'male' | 'female';
};

export const noApp = 'not-selected';

/** The entries without blanks at their ends, as they are checked and sent. */
export function trimmed(data: BioData): BioData {
  const { firstName, lastName, email } = data;
  return { ...data, firstName: firstName.trim(), lastName: lastName.trim(), email: email.trim() };
}

function wholeYears(from: Date, to: Date): number {
  const years = to.getFullYear() - from.getFullYear();
  const anniversary = new Date(from);
  anniversary.setFullYear(from.getFullYear() + years);
  return anniversary > to ? years - 1 : years;
}

const badEmail = ['Invalid email address', 'Please enter valid email address'] as const;
const emailMissing: Check<BioData, Warning> = required('email', badEmail);
const emailUnclear: Check<BioData, Warning> = {
  field: 'email',
  fails: ({ email }) => !emailForm.test(email.trim()),
  text: badEmail,
};
const termsOpen: Check<BioData, Warning> = required('checked', ['Please check terms & condition', '']);

type Checks = (now: Date, edition: Of) => readonly Check<BioData, Warning>[];

const usualChecks: Checks = (_now, edition) => [
  ...nameChecks,
  emailMissing,
  {
    // Fails only while the edition itself runs: a sub-app that was chosen before stays.
    fails: ({ appVariantSelected }) => hasTrait('noSubAppYet', edition) && appVariantSelected === noApp,
    text: ['App not selected', 'Please select app !'],
  },
  emailUnclear,
  termsOpen,
];

const checksWithDob: Checks = now => [
  ...nameChecks,
  emailMissing,
  emailUnclear,
  required('dob', ['DOB Error', 'Please enter dob correctly']),
  {
    field: 'dob',
    fails: ({ dob }) => !!dob && wholeYears(dob, now) < 10,
    text: ['DOB Error', 'You should be 10+ to use app.'],
  },
  { ...termsOpen, field: undefined },
];

/** The rules by which an edition completes an account. */
export type BioDataWay = {
  checks: Checks;
  /** Whether the e-mail code, the wallet account and the PIN come before the names are saved. */
  wallet: boolean;
  /** Whether the date of birth and the gender are asked for and sent. */
  withDob: boolean;
  emailExists: string;
};

export const bioDataForms = {
  FirstBioDataPage: { checks: usualChecks, wallet: true, withDob: false, emailExists: 'Email Already exists' },
  FirstBioDataPageOV: { checks: checksWithDob, wallet: true, withDob: true, emailExists: 'Email Aleary exists' },
  DuvevErovFirstBioData: { checks: usualChecks, wallet: false, withDob: false, emailExists: 'Email Already exists' },
} as const satisfies Record<string, BioDataWay>;

export const fullName = ({ firstName, lastName }: Pick<BioData, 'firstName' | 'lastName'>) =>
  `${firstName} ${lastName}`;

/** The user's names, as they are sent to the chat server. */
export function nameBody(data: BioData, { withDob }: BioDataWay, edition: Of) {
  const { firstName, lastName, email, dob, gender, appVariantSelected } = data;
  return {
    firstName,
    email,
    ...(withDob && { dob: dob ? noonText(dob) : '', gender }),
    lastName,
    name: fullName(data),
    ...(!withDob && hasTrait('noSubAppYet', edition) && { ebrixAppName: appVariantSelected }),
    version: 'v2',
  };
}
