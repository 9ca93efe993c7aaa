import { isRecord, number, text } from '../src/api/read.ts';

/** What goes wrong with a request; with a `reply`, that is the whole answer and nothing takes effect. */
type Trouble = 'drop' | 'lose' | { status?: number; reply?: unknown; delay: number };
type Fault = { match: string; left: number; trouble: Trouble };

function readTrouble(wanted: unknown): Trouble | undefined {
  if (wanted === 'drop' || wanted === 'lose') return wanted;
  if (!isRecord(wanted)) return undefined;
  return { status: number(wanted.status), reply: wanted.reply, delay: number(wanted.delay) ?? 0 };
}

/** The troubles that a test or a curious person has asked for. */
export class Faults {
  #faults: Fault[] = [];
  #down = new Set<string>();

  /** Takes one in; answers what was wrong with it, if anything. */
  add(wanted: Record<string, unknown>, services: readonly string[]): string | undefined {
    const match = text(wanted.match).trim();
    if (wanted.do === 'down') {
      if (!services.includes(match)) return `"match" names no service: it is one of ${services.join(', ')}`;
      this.#down.add(match);
      return undefined;
    }
    const trouble = readTrouble(wanted.do);
    if (!trouble) return '"do" is "drop", "lose", "down" or { status, reply, delay }';
    if (!/^([A-Z]+ )?\//.test(match)) return '"match" is a method and a path, like "POST /wallet/sendMoneyPay"';
    this.#faults.push({ match, left: number(wanted.times) ?? Number.POSITIVE_INFINITY, trouble });
    return undefined;
  }

  /** The trouble that meets this request, used up by it. */
  take(method: string, path: string): Trouble | undefined {
    const fault = this.#faults.find(({ match, left }) => left > 0 && (match === `${method} ${path}` || match === path));
    if (fault) fault.left -= 1;
    return fault?.trouble;
  }

  isDown = (service: string) => this.#down.has(service);

  /** Whether any trouble is still to come. */
  get waiting() {
    return this.#down.size > 0 || this.#faults.some(({ left }) => left > 0);
  }

  reset() {
    this.#faults = [];
    this.#down.clear();
  }
}
