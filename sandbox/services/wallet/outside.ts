import { exchange, type Ledger, type Moment, type Story } from '../../ledger.ts';

/** The account for money from outside: banks, shops, gifts. */
export const outside = 'outside';

/** Pays money from outside into an account; below zero it is taken out. */
export const deposit = (money: Ledger, account: string, amount: number, story: Story & Moment) =>
  money.move(exchange(outside, account, amount), story);
