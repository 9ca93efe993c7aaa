/** What a movement gives to an account or, below zero, takes from it. */
export type Line = { account: string; amount: number };

export const exchange = (from: string, to: string, amount: number): Line[] => [
  { account: from, amount: -amount },
  { account: to, amount },
];

/** How the histories tell a movement. */
export type Story = {
  /** For who paid, and for who was paid. */
  title?: string;
  received?: string;
  /** Something was bought, not handed on. */
  bought?: boolean;
  /** What should have moved when nothing did; the line of who tried is zero. */
  tried?: number;
  note?: string;
  refId?: string;
  /** The biller's whole answer, with its receipt. */
  bill?: Record<string, unknown>;
};

export type Movement = Story & { id: string; at: Date; lines: readonly Line[] };
export type Moment = { id?: string; at?: Date };

/** Everything that ever moved, in whole units. What an account holds is the sum of its lines and stands nowhere else. */
export class Ledger {
  #movements: Movement[] = [];
  #byAccount = new Map<string, Movement[]>();
  #lastId = 0;

  /** An id that no movement has or gets. */
  newId(): string {
    this.#lastId = Math.max(Date.now(), this.#lastId + 1);
    return String(this.#lastId);
  }

  /** Takes from some accounts what it gives to others. */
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

/** What a movement did to one account. */
export const changeOf = ({ lines }: Movement, account: string): number =>
  lines.reduce((total, line) => (line.account === account ? total + line.amount : total), 0);
