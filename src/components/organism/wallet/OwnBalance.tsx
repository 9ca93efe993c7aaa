/*
 * Shows a label and, beside it, either the balance or the notice that it couldn't be read. All
 * state comes from `useBalance`, and its `refresh` is what the notice's button calls.
 */
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { color, space, type } from '@/config/theme';
import { Text } from '../Text';
import { UnreadBalance } from './UnreadBalance';
import { useBalance } from './useBalance';

/** The balance, as the wallet told it last. It is asked for again after each payment. */
export function OwnBalance({ before, style }: { before: 'Rp.' | 'Rp. '; style?: StyleProp<ViewStyle> }) {
  const { balance, isUnread, isBusy, refresh } = useBalance();
  // `before` is joined to the balance as it is, so its own space decides: 500 reads `Rp.500` or
  // `Rp. 500`.
  return (
    <View style={[styles.bar, style]}>
      <Text style={styles.label}>Saldo Anda</Text>
      {isUnread ? (
        <UnreadBalance isBusy={isBusy} onRetry={refresh} />
      ) : (
        <Text style={styles.balance}>{before + balance}</Text>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    justifyContent: 'space-between',
    gap: space.m,
    padding: space.m,
    backgroundColor: color.ground,
  },
  label: { ...type.body, color: color.muted },
  balance: { ...type.body, fontWeight: '600', color: color.text },
});
