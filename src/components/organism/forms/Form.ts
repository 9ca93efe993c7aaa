import { signal } from '@/platform/signal';

/** What makes an entry wrong, and what the user is told then. */
export type Check<Values> = {
  fails: (values: Values) => boolean;
  /** The field that is marked. */
  field: keyof Values & string;
  text: string;
};

export const emailForm = /^[\w.-]+@[\w.-]+\.[A-Za-z]{2,4}$/;

/** Whoever forgets one of these fields reads the same of each. */
export const required = <Values extends object>(fields: readonly (keyof Values & string)[], text: string) =>
  fields.map((field): Check<Values> => ({ field, text, fails: values => !values[field] }));

/** These fields of the form, in this order, as a service wants to have them. */
export const bodyOf = <Values extends object, Key extends keyof Values & string>(
  values: Values,
  names: readonly Key[],
): Record<string, unknown> => Object.fromEntries(names.map(name => [name, values[name]]));

/**
 * What is filled in so far, and which entry is marked as wrong. Each field listens to its own entry, so a key press draws
 * that field alone.
 */
export class Form<Values extends object> {
  /** What the form began with. */
  readonly start: Values;
  #values: Values;
  #wrong: { field?: PropertyKey; times: number } = { times: 0 };
  #changed = signal();

  constructor(start: Values) {
    this.start = start;
    this.#values = start;
  }

  listen = (listener: () => void) => this.#changed.listen(listener);
  values = () => this.#values;

  /** How often a mistake was found, if the last one is in this field. */
  markOf(field: keyof Values) {
    return this.#wrong.field === field ? this.#wrong.times : 0;
  }

  set(change: Partial<Values>) {
    this.#values = { ...this.#values, ...change };
    if (this.#wrong.field && this.#wrong.field in change) this.#wrong = { times: this.#wrong.times };
    this.#changed.send();
  }

  put<Key extends keyof Values>(field: Key, value: Values[Key]) {
    const change: Partial<Values> = {};
    change[field] = value;
    this.set(change);
  }

  /** Makes the checks in their order. The field of the first that fails is marked; what is wrong there comes back. */
  check(checks: readonly Check<Values>[]): string | undefined {
    const failing = checks.find(({ fails }) => fails(this.#values));
    this.#wrong = { field: failing?.field, times: this.#wrong.times + 1 };
    this.#changed.send();
    return failing?.text;
  }
}
