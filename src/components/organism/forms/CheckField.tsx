/*
 * Ties a checkbox to one boolean entry of a form, which supplies its value and mark and takes each
 * change.
 */
import type { ComponentProps } from 'react';
import { Checkbox } from '@/components/organism/Checkbox';
import { Marked } from './Marked';
import { type EntryOf, useEntry } from './useForm';

type Props<Name extends string> = Omit<ComponentProps<typeof Checkbox>, 'checked' | 'onChange' | 'error'> & {
  /**
   * `NoInfer` lets `name` alone decide `Name`, and the form is then checked against it.
   */
  form: EntryOf<NoInfer<Name>, boolean>;
  name: Name;
};

/** A checkbox of a form. */
export function CheckField<Name extends string>({ form, name, ...box }: Props<Name>) {
  const { value, mark } = useEntry(form, name);
  return (
    <Marked mark={mark}>
      <Checkbox {...box} checked={value} onChange={isOn => form.put(name, isOn)} error={mark > 0} />
    </Marked>
  );
}
