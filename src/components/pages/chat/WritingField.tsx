/*
 * Ties a growing text field to a `Writing`: the text comes from there, and typed changes go back
 * through `write`.
 */
import type { Ref } from 'react';
import type { TextInputProps } from 'react-native';
import { type Field, GrowingField } from '@/components/organism/GrowingField';
import { useWritten, type Writing } from './useWriting';

export type WritingFieldProps = Pick<TextInputProps, 'onSelectionChange' | 'selection' | 'onChangeText'> & {
  ref?: Ref<Field>;
  writing: Writing;
  placeholder: string;
  lines: number;
};

/** The text field on phones. A key press draws only this field. */
export function WritingField({ writing, ...field }: WritingFieldProps) {
  const text = useWritten(writing, written => written.text);
  // The order matters: a caller's `onChangeText` replaces `writing.write`, but `value` comes last
  // and can't be replaced.
  return <GrowingField onChangeText={writing.write} {...field} value={text} />;
}
