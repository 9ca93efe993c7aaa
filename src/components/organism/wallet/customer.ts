import { call } from '@/api/call';
import { at } from '@/api/read';
import { store } from '@/store/store';
import { setUserType } from '@/store/user';
import { pinSetStatus } from '@/store/wallet';
import { type Customer, readCustomer } from './walletAnswers';

/** Stores the parts that other pages need: whether there is a PIN, and the type of the account. */
function keepCustomer(reply: unknown): Customer | undefined {
  const customer = readCustomer(reply);
  if (!customer) return undefined;
  store.dispatch(pinSetStatus(customer.statusPin));
  if (customer.type) store.dispatch(setUserType(customer.type));
  return customer;
}

/** Asks the wallet for its customer record of the user. Throws without an answer. */
export async function askCustomer(): Promise<unknown> {
  const reply = await call('wallet.customerInquiry', { body: {} });
  keepCustomer(reply);
  return reply;
}

/** Whether the service has locked the wallet; `undefined` if its answer doesn't say. */
export function isLocked(reply: unknown): boolean | undefined {
  const customer = at(reply, 'customer');
  return customer ? at(customer, 'status') === 'L' : undefined;
}
