import dayjs from 'dayjs';
import { at, text } from '@/api/read';
import { askCustomer } from '@/components/organism/wallet/customer';
import { store } from '@/store/store';
import type { TestedPerson } from './testReport';

const genders: Partial<Record<string, string>> = { M: 'male', F: 'female' };

/** The wallet's data about the user; empty without a wallet. */
export async function askTestedPerson(): Promise<Partial<TestedPerson>> {
  try {
    const customer = at(await askCustomer(), 'customer');
    return { gender: genders[text(at(customer, 'gender'))] ?? '', cardid: text(at(customer, 'identityNo')) };
  } catch {
    return {};
  }
}

/** The user's data from the sign-in. */
export function signedInPerson(): TestedPerson {
  const { user, userDOB } = store.getState().userData;
  const birth = dayjs(userDOB);
  const dob = userDOB && birth.isValid() ? birth.format('YYYY-MM-DD') : '';
  return { name: text(user.name), dob, gender: '', cardid: '' };
}

/** Fills the known data into the fields that are still empty. */
export const filledIn = (typed: TestedPerson, known: Partial<TestedPerson>): TestedPerson => ({
  ...typed,
  gender: typed.gender || (known.gender ?? ''),
  cardid: typed.cardid || (known.cardid ?? ''),
});
