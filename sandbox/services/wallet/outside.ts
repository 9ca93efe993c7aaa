import type { Ledger, Story } from '../../ledger.ts';

/** Where money comes from that wasn't here before: banks, shops, gifts. */
export const outside = 'outside';

/** Pays into an account from outside; below zero it takes out. */
export const deposit = (money: Ledger, account: string, amount: number, story: Story & { at?: Date }) =>
  money.move(
    [
      { account: outside, amount: -amount },
      { account, amount },
    ],
    story,
  );
