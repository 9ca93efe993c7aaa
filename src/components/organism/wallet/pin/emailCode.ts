import { unlessLeft } from '@/api/asker';
import { ask, change, type Outcome } from '@/api/call';
import { accountIn } from '../walletAnswers';

/**
 * Has the wallet check the code that it sent by e-mail. A code works once, and lines repeat requests by themselves:
 * where it `opensWallet` for somebody who had none, a wallet that is there tells more than a no to the second copy.
 */
export async function checkEmailCode(otp: string, email: string, opensWallet: boolean): Promise<Outcome> {
  const outcome = await change('wallet.verifyToken', { body: { otp, email } });
  if (outcome.is === 'done' || !opensWallet) return outcome;
  const answer = await ask('wallet.walletBalance').catch(unlessLeft);
  return answer && accountIn(answer) === 'there' ? { is: 'done', reply: answer.reply } : outcome;
}
