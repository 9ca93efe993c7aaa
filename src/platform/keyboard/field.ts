/*
 * A ref to a text input, null while none is mounted.
 */
import type { ComponentRef, RefObject } from 'react';
import type { TextInput } from 'react-native';

export type Field = RefObject<ComponentRef<typeof TextInput> | null>;
