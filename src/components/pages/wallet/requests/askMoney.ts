import { unlessLeft } from '@/api/asker';
import { change } from '@/api/call';
import { attempts } from '@/api/once/attempts';
import { once } from '@/api/once/once';
import { isSame, isTyped } from '@/api/once/same';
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
  /**
   * Only for the user's own requests: the payments of this amount that had come in while it was open, by ids of the
   * history. A later one may have paid it.
   */
  cameIn?: readonly string[];
};

/** Tells a user who takes a request back if the money may have come meanwhile. */
async function tellIfPaid({ id, who, amount, cameIn }: Answer) {
  if (!cameIn) return;
  const rows = (await moneyIn())?.(amount);
  if (!rows) throw new Error('The history can’t be read');
  const titles = rows.filter(({ transactionId }) => !cameIn.includes(transactionId)).map(({ title }) => title.id);
  if (titles.length === 0) return;
  const paid = wordOf(words, 'cameIn', { who, amount: inRupiah(text(amount)), titles: titles.join(', ') });
  await tellUntilRead({ id: `requestPaid ${id}`, text: paid, isQuiet: true });
}

/** Ends a request without a payment: the asked person declines it, or the asking one takes it back. */
export const endRequest = once<Answer>({
  name: 'requestEnded',
  what: ({ status, who }) => wordOf(words, status, { who }),
  subject: ({ id }) => id,
  repeat: 'sets',
  async send({ id, status }) {
    // The user's other phone may have paid the request. Then it mustn't look declined.
    const open = status === 'decline' ? await listed(receivedRequests).catch(unlessLeft) : undefined;
    if (open && !open.some(request => request.id === id))
      return { is: 'refused', text: wordOf(words, 'requestOver'), reply: undefined, hasStayed: true };
    return change('wallet.updateRequest', { body: { requestId: id, status } });
  },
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

const saysAsked = ({ amount, note }: Pick<MoneyRequest, 'amount' | 'note'>, said: Ask) =>
  text(amount) === said.amount && isTyped(note, said.note);

const sentTo = async ({ requestTo: { username } }: Ask) =>
  (await listed(sentRequests)).filter(({ requestTo }) => requestTo.username === username);

/** In ms: equal requests within this time come from one press. */
const AT_ONCE = 30_000;

/**
 * Takes back the copies of a request that the line has sent by itself. One stays, and the asked person no longer sees
 * the others.
 */
async function removeCopies(ask: Ask, found?: Listed) {
  const all = (await attempts.all()).filter(({ row, said }) => row === 'moneyAsked' && isSame(said, ask));
  const [attempt] = all;
  // A user who has sent the request twice wanted both.
  if (!attempt || all.length > 1 || Date.now() - Number(attempt.mark) > AT_ONCE) return;
  const there = (await sentTo(ask)).filter(({ id, ...one }) => !attempt.before.includes(id) && saysAsked(one, ask));
  const { id: own } = found ?? there[0] ?? {};
  for (const { id } of there)
    if (id !== own) await change('wallet.updateRequest', { body: { requestId: id, status: 'cancel' } });
}

/** Asks somebody for money. */
export const sendRequest = once<Ask, Listed>({
  name: 'moneyAsked',
  what: ({ amount, requestTo }) => wordOf(words, 'moneyFrom', { amount: inRupiah(amount), who: requestTo.name }),
  subject: ({ requestTo }) => requestTo.username,
  repeat: 'adds',
  send: body => change('wallet.requestMoney', { body }),
  look: sentTo,
  says: saysAsked,
  arrived: (ask, found) => void removeCopies(ask, found).catch(unlessLeft),
});
