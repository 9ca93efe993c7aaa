import { useState, useSyncExternalStore } from 'react';
import { Form } from './Form';

/** A form for as long as its page is there. */
export function useForm<Values extends object>(start: () => Values): Form<Values> {
  const [form] = useState(() => new Form(start()));
  return form;
}

/** Whether the form was ever filled in: its button keeps that look, even if a field is emptied again. */
export function useWasFilled<Values extends object>(form: Form<Values>, isFilled: (values: Values) => boolean) {
  const read = () => isFilled(form.values());
  const isNow = useSyncExternalStore(form.listen, read, read);
  const [was, setWas] = useState(false);
  if (isNow && !was) setWas(true);
  return was;
}

/** The parts of a form that a field needs. */
export type EntryOf<Name extends string, Value> = {
  listen(listener: () => void): () => void;
  values(): Readonly<Record<Name, Value>>;
  markOf(name: Name): number;
  put(name: Name, value: Value): void;
};

/** One entry of a form; only its own changes draw the caller anew. */
export function useEntry<Values extends object, Name extends keyof Values & string>(
  form: Form<Values>,
  name: Name,
): { value: Values[Name]; mark: number };
export function useEntry<Name extends string, Value>(
  form: EntryOf<Name, Value>,
  name: Name,
): { value: Value; mark: number };
export function useEntry<Name extends string, Value>(form: EntryOf<Name, Value>, name: Name) {
  const read = () => form.values()[name];
  const mark = () => form.markOf(name);
  return {
    value: useSyncExternalStore(form.listen, read, read),
    mark: useSyncExternalStore(form.listen, mark, mark),
  };
}
