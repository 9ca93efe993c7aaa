/*
 * Sends money from a wallet to a bank account in two requests. The first finds the account's
 * holder, works out the fee and keeps the transfer as an order under the user's name. The second
 * must name that order and repeat its amount, and then the payment is made from the stored order,
 * not from the request. Accounts that are really wallets are paid to the wallet itself, others to
 * the bank's name.
 */
import { text } from '../../../src/api/read.ts';
import type { People, User } from '../../people.ts';
import type { Sandbox } from '../../sandbox.ts';
import { bankNames } from './bankNames.ts';
import { holderOf } from './holders.ts';
import { Orders } from './orders.ts';
import { fees, noteRefusal, pay, whyNot } from './paying.ts';
import { badAmount, done, no, rupiahIn, toOneself, tooLate, unknownOrder } from './replies.ts';

const FEE = 6500;

const notUpgraded = no('4009', 'Upgrade your account first', 'Tingkatkan akun kamu dulu');
const unknownAccount = no('4501', 'No such bank account', 'Nomor rekening tidak ditemukan');

/** The banks' numbers for wallets: the bank's own code, then the wallet's ten digits. */
const virtualAccount = /^(?:0|51490|890700|(?:013)?856666|(?:506)?904401|899)?(\d{10})$/;

/** The owner of the wallet with this number at a bank or a cash desk. */
export const ownerOfAccount = (users: People, number: string): User | undefined => {
  // The last ten digits are the wallet's, whatever stands before them: 08110000111 and
  // 8998110000111 both give 8110000111. Blanks are dropped first, and a number that doesn't fit
  // leaves id undefined.
  const [, id] = virtualAccount.exec(number.replace(/\s/g, '')) ?? [];
  return id ? users.all().find(({ wallet }) => wallet?.ovraId === id) : undefined;
};

type Transfer = { amount: number; fee: number; holder: string; bank: string; account: string; wallet?: string };

/** Transfers from the wallet to a bank account; some of the banks' accounts are wallets too. */
export function banks(sandbox: Sandbox) {
  const { users } = sandbox;
  const orders = sandbox.state(() => new Orders<Transfer>());

  function accountAt(bankCode: string, account: string) {
    const bank = bankNames[bankCode];
    if (!bank) return undefined;
    // Other banks reach wallets through these prefixes. Such an account must belong to a wallet's
    // owner; it never falls back to an ordinary holder.
    const isWallet = bankCode === '899' || /^(856666|904401)/.test(account);
    const owner = isWallet ? ownerOfAccount(users, account) : undefined;
    if (isWallet) return owner && { bank, holder: owner.profile.name, wallet: owner.wallet?.ovraId };
    const holder = holderOf(account);
    return holder ? { bank, holder } : undefined;
  }

  sandbox.answer('wallet.transferInit', ({ me, body }) => {
    const amount = rupiahIn(body.amount);
    const [account, code] = [text(body.accountNumber).trim(), text(body.bankCode)];
    const found = accountAt(code, account);
    if (me.wallet?.type === 'N') return notUpgraded;
    if (!amount) return badAmount;
    if (!found) return unknownAccount;
    // Only the bank code makes a transfer free. A wallet reached through another bank's number
    // still costs the fee.
    const fee = code === '899' ? 0 : FEE;
    // The check covers amount and fee together: 100000 to another bank needs 106500. Nothing is
    // reserved here, so the payment can still be refused later.
    const refused = found.wallet === me.wallet?.ovraId ? toOneself : whyNot(sandbox, me, amount + fee);
    if (refused) return refused;
    return {
      ...done,
      ...orders().prepare(me.username, sandbox.money().newId(), { ...found, amount, fee, account }),
      senderDisclosure: { amountToTransfer: amount, fee },
      receiverDisclosure: { receiverName: found.holder, receiverAccountId: account },
    };
  });

  sandbox.answer('wallet.transferPay', ({ me, body }) => {
    const order = orders().find(me.username, body);
    // The amount is repeated without the fee, so an order for 100000 with a fee of 6500 expects
    // "100000".
    if (!order || text(body.amount) !== String(order.amount) || body.type !== 'bankTransfer') {
      return { ...unknownOrder, result: 'FAILED' };
    }
    const id = text(body.transactionId);
    const answer = orders().settle(me.username, body, {
      pay({ amount, fee, holder, bank, wallet }, isLate) {
        const title = `Transfer ke ${holder}, ${bank}`;
        const result = isLate
          ? { refused: tooLate }
          : pay(sandbox, me, {
              id,
              to: { [wallet ?? bank]: amount, ...(fee && { [fees]: fee }) },
              title,
              received: `Transfer dari ${me.profile.name}`,
              note: text(body.remarks).trim(),
            });
        if ('paid' in result) return { ...done, result: 'SUCCESS' };
        // Late orders come through here too, and the sum noted includes the fee.
        noteRefusal(sandbox, me, { id, title, tried: amount + fee });
        return { ...result.refused, result: 'FAILED' };
      },
    });
    return answer ?? { ...unknownOrder, result: 'FAILED' };
  });
}
