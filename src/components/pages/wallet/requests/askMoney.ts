import { change } from '@/api/call';
import { isTyped, once } from '@/api/once/once';
import { text } from '@/api/read';
import { inRupiah } from '@/components/organism/wallet/rupiah';
import { wordOf } from '@/translations/words';
import { words } from '../words';
import { type MoneyRequest, receivedRequests, sentRequests } from './moneyRequest';

type Listed = MoneyRequest & { id: string };

async function listed(load: typeof sentRequests): Promise<Listed[]> {
  const requests = await load();
  if (!requests) throw new Error('The requests can’t be read');
  return requests.map(request => ({ ...request, id: request._id }));
}

type Answer = { id: string; status: 'decline' | 'cancel'; who: string };

/** Ends a request without money: by a no of who was asked, or because who has asked for it thinks better of it. */
export const endRequest = once<Answer>({
  name: 'requestEnded',
  what: ({ status, who }) => wordOf(words, status, { who }),
  subject: ({ id }) => id,
  repeat: 'sets',
  send: ({ id, status }) => change('wallet.updateRequest', { body: { requestId: id, status } }),
  async look({ id, status }) {
    const open = await listed(status === 'cancel' ? sentRequests : receivedRequests);
    return open.some(request => request.id === id) ? [] : [{ id }];
  },
});

type Ask = Pick<MoneyRequest, 'note'> & {
  amount: string;
  requestBy: Partial<Record<keyof MoneyRequest['requestBy'], unknown>>;
  requestTo: MoneyRequest['requestTo'];
};

/** Asks somebody for money, once, and for as much as was said last. */
export const askMoney = once<Ask, Listed>({
  name: 'moneyAsked',
  what: ({ amount, requestTo }) => wordOf(words, 'moneyFrom', { amount: inRupiah(amount), who: requestTo.name }),
  subject: ({ requestTo }) => requestTo.username,
  // Who is asked for a taxi as well still owes the lunch.
  isAgain: ({ note }, former) => isTyped(former.note, note),
  repeat: 'adds',
  send: body => change('wallet.requestMoney', { body }),
  look: async ({ requestTo: { username } }) =>
    (await listed(sentRequests)).filter(({ requestTo }) => requestTo.username === username),
  says: (found, { amount, note }) => text(found.amount) === amount && isTyped(found.note, note),
  takeBack: ({ id }) => change('wallet.updateRequest', { body: { requestId: id, status: 'cancel' } }),
});
