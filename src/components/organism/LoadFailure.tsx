import { StyleSheet, View } from 'react-native';
import { color, space, type } from '@/config/theme';
import { useText } from '@/translations/useText';
import { Button } from './Button';
import { Text } from './Text';

type Props = {
  onRetry: () => void;
  /** The ground that it stands on: the edition's colour, unless told otherwise. */
  ground?: 'light';
  /** Says what couldn't be loaded, where that is known. */
  text?: string;
};

/** Shown in place of something that couldn't be loaded, with a button to try again. */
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
