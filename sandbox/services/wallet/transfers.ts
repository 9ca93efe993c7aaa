/*
 * Moves money from one wallet to another. paymentInit checks the order and stores it under a new
 * id without moving anything; paymentSend then settles it with the receiver and amount that were
 * stored, not with values from the second call. Both the second step and other callers pay through
 * transfer, which sends the receiver a message once the money has moved.
 */
import { text } from '../../../src/api/read.ts';
import { rupiah } from '../../pages/layout.ts';
import type { User } from '../../people.ts';
import type { Sandbox } from '../../sandbox.ts';
import { Orders } from './orders.ts';
import { noteRefusal, pay, whyNot } from './paying.ts';
import { badAmount, done, noReceiver, rupiahIn, toOneself, tooLate, unknownOrder } from './replies.ts';

type Transfer = { to: User; amount: number; note: string };

/**
 * Used for payments and for noted refusals, so both carry the same title.
 */
const titleFor = ({ profile }: User) => `Transfer ke ${profile.name}`;

/** The owner of a wallet, by its id or by their e-mail address. */
function findReceiver({ users }: Sandbox, typed: string): User | undefined {
  // Blanks and capitals in an e-mail address don't matter. Only the first address of a profile
  // counts, and only if its owner has a wallet.
  const wanted = typed.trim().toLowerCase();
  return users
    .all()
    .find(
      ({ wallet, profile }) =>
        wallet?.ovraId === wanted || (wallet && profile.emails[0]?.address.toLowerCase() === wanted),
    );
}

/** Moves money from one user to another, who gets a text message. */
export function transfer(sandbox: Sandbox, from: User, { to, amount, note, id }: Transfer & { id?: string }) {
  // Checked here as well as in findReceiver, because transfer can be called without a prepared
  // order.
  if (!to.wallet) return { refused: noReceiver };
  const result = pay(sandbox, from, {
    to: { [to.wallet.ovraId]: amount },
    id,
    title: titleFor(to),
    received: `Transfer dari ${from.profile.name}`,
    note,
  });
  if ('paid' in result) {
    const words = `${from.profile.name} sent you ${rupiah(amount)}.`;
    sandbox.deliver({ to: to.phone, text: note ? `${words} “${note}”` : words });
  }
  return result;
}

/** Transfers between wallets, in two steps: the first prepares, the second pays. */
export function transfers(sandbox: Sandbox) {
  const orders = sandbox.state(() => new Orders<Transfer>());

  sandbox.answer('wallet.paymentInit', ({ me, body }) => {
    const amount = rupiahIn(body.amount);
    if (!amount) return badAmount;
    const to = findReceiver(sandbox, text(body.receiverAccountId));
    // The first reason wins: the receiver is looked at before the payer's own wallet and balance.
    const refused = !to ? noReceiver : to === me ? toOneself : whyNot(sandbox, me, amount);
    // refused is already set when there is no receiver; testing "to" again tells the compiler that
    // it is defined below.
    if (refused || !to) return refused ?? noReceiver;
    const order = { to, amount, note: text(body.remarks).trim() };
    return { ...done, ...orders().prepare(me.username, sandbox.money().newId(), order) };
  });

  sandbox.answer('wallet.paymentSend', ({ me, body }) => {
    const id = text(body.transactionId);
    const answer = orders().settle(me.username, body, {
      pay(order, isLate) {
        // The payment gets the id of the order, so the histories of both sides show the id that
        // the first step handed out.
        const result = isLate ? { refused: tooLate } : transfer(sandbox, me, { ...order, id });
        if ('paid' in result) return { ...done, transactionId: id };
        // A payment that fails at the second step is noted with the amount that was tried;
        // refusals at the first step are not.
        noteRefusal(sandbox, me, { id, title: titleFor(order.to), tried: order.amount });
        return result.refused;
      },
    });
    return answer ?? unknownOrder;
  });
}
