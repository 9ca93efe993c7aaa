/*
 * Puts the wallet service together by handing one and the same sandbox to each of its parts, so a
 * new part takes effect only once it is called here too.
 */
import type { Sandbox } from '../../sandbox.ts';
import { account } from './account.ts';
import { accountPages } from './accountPages.ts';
import { banks } from './banks.ts';
import { bills } from './bills/bills.ts';
import { clubFee } from './club.ts';
import { histories } from './history.ts';
import { ledgerCalls } from './ledgerCalls.ts';
import { paymentsByCode } from './merchants.ts';
import { points } from './points.ts';
import { promotionsAndShop } from './promotions.ts';
import { requests } from './requests.ts';
import { transfers } from './transfers.ts';

/** The wallet service: all users' accounts, and payments between them and the outside. */
export function wallet(sandbox: Sandbox) {
  account(sandbox);
  accountPages(sandbox);
  promotionsAndShop(sandbox);
  transfers(sandbox);
  histories(sandbox);
  points(sandbox);
  bills(sandbox);
  paymentsByCode(sandbox);
  banks(sandbox);
  clubFee(sandbox);
  // requests runs first, because ledgerCalls takes what it returns as its second argument.
  ledgerCalls(sandbox, requests(sandbox));
}
