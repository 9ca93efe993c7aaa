import { StyleSheet, View } from 'react-native';
import { color, space, type } from '@/config/theme';
import { useText } from '@/translations/useText';
import { Button } from './Button';
import { Text } from './Text';

type Props = {
  onRetry: () => void;
  /** The ground that it stands on: the edition's colour, unless told otherwise. */
  ground?: 'light';
  /** What is missing, where that can be said. */
  text?: string;
};

/** Stands in for what couldn't load. */
export function LoadFailure({ onRetry, ground, text }: Props) {
  const t = useText('novaren');
  const app = useText('app');
  return (
    <View style={styles.failure}>
      <Text aria-live="polite" style={[styles.text, ground && { color: color.text }]}>
        {text ?? (ground ? app('notLoaded') : t('error'))}
      </Text>
      <Button
        title={ground ? app('tryAgain') : t('retry')}
        look="outlined"
        tint={ground ? undefined : color.white}
        onPress={onRetry}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  failure: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: space.l, padding: space.l },
  text: { ...type.heading, color: color.white, textAlign: 'center' },
});
