/** One account's part of a movement: below zero, money leaves it. */
export type Line = { account: string; amount: number };

export const exchange = (from: string, to: string, amount: number): Line[] => [
  { account: from, amount: -amount },
  { account: to, amount },
];

/** The description of a movement in the histories. */
export type Story = {
  /** The texts for the payer and for the receiver. */
  title?: string;
  received?: string;
  /** Something was bought, not just passed on. */
  bought?: boolean;
  /** The amount of a payment that failed; its line has zero. */
  tried?: number;
  note?: string;
  refId?: string;
  /** The biller's whole answer, with its receipt. */
  bill?: Record<string, unknown>;
};

export type Movement = Story & { id: string; at: Date; lines: readonly Line[] };
export type Moment = { id?: string; at?: Date };

/** All movements of money, in whole units. An account's balance is the sum of its lines, and is stored nowhere else. */
export class Ledger {
  #movements: Movement[] = [];
  #byAccount = new Map<string, Movement[]>();
  #lastId = 0;

  /** A new id for a movement. */
  newId(): string {
    this.#lastId = Math.max(Date.now(), this.#lastId + 1);
    return String(this.#lastId);
  }

  /** Moves money between accounts; the sum of all lines must be zero. */
  move(lines: readonly Line[], { id = this.newId(), at = new Date(), ...story }: Story & Moment = {}): Movement {
    const sum = lines.reduce((total, { amount }) => total + amount, 0);
    if (sum !== 0 || !lines.every(({ amount }) => Number.isSafeInteger(amount))) {
      throw new Error(`This doesn't add up: ${JSON.stringify(lines)}`);
    }
    const movement = { ...story, id, at, lines };
    this.#movements.push(movement);
    for (const account of new Set(lines.map(line => line.account))) {
      const known = this.#byAccount.get(account);
      if (known) known.push(movement);
      else this.#byAccount.set(account, [movement]);
    }
    return movement;
  }

  accounts = (): string[] => [...this.#byAccount.keys()];

  /** All movements, or those of one account; oldest first. */
  of = (account?: string): readonly Movement[] =>
    account === undefined ? this.#movements : (this.#byAccount.get(account) ?? []);

  balance = (account: string): number =>
    this.of(account).reduce((total, movement) => total + changeOf(movement, account), 0);
}

/** The change that a movement made to one account. */
export const changeOf = ({ lines }: Movement, account: string): number =>
  lines.reduce((total, line) => (line.account === account ? total + line.amount : total), 0);
