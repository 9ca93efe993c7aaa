import { isRecord, number, text } from '../src/api/read.ts';

/**
 * A fault of a request. With a `reply`, that is the whole answer and the request has no effect. A `late` one has its
 * effect only that many milliseconds after its line was cut. With a `part`, the line is cut after that part of the
 * answer. A request that comes "twice" has its effect both times, and the second answer arrives.
 */
type Trouble =
  'drop' | 'lose' | 'twice' | { late: number } | { part: number } | { status?: number; reply?: unknown; delay: number };
type Fault = { match: string; left: number; trouble: Trouble };

function readTrouble(wanted: unknown): Trouble | undefined {
  if (wanted === 'drop' || wanted === 'lose' || wanted === 'twice') return wanted;
  if (!isRecord(wanted)) return undefined;
  const late = number(wanted.late);
  if (late !== undefined) return { late };
  const part = number(wanted.part);
  if (part !== undefined) return { part };
  return { status: number(wanted.status), reply: wanted.reply, delay: number(wanted.delay) ?? 0 };
}

/** The faults that a test or a person has asked for. */
export class Faults {
  #faults: Fault[] = [];
  #down = new Set<string>();
  /** Requests that have still to take effect, though nobody waits for their answers any more. */
  #late = new Set<NodeJS.Timeout>();

  /** Adds a fault; returns an error text if the wish can't be read. */
  add(wanted: Record<string, unknown>, services: readonly string[]): string | undefined {
    if (wanted.do === 'nothing') {
      this.#faults = [];
      return undefined;
    }
    const match = text(wanted.match).trim();
    if (wanted.do === 'down' || wanted.do === 'up') {
      if (!services.includes(match)) return `"match" names no service: it is one of ${services.join(', ')}`;
      if (wanted.do === 'down') this.#down.add(match);
      else this.#down.delete(match);
      return undefined;
    }
    const trouble = readTrouble(wanted.do);
    if (!trouble)
      return '"do" is "nothing", "drop", "lose", "twice", "down", "up", { late }, { part } or { status, reply, delay }';
    if (!/^([A-Z]+ )?\//.test(match)) return '"match" is a method and a path, like "POST /wallet/sendMoneyPay"';
    this.#faults.push({ match, left: number(wanted.times) ?? Number.POSITIVE_INFINITY, trouble });
    return undefined;
  }

  /** The fault for this request, if there is one; it is used up. */
  take(method: string, path: string): Trouble | undefined {
    const fault = this.#faults.find(({ match, left }) => left > 0 && (match === `${method} ${path}` || match === path));
    if (fault) fault.left -= 1;
    return fault?.trouble;
  }

  /** Lets a request take effect later, unless the sandbox is reset before. */
  later(delay: number, arrive: () => unknown) {
    const timer = setTimeout(() => {
      this.#late.delete(timer);
      arrive();
    }, delay);
    this.#late.add(timer);
  }

  isDown = (service: string) => this.#down.has(service);

  /** Whether there are faults that have yet to happen. */
  get waiting() {
    return this.#down.size > 0 || this.#faults.some(({ left }) => left > 0);
  }

  reset() {
    this.#faults = [];
    this.#down.clear();
    for (const timer of this.#late) clearTimeout(timer);
    this.#late.clear();
  }
}
