import type { ComponentProps } from 'react';
import { TextField } from '@/components/organism/TextField';
import { Marked } from './Marked';
import { type EntryOf, useEntry } from './useForm';

type Props<Name extends string> = Omit<ComponentProps<typeof TextField>, 'value' | 'onChangeText' | 'error'> & {
  form: EntryOf<NoInfer<Name>, string>;
  name: Name;
};

/** A text of a form. */
export function FormField<Name extends string>({ form, name, ...field }: Props<Name>) {
  const { value, mark } = useEntry(form, name);
  return (
    <Marked mark={mark}>
      <TextField {...field} value={value} onChangeText={text => form.put(name, text)} error={mark > 0} />
    </Marked>
  );
}
