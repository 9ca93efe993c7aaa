import type { TextInputProps } from 'react-native';
import { number } from '@/api/read';
import { emailForm } from '@/components/organism/forms/Form';
import type { TravelInfoFields } from './purchase';

/**
 * A name of any number of words, as most people here have. It has to be the real one: a policy in another name is worth
 * nothing in a hospital.
 */
const isName = (text: string) => /^[\p{L}\p{M}.'’ -]*\p{L}[\p{L}\p{M}.'’ -]*$/u.test(text);
const isPhone = (text: string) => text.length > 9 && number(text) !== undefined;
const isFilled = (text: string) => text.trim() !== '';

type PersonalField = {
  key: keyof TravelInfoFields &
    ('name' | 'numId' | 'email' | 'phone' | 'dob' | 'address' | 'bName' | 'bPhone' | 'departureCity');
  hint: string;
  /** The keyboard for the field; left out for a date. */
  input?: Pick<TextInputProps, 'keyboardType' | 'autoCapitalize' | 'autoComplete'>;
  passes: (text: string) => boolean;
  message: string;
};

const example = '(eg- Siti Nur Aini)';

/** The insurer's questions about the buyer, and about the person who gets the money. */
export const personalFields: readonly PersonalField[] = [
  {
    key: 'name',
    hint: `Name ${example}`,
    input: { autoCapitalize: 'words', autoComplete: 'name' },
    passes: isName,
    message: 'Enter Valid Name',
  },
  {
    key: 'numId',
    hint: 'KTP/KITAS/Passport Number',
    input: { autoCapitalize: 'characters' },
    passes: text => text.trim().length > 10,
    message: 'Enter Valid Id',
  },
  {
    key: 'email',
    hint: 'Email',
    input: { keyboardType: 'email-address', autoCapitalize: 'none', autoComplete: 'email' },
    passes: text => emailForm.test(text),
    message: 'Enter Valid Email',
  },
  {
    key: 'phone',
    hint: 'Handphone Number',
    input: { keyboardType: 'phone-pad', autoComplete: 'tel' },
    passes: isPhone,
    message: 'Enter Valid Phone Number',
  },
  { key: 'dob', hint: 'Date of Birth', passes: isFilled, message: 'Enter Valid Date of Birth' },
  { key: 'address', hint: 'Address', input: {}, passes: isFilled, message: 'Enter Valid Address' },
  {
    key: 'bName',
    hint: `Beneficiary Name ${example}`,
    input: { autoCapitalize: 'words' },
    passes: isName,
    message: 'Enter Valid Beneficiary Name',
  },
  {
    key: 'bPhone',
    hint: 'Beneficiary Handphone',
    input: { keyboardType: 'phone-pad' },
    passes: isPhone,
    message: 'Enter Valid Beneficiary Phone',
  },
  { key: 'departureCity', hint: 'Departure City', input: {}, passes: isFilled, message: 'Enter Valid City Name' },
];

export const failingField = (info: TravelInfoFields) => personalFields.find(({ key, passes }) => !passes(info[key]));
