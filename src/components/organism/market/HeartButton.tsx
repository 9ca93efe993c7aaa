/*
 * Shows whether a product is a favourite and lets the user change that. The state comes from the
 * shared hearts through a hook, and a press goes back to them, after the check for an account.
 * While a change takes long, a spinner stands in the button's place.
 */
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { color } from '@/config/theme';
import { useWords } from '@/translations/words';
import { IconButton } from '../IconButton';
import { requireAccount } from '../session/requireAccount';
import { useLate } from '../useLate';
import type { Half } from './halves';
import { pressHeart, useHeart } from './hearts';
import type { Product } from './product';
import { words } from './words';

type Props = {
  product: Product;
  productsFrom: Half;
  /** Called before a product becomes a favourite. */
  onAdd?: () => void;
};

/** Red for a favourite. Guests are asked to sign in. */
export function HeartButton({ product, productsFrom, onAdd }: Props) {
  const w = useWords(words);
  const { isOn, isBusy } = useHeart(product);
  // The button is gone while the spinner shows, so no second press can come then.
  if (useLate(isBusy)) {
    return (
      <View style={styles.busy} role="progressbar" aria-label={w('favourite')}>
        <ActivityIndicator size="small" color={color.danger} />
      </View>
    );
  }
  // Runs only by way of `requireAccount`, so `onAdd` isn't called by the press itself. `isOn` is
  // the state before the change: false means that the product is being added, and taking a
  // favourite away skips `onAdd`.
  const press = () => {
    if (!isOn) onAdd?.();
    void pressHeart(product, productsFrom);
  };
  return (
    <IconButton
      icon="heart"
      label={w('favourite')}
      color={isOn ? color.danger : color.faint}
      isOn={isOn}
      onPress={() => requireAccount(press)}
    />
  );
}

const styles = StyleSheet.create({ busy: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' } });
