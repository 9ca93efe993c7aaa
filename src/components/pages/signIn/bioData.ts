import { emailForm } from '@/components/organism/forms/Form';
import type { Edition } from '@/config/edition';
import { has } from '@/config/traits';

type Of = Pick<Edition, 'build' | 'variant'>;

/** What the user fills in to complete an account. */
export type BioData = {
  firstName: string;
  lastName: string;
  email: string;
  checked: boolean;
  /** The `appName` of the ebrix edition's sub-app. */
  appVariantSelected: string;
  dob?: Date;
  gender: '' | 'male' | 'female';
};

export const noApp = 'not-selected';

export type BioDataFlag = 'name' | 'email' | 'dob' | 'terms';

type Check = {
  fails: (data: BioData, now: Date, edition: Of) => boolean;
  /** The field that is marked. */
  flag?: BioDataFlag;
  title: string;
  message: string;
};

/** The field counts without the blanks around it, and is sent without them. */
export function trimmed(data: BioData): BioData {
  const { firstName, lastName, email } = data;
  return { ...data, firstName: firstName.trim(), lastName: lastName.trim(), email: email.trim() };
}

export function wholeYears(from: Date, to: Date): number {
  const years = to.getFullYear() - from.getFullYear();
  const anniversary = new Date(from);
  anniversary.setFullYear(from.getFullYear() + years);
  return anniversary > to ? years - 1 : years;
}

const names: Check[] = [
  {
    fails: data => !data.firstName,
    flag: 'name',
    title: 'Nama depan masih kosong',
    message: 'Masukan nama depan anda',
  },
  {
    fails: data => !data.lastName,
    flag: 'name',
    title: 'Nama keluarga masih kosong',
    message: 'Masukan nama keluarga anda',
  },
];

const badEmail = { title: 'Invalid email address', message: 'Please enter valid email address' };
const emailMissing: Check = { fails: data => !data.email, flag: 'email', ...badEmail };
const emailUnclear: Check = { fails: data => !emailForm.test(data.email), flag: 'email', ...badEmail };
const termsOpen: Check = {
  fails: data => !data.checked,
  flag: 'terms',
  title: 'Please check terms & condition',
  message: '',
};

/** In this order; the first that fails is told. */
export const usualChecks: Check[] = [
  ...names,
  emailMissing,
  {
    // A sub-app that was taken before stays: only the edition itself still has to become one.
    fails: (data, _now, edition) => has('noSubAppYet', edition) && data.appVariantSelected === noApp,
    title: 'App not selected',
    message: 'Please select app !',
  },
  emailUnclear,
  termsOpen,
];

const badDob = { flag: 'dob', title: 'DOB Error' } as const;

export const checksWithDob: Check[] = [
  ...names,
  emailMissing,
  emailUnclear,
  { fails: data => !data.dob, ...badDob, message: 'Please enter dob correctly' },
  {
    fails: (data, now) => !!data.dob && wholeYears(data.dob, now) < 10,
    ...badDob,
    message: 'You should be 10+ to use app.',
  },
  termsOpen,
];

export const failingCheck = (checks: Check[], data: BioData, now: Date, edition: Of) =>
  checks.find(check => check.fails(data, now, edition));

/** How the form of an edition differs from the others. */
export type BioDataForm = {
  checks: Check[];
  /** E-mail code, wallet account and PIN come before the names are saved. */
  wallet: boolean;
  /** Date of birth and gender are asked for, and sent. */
  withDob: boolean;
  emailExists: string;
};

export const forms = {
  FirstBioDataPage: { checks: usualChecks, wallet: true, withDob: false, emailExists: 'Email Already exists' },
  FirstBioDataPageOV: { checks: checksWithDob, wallet: true, withDob: true, emailExists: 'Email Aleary exists' },
  DuvevErovFirstBioData: { checks: usualChecks, wallet: false, withDob: false, emailExists: 'Email Already exists' },
} as const satisfies Record<string, BioDataForm>;

export const fullName = ({ firstName, lastName }: Pick<BioData, 'firstName' | 'lastName'>) =>
  `${firstName} ${lastName}`;

/** What the chat server is told of the user. */
export function nameBody(data: BioData, { withDob }: BioDataForm, edition: Of) {
  const { firstName, lastName, email, dob, gender, appVariantSelected } = data;
  return {
    firstName,
    email,
    ...(withDob && { dob: dob?.toISOString() ?? '', gender }),
    lastName,
    name: fullName(data),
    ...(!withDob && has('noSubAppYet', edition) && { ebrixAppName: appVariantSelected }),
    version: 'v2',
  };
}
