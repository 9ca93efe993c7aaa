import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button } from '@/components/organism/Button';
import { color, space } from '@/config/theme';
import { useText } from '@/translations/useText';

type Props = {
  /** Left out while something is missing: then there is no way on. */
  onNext?: () => void;
  isBusy?: boolean;
  children: ReactNode;
};

/** One of the steps to a post, with the way to the next one at the top. */
export function ComposeStep({ onNext, isBusy, children }: Props) {
  const t = useText('kavela');
  return (
    <View style={styles.page}>
      <View style={styles.top}>{onNext && <Button title={t('next')} busy={isBusy} onPress={onNext} />}</View>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: color.surface },
  top: { minHeight: 48 + 2 * space.m, alignItems: 'flex-end', padding: space.m },
});
