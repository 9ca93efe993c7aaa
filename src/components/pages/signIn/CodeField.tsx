import { type ComponentRef, useEffect, useRef, useState } from 'react';
import { StyleSheet, TextInput } from 'react-native';
import { color, noOutline, radius } from '@/config/theme';

const LENGTH = 6;
/** Slightly longer than a code, so that a mistake can be corrected. A longer text isn't sent. */
const LONGEST = 8;

/** Finds the code in a typed, pasted or automatically filled text, even in the whole message that brought it. */
const codeIn = (typed: string) => /(?<!\d)\d{6}(?!\d)/.exec(typed)?.[0] ?? typed.replace(/\D/g, '').slice(0, LONGEST);

/** The field for the whole code. It is sent as soon as it is complete. */
export function CodeField({ label, onComplete }: { label: string; onComplete: (code: string) => void }) {
  const [code, setCode] = useState('');
  const [focused, setFocused] = useState(false);
  const input = useRef<ComponentRef<typeof TextInput>>(null);

  // Phones ignore the focus while the page still slides in.
  useEffect(() => {
    const timer = setTimeout(() => input.current?.focus(), 100);
    return () => clearTimeout(timer);
  }, []);

  const handleOTPChange = (typed: string) => {
    const next = codeIn(typed);
    setCode(next);
    if (next.length === LENGTH && next !== code) onComplete(next);
  };

  return (
    <TextInput
      ref={input}
      autoFocus
      aria-label={label}
      value={code}
      onChangeText={handleOTPChange}
      keyboardType="number-pad"
      autoComplete="one-time-code"
      textContentType="oneTimeCode"
      autoCapitalize="none"
      autoCorrect={false}
      placeholder="••••••"
      placeholderTextColor="rgba(255, 255, 255, 0.8)"
      selectionColor={color.white}
      onFocus={() => setFocused(true)}
      onBlur={() => setFocused(false)}
      style={[styles.code, focused && styles.focused]}
    />
  );
}

const styles = StyleSheet.create({
  code: {
    width: '100%',
    maxWidth: 312,
    minHeight: 60,
    borderWidth: 2,
    borderColor: 'rgba(255, 255, 255, 0.6)',
    borderRadius: radius.m,
    backgroundColor: 'rgba(0, 0, 0, 0.16)',
    color: color.white,
    fontSize: 28,
    fontWeight: '600',
    letterSpacing: 8,
    textAlign: 'center',
    ...noOutline,
  },
  focused: { borderColor: color.white },
});
