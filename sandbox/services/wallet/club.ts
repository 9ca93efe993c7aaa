/*
 * Takes the car club's fee in two ways and marks the payer's profile as a member. The wallet call
 * moves the fee out of the user's balance through pay, while the payment page books it as money
 * from outside. Both ways check the request first and admit the user last, so a refused payment
 * leaves the profile as it was.
 */
import { type Call, reply } from '../../calls.ts';
import { speaker } from '../../pages/layout.ts';
import { payerOf, paymentPage } from '../../pages/payment.ts';
import type { User } from '../../people.ts';
import type { Sandbox } from '../../sandbox.ts';
import { deposit } from './outside.ts';
import { pay } from './paying.ts';
import { done, no } from './replies.ts';

const club = 'Lintro Club';
const FEE = 1;
const wrongFee = no('4601', 'The membership costs Rp1', 'Biaya keanggotaan adalah Rp1');

/** The car club's fee, paid from the wallet or on the wallet's payment page. */
export function clubFee(sandbox: Sandbox) {
  const { users, money, route } = sandbox;

  const admit = ({ profile }: User) => {
    profile.clubMembership = true;
  };

  sandbox.answer('wallet.walletPayment', ({ me, body }) => {
    const { amount, type, basket } = body;
    // The body is compared as exact text, so a numeric 1 is refused just like a wrong amount.
    const isFee = amount === '1' && type === 'clubmembership' && basket === 'clubmembership,1,1,1';
    const result = isFee ? pay(sandbox, me, { to: { [club]: FEE }, title: club, bought: true }) : { refused: wrongFee };
    if ('refused' in result) return { ...result.refused, result: 'FAILED' };
    admit(me);
    return { ...done, result: 'SUCCESS' };
  });

  /** The member whom the page's address names, if the rest of it is right. */
  function memberOf(call: Call): User | undefined {
    const { query } = call;
    // The token is looked up only after the other parameters match; undefined covers both kinds of
    // failure.
    const isFee = Number(query.amount) === FEE && query.type === 'clubmembership' && query.paymentChannel === '15';
    return isFee ? payerOf(call, users, 'walletAccessToken') : undefined;
  }
  const noSuchPayment = () => reply(400, { success: false, message: 'This payment can’t be made' });

  route('wallet', 'GET', '/ovra/v1/payment', call =>
    memberOf(call)
      ? paymentPage(call, {
          amount: FEE,
          order: `${club}, ${call.query.name ?? ''}`,
          method: speaker(call)('Card or internet banking', 'Kartu atau internet banking'),
          isReal: true,
        })
      : noSuchPayment(),
  );
  route('wallet', 'POST', '/ovra/v1/payment', call => {
    // The POST checks its own address again and doesn't rely on the page having been opened
    // before.
    const payer = memberOf(call);
    if (!payer) return noSuchPayment();
    // The payer's wallet isn't touched, so neither a balance nor a PIN is needed here.
    deposit(money(), club, FEE, { title: `${club}, ${payer.profile.name}` });
    admit(payer);
    return { success: true };
  });
}
