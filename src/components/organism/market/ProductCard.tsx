/*
 * Lays out a card that holds whatever children it is given, with a row of small outlined buttons
 * below them. It knows nothing of the product or of the work behind a button: the caller brings
 * both. Without buttons, the row and its dividing line are left out.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { color, radius, space } from '@/config/theme';
import { Button } from '../Button';

/**
 * The title is also the React key, so no two buttons of a card may share one. What `run` returns
 * is dropped: the caller sets `isBusy` and deals with failures itself.
 */
type CardButton = { title: string; tint?: string; isBusy?: boolean; run: () => unknown };

/** A product in one of the user's own lists, with buttons for what can be done with it. */
export const ProductCard = ({ buttons, children }: { buttons: readonly CardButton[]; children: ReactNode }) => (
  <View style={styles.card}>
    {children}
    {buttons.length > 0 && (
      <View style={styles.buttons}>
        {buttons.map(({ title, tint, isBusy, run }) => (
          <Button
            key={title}
            title={title}
            isSmall
            look="outlined"
            tint={tint}
            busy={isBusy}
            onPress={() => void run()}
            style={styles.button}
          />
        ))}
      </View>
    )}
  </View>
);

const styles = StyleSheet.create({
  card: {
    marginHorizontal: space.m,
    marginTop: space.m,
    borderRadius: radius.m,
    backgroundColor: color.surface,
    boxShadow: '0 1px 4px rgba(0, 0, 0, 0.15)',
  },
  buttons: {
    flexDirection: 'row',
    gap: space.m,
    padding: space.m,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: color.line,
  },
  button: { flex: 1 },
});
