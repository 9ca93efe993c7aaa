import { emitter } from '@/platform/emitter';

/** A rule that makes an entry wrong, and what the user is told then. */
export type Check<Values, Told = string> = {
  fails: (values: Values) => boolean;
  /** The field that is marked. */
  field?: keyof Values & string;
  text: Told;
};

export const emailForm = /^[\w.-]+@[\w.-]+\.[A-Za-z]{2,4}$/;

/** Spaces alone count as empty. */
const isBlank = (entry: unknown) => (typeof entry === 'string' ? !entry.trim() : !entry);

/** The check for a field that has to be filled in, chosen or ticked. */
export const required = <Values extends object, Told>(
  field: keyof Values & string,
  text: Told,
): Check<Values, Told> => ({ field, text, fails: values => isBlank(values[field]) });

/** The named fields of the form, in this order, as a service wants them. */
export const bodyOf = <Values extends object, Key extends keyof Values & string>(
  values: Values,
  names: readonly Key[],
): Record<string, unknown> => Object.fromEntries(names.map(name => [name, values[name]]));

/**
 * The entries of a form, and which of them is marked as wrong. Each field listens to its own entry, so a key press
 * draws only that field.
 */
export class Form<Values extends object> {
  /** The entries that the form began with. */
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

  /** How many mistakes were found so far, if the last one is in this field; otherwise 0. */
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

  /** Runs the checks in their order. Marks the field of the first that fails, and returns its text. */
  check<Told>(checks: readonly Check<Values, Told>[]): Told | undefined {
    const failing = checks.find(({ fails }) => fails(this.#values));
    this.mark(failing?.field);
    return failing?.text;
  }
}
