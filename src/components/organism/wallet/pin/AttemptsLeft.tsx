import { useEffect } from 'react';
import { StyleSheet } from 'react-native';
import { Text } from '@/components/organism/Text';
import { color, type } from '@/config/theme';
import { useAppSelector } from '@/store/store';
import { useText } from '@/translations/useText';
import { attemptsOnOpening } from './pinAttempts';
import { updateAttempts } from './pinCalls';

/** For every page that takes a PIN: after a day's rest the tries are back. */
export function useFreshAttempts() {
  useEffect(() => updateAttempts(attempts => attemptsOnOpening(attempts, new Date())), []);
}

/** The line under a PIN's title. It warns; the lock itself is the wallet's. */
export function AttemptsLeft() {
  const t = useText('wallHomeScreen');
  const left = useAppSelector(state => state.wallet.pinAttempt);
  return (
    <Text style={[styles.line, left === 0 && styles.none]}>
      {left === 0 ? t('noAttempt') : `${left} ${t('attempt')}`}
    </Text>
  );
}

const styles = StyleSheet.create({
  line: { ...type.body, color: color.muted, textAlign: 'center' },
  none: { color: color.danger },
});
