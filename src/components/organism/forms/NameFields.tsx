/*
 * Draws two text fields that read and write the entries of a form given from outside, and offers
 * the checks that find which of the two is still empty. The keyboard's submit key leads from the
 * first name to the last name, and from there to `goOn` if there is one.
 */
import { type ComponentRef, useRef } from 'react';
import type { TextInput } from 'react-native';
import { useText } from '@/translations/useText';
import { type Check, required } from './Form';
import { FormField } from './FormField';
import type { EntryOf } from './useForm';

type Names = { firstName: string; lastName: string };

/** A title, and a sentence below it. */
export type Warning = readonly [title: string, text: string];

/**
 * Stands in the order of the fields, since a form marks just the first entry that is missing.
 */
export const nameChecks: readonly Check<Names, Warning>[] = [
  required('firstName', ['Nama depan masih kosong', 'Masukan nama depan anda']),
  required('lastName', ['Nama keluarga masih kosong', 'Masukan nama keluarga anda']),
];

type Props = {
  form: EntryOf<keyof Names, string>;
  /** Goes on to the field below. */
  goOn?: () => void;
};

/** The fields for the user's first and last name. */
export function NameFields({ form, goOn }: Props) {
  const t = useText('firstBioDataPage');
  // Target of the first field's submit key; with `submitBehavior="submit"` that field isn't
  // blurred before the focus moves.
  const lastName = useRef<ComponentRef<typeof TextInput>>(null);
  return (
    <>
      <FormField
        form={form}
        name="firstName"
        isNeeded
        label={t('firstName')}
        placeholder={t('firstName')}
        autoCapitalize="none"
        autoComplete="given-name"
        returnKeyType="next"
        submitBehavior="submit"
        onSubmitEditing={() => lastName.current?.focus()}
      />
      <FormField
        form={form}
        name="lastName"
        isNeeded
        ref={lastName}
        label={t('lastName')}
        placeholder={t('lastName')}
        autoCapitalize="none"
        autoComplete="family-name"
        {...(goOn && { returnKeyType: 'next', submitBehavior: 'submit', onSubmitEditing: goOn })}
      />
    </>
  );
}
