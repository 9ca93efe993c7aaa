import { StyleSheet } from 'react-native';
import { Text } from '@/components/organism/Text';
import { color, type } from '@/config/theme';
import { useAppSelector } from '@/store/store';
import { useWords } from '@/translations/words';
import { words } from './words';

/** Warns a user who may type the wrong one of two PINs, and says what costs no try. */
export function PinDoubt() {
  const t = useWords(words);
  const isInDoubt = useAppSelector(state => state.wallet.pinDoubt !== '');
  return isInDoubt && <Text style={styles.text}>{t('forgotHelps')}</Text>;
}

const styles = StyleSheet.create({ text: { ...type.body, color: color.danger, textAlign: 'center' } });
