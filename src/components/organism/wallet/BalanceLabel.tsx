import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Text } from '../Text';

type Props = {
  base: string;
  /** The amount as text, or what is shown in its place. */
  exponent: ReactNode;
  /** The open tab of the wallet's header. The first is the balance. */
  currentTab?: number;
};

/** An amount with its currency, in small letters before it. */
export function BalanceLabel({ base, exponent, currentTab }: Props) {
  const color = currentTab === 0 ? '#12364c' : '#456a82';
  return (
    <View style={styles.row}>
      <Text style={[styles.base, { color }]}>{base}</Text>
      {typeof exponent === 'string' ? <Text style={[styles.exponent, { color }]}>{exponent}</Text> : exponent}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  base: { fontSize: 10, fontWeight: 'bold' },
  exponent: { fontSize: 14, fontWeight: 'bold' },
});
