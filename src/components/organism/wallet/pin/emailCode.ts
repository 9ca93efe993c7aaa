import { unlessLeft } from '@/api/asker';
import { ask, change, type Outcome } from '@/api/call';
import { accountIn } from '../walletAnswers';

/**
 * Has the wallet check the code that it sent by e-mail. A code works once, and the line may send it twice, so a refusal
 * can be for the second copy. With `opensWallet`, a wallet that exists now proves that the code was right.
 */
export async function checkEmailCode(otp: string, email: string, opensWallet: boolean): Promise<Outcome> {
  const outcome = await change('wallet.verifyToken', { body: { otp, email } });
  if (outcome.is === 'done' || !opensWallet) return outcome;
  const answer = await ask('wallet.walletBalance').catch(unlessLeft);
  return answer && accountIn(answer) === 'there' ? { is: 'done', reply: answer.reply } : outcome;
}
