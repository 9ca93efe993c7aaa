import { randomUUID } from 'node:crypto';
import { text } from '../../../src/api/read.ts';

const LIFE = 15 * 60_000;

type Answer = Record<string, unknown>;
type Waiting<Order> = { owner: string; trackingId: string; until: number; order: Order; answer?: Answer };

/** Payments that were prepared and wait for their owner's word. */
export class Orders<Order> {
  #waiting = new Map<string, Waiting<Order>>();

  /** The pair of ids that the payment is known by from now on. */
  prepare(owner: string, transactionId: string, order: Order) {
    const trackingId = randomUUID();
    this.#waiting.set(transactionId, { owner, trackingId, until: Date.now() + LIFE, order });
    return { trackingId, transactionId };
  }

  /** The owner's order under this pair. */
  find(owner: string, ids: Record<string, unknown>): Order | undefined {
    return this.#find(owner, ids)?.order;
  }

  /**
   * Carries the order out, once. Paid or refused, every further copy of the request gets the first answer again, so a
   * copy that was long on its way moves nothing.
   */
  settle(owner: string, ids: Record<string, unknown>, pay: (order: Order, isLate: boolean) => Answer) {
    const waiting = this.#find(owner, ids);
    if (!waiting) return undefined;
    waiting.answer ??= pay(waiting.order, Date.now() > waiting.until);
    return waiting.answer;
  }

  #find(owner: string, { trackingId, transactionId }: Record<string, unknown>) {
    const waiting = this.#waiting.get(text(transactionId));
    return waiting?.owner === owner && waiting.trackingId === trackingId ? waiting : undefined;
  }
}
