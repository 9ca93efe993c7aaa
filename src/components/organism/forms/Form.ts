import { emitter } from '@/platform/emitter';

/** What makes an entry wrong, and what the user is told then. */
export type Check<Values, Told = string> = {
  fails: (values: Values) => boolean;
  /** The field that is marked. */
  field?: keyof Values & string;
  text: Told;
};

export const emailForm = /^[\w.-]+@[\w.-]+\.[A-Za-z]{2,4}$/;

/** Blanks alone say nothing. */
const isBlank = (entry: unknown) => (typeof entry === 'string' ? !entry.trim() : !entry);

/** A field that has to be filled in, chosen or ticked. */
export const required = <Values extends object, Told>(
  field: keyof Values & string,
  text: Told,
): Check<Values, Told> => ({ field, text, fails: values => isBlank(values[field]) });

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
  #changed = emitter();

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

  /** Marks this entry as wrong, and no other. */
  mark(field?: keyof Values) {
    this.#wrong = { field, times: this.#wrong.times + 1 };
    this.#changed.send();
  }

  /** Makes the checks in their order. The field of the first that fails is marked; what is wrong there comes back. */
  check<Told>(checks: readonly Check<Values, Told>[]): Told | undefined {
    const failing = checks.find(({ fails }) => fails(this.#values));
    this.mark(failing?.field);
    return failing?.text;
  }
}
