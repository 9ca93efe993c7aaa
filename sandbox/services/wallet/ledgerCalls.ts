import { text } from '../../../src/api/read.ts';
import { reply } from '../../calls.ts';
import type { Ledger } from '../../ledger.ts';
import { rupiah } from '../../pages/layout.ts';
import type { Sandbox } from '../../sandbox.ts';
import { ownerOfAccount } from './banks.ts';
import { deposit } from './outside.ts';
import { rupiahIn } from './replies.ts';
import type { Ask } from './requests.ts';
import { transfer } from './transfers.ts';

/** Control calls for tests and people: they show all accounts, and let other users pay and ask for money. */
export function ledgerCalls(sandbox: Sandbox, ask: Ask) {
  const { users, money, points, control, deliver } = sandbox;
  const no = (message: string) => reply(400, { success: false, message });
  const badAmount = no('"amount" is a whole number of rupiah above zero');

  const booksOf = (ledger: Ledger) => ({
    accounts: ledger.accounts().map(id => {
      const owner = users.all().find(({ wallet, username }) => wallet?.ovraId === id || username === id);
      return { id, balance: ledger.balance(id), ...(owner && { name: owner.profile.name, username: owner.username }) };
    }),
    movements: ledger.of(),
  });

  control('GET', '/sandbox/ledger', () => ({ ...booksOf(money()), points: booksOf(points()) }));

  /** Pays money in at a bank or a cash desk, as the app's guides describe. */
  function payIn(body: Record<string, unknown>) {
    const owner = ownerOfAccount(users, text(body.to)) ?? users.byPhone(text(body.to));
    const amount = rupiahIn(body.amount);
    if (!owner?.wallet) return no('"to" is no account number of a wallet');
    if (!amount) return badAmount;
    deliver({ to: owner.phone, text: `${rupiah(amount)} has arrived in your OVRA wallet.` });
    const title = text(body.note) || 'Isi saldo';
    return { success: true, movement: deposit(money(), owner.wallet.ovraId, amount, { title }) };
  }

  control('POST', '/sandbox/money', ({ body }) => {
    if (!body.from) return payIn(body);
    const [from, to] = [users.byPhone(text(body.from)), users.byPhone(text(body.to))];
    const note = text(body.note);
    if (!from || !to?.wallet) return no('"from" and "to" are phone numbers of users with a wallet');
    // The amount is passed on unchecked, to try an app with amounts that no app would send.
    if (body.ask) return { success: true, request: ask(from, to, { amount: body.amount, note }) };
    const amount = rupiahIn(body.amount);
    if (!amount) return badAmount;
    const result = transfer(sandbox, from, { to, amount, note });
    return 'paid' in result ? { success: true, movement: result.paid } : no(result.refused.message);
  });
}
