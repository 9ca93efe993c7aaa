import { randomUUID } from 'node:crypto';
import { text } from '../../../src/api/read.ts';

const LIFE = 15 * 60_000;

type Answer = Record<string, unknown>;
type Waiting<Order> = {
  owner: string;
  trackingId: string;
  until: number;
  order: Order;
  /** The first answers, by the part of the order that was paid. */
  answers: Map<string, Answer>;
};
type Settling<Order> = {
  pay: (order: Order, isLate: boolean) => Answer;
  /** The chosen part, for orders that offer a choice. */
  part?: string;
};

/** Payments that were prepared, and wait for the owner's confirmation. */
export class Orders<Order> {
  #waiting = new Map<string, Waiting<Order>>();

  /** Prepares a payment, and returns the pair of ids that identifies it. */
  prepare(owner: string, transactionId: string, order: Order) {
    const trackingId = randomUUID();
    this.#waiting.set(transactionId, { owner, trackingId, until: Date.now() + LIFE, order, answers: new Map() });
    return { trackingId, transactionId };
  }

  /** The owner's order under this pair. */
  find(owner: string, ids: Record<string, unknown>): Order | undefined {
    return this.#find(owner, ids)?.order;
  }

  /**
   * Carries the order out once. All further copies of the request get the first answer, so one that arrives late moves
   * no money.
   */
  settle(owner: string, ids: Record<string, unknown>, { pay, part = '' }: Settling<Order>): Answer | undefined {
    const waiting = this.#find(owner, ids);
    if (!waiting) return undefined;
    const { answers, order, until } = waiting;
    const answer = answers.get(part) ?? pay(order, Date.now() > until);
    answers.set(part, answer);
    return answer;
  }

  #find(owner: string, { trackingId, transactionId }: Record<string, unknown>) {
    const waiting = this.#waiting.get(text(transactionId));
    return waiting?.owner === owner && waiting.trackingId === trackingId ? waiting : undefined;
  }
}
