import { change } from '@/api/call';
import { once } from '@/api/once/once';
import { isTyped } from '@/api/once/same';
import { text } from '@/api/read';
import { tellUntilRead } from '@/api/unread';
import { inRupiah } from '@/components/organism/wallet/rupiah';
import { wordOf } from '@/translations/words';
import { words } from '../words';
import { type MoneyRequest, moneyIn, receivedRequests, sentRequests } from './moneyRequest';

type Listed = MoneyRequest & { id: string };

async function listed(load: typeof sentRequests): Promise<Listed[]> {
  const requests = await load();
  if (!requests) throw new Error('The requests can’t be read');
  return requests.map(request => ({ ...request, id: request._id }));
}

type Answer = {
  id: string;
  status: 'decline' | 'cancel';
  who: string;
  amount: MoneyRequest['amount'];
  /** Of one's own: what had come in of its amount while it was open, by ids of the history. What comes later may pay it. */
  cameIn?: readonly string[];
};

/** Who takes a request back may have got the money meanwhile. */
async function tellIfPaid({ id, who, amount, cameIn }: Answer) {
  if (!cameIn) return;
  const rows = (await moneyIn())?.(amount);
  if (!rows) throw new Error('The history can’t be read');
  const titles = rows.filter(({ transactionId }) => !cameIn.includes(transactionId)).map(({ title }) => title.id);
  if (titles.length === 0) return;
  const paid = wordOf(words, 'cameIn', { who, amount: inRupiah(text(amount)), titles: titles.join(', ') });
  await tellUntilRead({ id: `requestPaid ${id}`, text: paid, isQuiet: true });
}

/** Ends a request without money: by a no of who was asked, or because who has asked for it thinks better of it. */
export const endRequest = once<Answer>({
  name: 'requestEnded',
  what: ({ status, who }) => wordOf(words, status, { who }),
  subject: ({ id }) => id,
  repeat: 'sets',
  send: ({ id, status }) => change('wallet.updateRequest', { body: { requestId: id, status } }),
  async look({ id, status }) {
    const open = await listed(status === 'cancel' ? sentRequests : receivedRequests);
    return !open.some(request => request.id === id);
  },
  arrived: answer => answer.status === 'cancel' && tellIfPaid(answer),
});

type Ask = Pick<MoneyRequest, 'note'> & {
  amount: string;
  requestBy: Partial<Record<keyof MoneyRequest['requestBy'], unknown>>;
  requestTo: MoneyRequest['requestTo'];
};

const isAlike = (one: Pick<Ask, 'amount' | 'note'>, other: Pick<Ask, 'amount' | 'note'>) =>
  one.amount === other.amount && isTyped(one.note, other.note);

/** Asks somebody for money. */
export const sendRequest = once<Ask, Listed>({
  name: 'moneyAsked',
  what: ({ amount, requestTo }) => wordOf(words, 'moneyFrom', { amount: inRupiah(amount), who: requestTo.name }),
  subject: ({ requestTo }) => requestTo.username,
  repeat: 'adds',
  send: body => change('wallet.requestMoney', { body }),
  look: async ({ requestTo: { username } }) =>
    (await listed(sentRequests)).filter(({ requestTo }) => requestTo.username === username),
  says: ({ amount, note }, said) => isAlike({ amount: text(amount), note }, said),
});
