import dayjs from 'dayjs';
import { at, text } from '@/api/read';
import { askCustomer } from '@/components/organism/wallet/customer';
import { store } from '@/store/store';
import type { TestedPerson } from './testReport';

const genders: Partial<Record<string, string>> = { M: 'male', F: 'female' };

/** What the wallet knows of the user; nothing where there is none. */
export async function askTestedPerson(): Promise<Partial<TestedPerson>> {
  try {
    const customer = at(await askCustomer(), 'customer');
    return { gender: genders[text(at(customer, 'gender'))] ?? '', cardid: text(at(customer, 'identityNo')) };
  } catch {
    return {};
  }
}

/** The user, as the sign-in knows them. */
export function signedInPerson(): TestedPerson {
  const { user, userDOB } = store.getState().userData;
  const birth = dayjs(userDOB);
  const dob = userDOB && birth.isValid() ? birth.format('YYYY-MM-DD') : '';
  return { name: text(user.name), dob, gender: '', cardid: '' };
}

/** What is known by now goes into the fields that nobody has filled in. */
export const filledIn = (typed: TestedPerson, known: Partial<TestedPerson>): TestedPerson => ({
  ...typed,
  gender: typed.gender || (known.gender ?? ''),
  cardid: typed.cardid || (known.cardid ?? ''),
});
