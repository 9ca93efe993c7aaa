import type { Movement, Story } from '../../ledger.ts';
import type { User } from '../../people.ts';
import type { Sandbox } from '../../sandbox.ts';
import { locked, type No, noPin, noWallet, tooLittle } from './replies.ts';

/** The account that every fee goes to. */
export const fees = 'fees';

/** The reason why a user can't pay this amount, if there is one. */
export function whyNot({ money }: Sandbox, { wallet }: User, amount: number): No | undefined {
  if (!wallet) return noWallet;
  if (wallet.status === 'L') return locked;
  if (!wallet.pin) return noPin;
  return amount > money().balance(wallet.ovraId) ? tooLittle : undefined;
}

type Payment = Story & {
  /** The receiving accounts with their amounts. */
  to: Record<string, number>;
  /** The movement's id, if the payment was prepared before. */
  id?: string;
};

/** Moves money out of a user's wallet, or returns the reason why not. */
export function pay(sandbox: Sandbox, payer: User, { to, ...story }: Payment): { paid: Movement } | { refused: No } {
  const shares = Object.entries(to);
  const total = shares.reduce((sum, [, amount]) => sum + amount, 0);
  const refused = whyNot(sandbox, payer, total);
  if (refused || !payer.wallet) return { refused: refused ?? noWallet };
  const lines = shares.map(([account, amount]) => ({ account, amount }));
  return { paid: sandbox.money().move([{ account: payer.wallet.ovraId, amount: -total }, ...lines], story) };
}

/** Adds a refused payment to the history. */
export function noteRefusal({ money }: Sandbox, { wallet }: User, story: { id: string; title: string; tried: number }) {
  if (wallet) money().move([{ account: wallet.ovraId, amount: 0 }], story);
}
