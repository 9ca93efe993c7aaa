import { type ComponentProps, useState } from 'react';
import { TextField } from '@/components/organism/TextField';
import { Marked } from './Marked';
import { type EntryOf, useEntry } from './useForm';

type Props<Name extends string> = Omit<ComponentProps<typeof TextField>, 'value' | 'onChangeText' | 'error'> & {
  form: EntryOf<NoInfer<Name>, string>;
  name: Name;
  /** The field is marked as soon as it is emptied. */
  isNeeded?: boolean;
  /** The part of the typed text that the field keeps, such as its digits. */
  only?: RegExp;
};

export function FormField<Name extends string>({ form, name, isNeeded, only, ...field }: Props<Name>) {
  const { value, mark } = useEntry(form, name);
  const [isTyped, setTyped] = useState(false);
  const type = (text: string) => {
    setTyped(true);
    form.put(name, only ? (text.match(only) ?? []).join('') : text);
  };
  return (
    <Marked mark={mark}>
      <TextField {...field} value={value} onChangeText={type} error={mark > 0 || (isNeeded && isTyped && !value)} />
    </Marked>
  );
}
