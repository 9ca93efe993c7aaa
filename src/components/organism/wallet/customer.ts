import { call } from '@/api/call';
import { at } from '@/api/read';
import { store } from '@/store/store';
import { setUserType } from '@/store/user';
import { pinSetStatus } from '@/store/wallet';
import { type Customer, readCustomer } from './walletAnswers';

/** Keeps what other pages go by: whether there is a PIN, and which kind of account it is. */
function keepCustomer(reply: unknown): Customer | undefined {
  const customer = readCustomer(reply);
  if (!customer) return undefined;
  store.dispatch(pinSetStatus(customer.statusPin));
  if (customer.type) store.dispatch(setUserType(customer.type));
  return customer;
}

/** Whom the wallet knows the user as. Fails without an answer. */
export async function askCustomer(): Promise<unknown> {
  const reply = await call('wallet.customerInquiry', { body: {} });
  keepCustomer(reply);
  return reply;
}

/** The service has locked the wallet; nothing when its answer doesn't say. */
export function isLocked(reply: unknown): boolean | undefined {
  const customer = at(reply, 'customer');
  return customer ? at(customer, 'status') === 'L' : undefined;
}
