import { exchange, type Ledger, type Moment, type Story } from '../../ledger.ts';

/** Where money comes from that wasn't here before: banks, shops, gifts. */
export const outside = 'outside';

/** Pays into an account from outside; below zero it takes out. */
export const deposit = (money: Ledger, account: string, amount: number, story: Story & Moment) =>
  money.move(exchange(outside, account, amount), story);
