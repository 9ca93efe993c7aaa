import { useImperativeHandle, useLayoutEffect, useRef } from 'react';
import { type Field, GrowingField } from '@/components/organism/GrowingField';
import type { WritingFieldProps } from './WritingField';

/**
 * The text field in browsers. The browser itself keeps the typed text, and gets only texts from elsewhere, so a key
 * press draws nothing.
 */
export function WritingField({ writing, ref, ...field }: WritingFieldProps) {
  const own = useRef<Field>(null);
  useImperativeHandle<Field | null, Field | null>(ref, () => own.current, []);

  useLayoutEffect(() => {
    const show = () => {
      const { text } = writing.written();
      if (own.current instanceof HTMLTextAreaElement && own.current.value !== text) own.current.value = text;
    };
    show();
    return writing.listen(show);
  }, [writing]);

  return <GrowingField onChangeText={writing.write} {...field} ref={own} />;
}
