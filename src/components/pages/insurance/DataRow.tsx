/*
 * Draws one line of a summary, with a title at the left and either a text or other content at the
 * right.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Text } from '@/components/organism/Text';
import { color, space, type } from '@/config/theme';

type Props = {
  title: string;
  /**
   * Only undefined makes room for the children; an empty text counts as a value and hides them.
   */
  value?: string;
  /** Cuts a long value. */
  isCut?: boolean;
  /** Shown in place of the value. */
  children?: ReactNode;
};

const LONGEST = 20;
/**
 * A text of 20 characters stays whole, while one of 21 keeps its first 20 and gets three dots.
 */
const cut = (text: string) => (text.length > LONGEST ? `${text.slice(0, LONGEST)}...` : text);

/** A title with its value at the right, and a line below. */
export const DataRow = ({ title, value, isCut, children }: Props) => (
  <View style={styles.row}>
    <Text style={styles.title}>{title}</Text>
    {value === undefined ? (
      <View style={styles.side}>{children}</View>
    ) : (
      <Text selectable style={styles.value}>
        {isCut ? cut(value) : value}
      </Text>
    )}
  </View>
);

/**
 * The limits in percent keep a long value from squeezing out its title; the value wraps instead.
 */
const styles = StyleSheet.create({
  row: {
    minHeight: 48,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: space.m,
    paddingVertical: space.m,
    borderBottomWidth: 1,
    borderColor: color.line,
  },
  title: { ...type.body, flexShrink: 1, color: color.muted },
  value: { ...type.body, maxWidth: '55%', fontWeight: '700', textAlign: 'right', color: color.text },
  side: { maxWidth: '60%', alignItems: 'flex-end' },
});
