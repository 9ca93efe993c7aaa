/*
 * Holds the building blocks that bill pages put together: a band as a section title, a fact as a
 * label with its value, a field for promotion codes and a heading. Apart from the code being
 * typed, nothing here keeps state; the pages pass in finished texts. A fact can copy its value and
 * then reports back to its page, which decides what to tell the user.
 */
import { useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { Button } from '@/components/organism/Button';
import { Icon } from '@/components/organism/Icon';
import { Text } from '@/components/organism/Text';
import { TextField } from '@/components/organism/TextField';
import { color, space, type } from '@/config/theme';
import { copy } from '@/platform/clipboard';

/** The pieces that the confirmations and receipts of all bills share. */

export const Band = ({ title }: { title: string }) => (
  <View style={styles.band}>
    <Text role="heading" style={styles.bandTitle}>
      {title}
    </Text>
  </View>
);

/**
 * `value` has to be a string already, as it is trimmed for display. In `copy`, `label` serves as
 * the button's text and as the start of its spoken name, and `told` gets the copied value.
 */
type FactProps = {
  label: string;
  value: string;
  /** Makes the value stand out, such as a sum or a token. */
  isStrong?: boolean;
  /** Puts the value below its label, for values that need the width. */
  isBelow?: boolean;
  /** Adds a button that copies the value. */
  copy?: { label: string; told: (copied: string) => void };
};

/**
 * The `copy` prop is renamed to `way`, because the clipboard function of the same name is called
 * inside; without that the prop would hide it. `told` runs after the clipboard has finished, so no
 * success is announced early. A `way.label` of "Copy" beside the label "Token" is read out as
 * "Copy Token", which keeps several copy buttons on a page apart.
 */
export const Fact = ({ label, value, isStrong, isBelow, copy: way }: FactProps) => (
  <View style={[styles.fact, isBelow && styles.below]}>
    <Text style={styles.label}>{label}</Text>
    <View style={isBelow ? styles.valueBelow : styles.valueBeside}>
      <Text selectable style={[styles.value, isBelow && styles.left, isStrong && styles.strong]}>
        {value.trim()}
      </Text>
      {way && (
        <Pressable
          role="button"
          aria-label={`${way.label} ${label}`}
          hitSlop={6}
          onPress={() => void copy(value).then(() => way.told(value))}
          style={({ pressed }) => [styles.copy, pressed && styles.pressed]}
        >
          <Icon name="content-copy" size={20} color={color.muted} />
          <Text style={styles.copyText}>{way.label}</Text>
        </Pressable>
      )}
    </View>
  </View>
);

/** A field for promotion codes. They can't be redeemed yet. */
export function PromoCode({ label, redeem }: { label: string; redeem: string }) {
  // Lives in this field alone: the page around it never sees the code, and it is lost when the
  // field unmounts.
  const [code, setCode] = useState('');
  return (
    <View style={styles.promo}>
      <View style={styles.code}>
        <TextField label={label} value={code} onChangeText={setCode} autoCapitalize="characters" autoCorrect={false} />
      </View>
      <Button title={redeem} tint="#731414" onPress={() => undefined} />
    </View>
  );
}

/** The heading of a confirmation or a receipt. */
export const Heading = ({ text }: { text: string }) => (
  <Text role="heading" style={styles.heading}>
    {text}
  </Text>
);

/**
 * `band` reaches `space.xl` beyond its container on both sides, and the equal padding brings its
 * title back in line with the rest; it suits containers with that much side padding. In `value`,
 * shrinking and a minimum width of 0 let a long text wrap instead of pushing the copy button out.
 * `left` and `strong` override parts of `value`, so they must come after it in the style list.
 */
const styles = StyleSheet.create({
  band: {
    marginHorizontal: -space.xl,
    paddingHorizontal: space.xl,
    paddingVertical: space.s,
    backgroundColor: color.ground,
  },
  bandTitle: { ...type.label, fontWeight: '600', color: color.muted },
  fact: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.m,
    minHeight: 44,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: color.line,
  },
  below: { flexDirection: 'column', alignItems: 'stretch', gap: 0, paddingTop: space.s },
  label: { ...type.label, color: color.muted },
  valueBeside: { flex: 1, flexDirection: 'row', alignItems: 'center', justifyContent: 'flex-end' },
  valueBelow: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', minHeight: 32 },
  value: { ...type.body, flexShrink: 1, minWidth: 0, fontWeight: '600', color: color.text, textAlign: 'right' },
  left: { textAlign: 'left' },
  strong: { fontSize: 17, lineHeight: 24, fontWeight: '700', color: color.danger },
  copy: { minWidth: 44, minHeight: 44, alignItems: 'center', justifyContent: 'center' },
  pressed: { opacity: 0.5 },
  copyText: { ...type.small, color: color.muted },
  promo: { flexDirection: 'row', alignItems: 'flex-end', gap: space.m },
  code: { flex: 1 },
  heading: { ...type.title, color: color.text, textAlign: 'center' },
});
