import type { ComponentProps } from 'react';
import { View } from 'react-native';
import { toast } from '@/platform/notices';
import { Choice, type Option } from '../Choice';
import { FieldLabel } from '../FieldLabel';
import { FormField } from './FormField';
import { Marked } from './Marked';
import { type EntryOf, useEntry } from './useForm';

type TextRow<Name extends string> = Omit<ComponentProps<typeof FormField<Name>>, 'form'>;
type ChoiceRow<Name extends string> = {
  name: Name;
  label: string;
  isRequired?: boolean;
  placeholder?: string;
  options: readonly Option<string>[];
  /** Shown when the user picks the empty option. The former choice stays. */
  none?: string;
};

/** One field of a form: a text, unless it has options to choose from. */
export type FieldRow<Name extends string> = TextRow<Name> | ChoiceRow<Name>;

type Entries<Name extends string> = {
  form: EntryOf<NoInfer<Name>, string>;
  /** The form is being sent, so nothing can be changed. */
  isLocked?: boolean;
};

type Rows<Name extends string> = { rows: readonly FieldRow<Name>[] };

/** The fields of a form. Each is drawn anew only by its own changes. */
export const FormFields = <Name extends string>({ form, isLocked, rows }: Entries<Name> & Rows<Name>) =>
  rows.map(row =>
    'options' in row ? (
      <ChoiceField key={row.name} form={form} isLocked={isLocked} {...row} />
    ) : (
      <FormField key={row.name} form={form} {...row} editable={!isLocked && row.editable} />
    ),
  );

export function ChoiceField<Name extends string>(props: Entries<Name> & ChoiceRow<Name>) {
  const { form, name, label, isRequired, isLocked, placeholder = label, options, none } = props;
  const { value, mark } = useEntry(form, name);
  return (
    <Marked mark={mark}>
      <View style={{ gap: 4 }}>
        <FieldLabel label={label} isRequired={isRequired} />
        <Choice
          label={label}
          placeholder={placeholder}
          options={options}
          value={value}
          onChoose={chosen => (chosen || !none ? form.put(name, chosen) : toast(none, 'short'))}
          disabled={isLocked}
          error={mark > 0}
        />
      </View>
    </Marked>
  );
}
