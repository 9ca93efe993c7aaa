import type { Sandbox } from '../../sandbox.ts';
import { account } from './account.ts';
import { histories } from './history.ts';
import { ledgerCalls } from './ledgerCalls.ts';
import { requests } from './requests.ts';
import { transfers } from './transfers.ts';

/** The wallet: everyone's account, and what moves between them and the world. */
export function wallet(sandbox: Sandbox) {
  account(sandbox);
  transfers(sandbox);
  histories(sandbox);
  ledgerCalls(sandbox, requests(sandbox));
}
