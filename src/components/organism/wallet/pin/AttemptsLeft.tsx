import { useEffect } from 'react';
import { StyleSheet } from 'react-native';
import { Text } from '@/components/organism/Text';
import { color, type } from '@/config/theme';
import { useAppSelector } from '@/store/store';
import { useText } from '@/translations/useText';
import { attemptsOnOpening } from './pinAttempts';
import { updateAttempts } from './pinCalls';

/** Gives back all tries after a day. For every page that takes a PIN. */
export function useFreshAttempts() {
  useEffect(() => updateAttempts(attempts => attemptsOnOpening(attempts, new Date())), []);
}

/** The line under a PIN's title with the tries left. It only warns; the wallet itself locks. */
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
