/*
 * Draws the menu button of a header, which opens the drawer or closes it when it is open. The
 * button holds no state of its own: it dispatches an action, and the navigator keeps the drawer's
 * state.
 */
import { DrawerActions, type NavigationProp, type ParamListBase } from '@react-navigation/native';
import { Pressable, StyleSheet, View } from 'react-native';
import { reach } from '@/config/theme';
import { useText } from '@/translations/useText';
import { Image } from './Image';

type Props = {
  /**
   * Only `dispatch` is needed, but there must be a drawer navigator to handle the action.
   */
  navigation: Pick<NavigationProp<ParamListBase>, 'dispatch'>;
  /** For light headers. */
  black?: boolean;
  /** For headers that are pictures: light ones get a shadow there. */
  elevation?: boolean;
};

/**
 * The shadow is for the white icon only; with `black`, `elevation` just widens the margin.
 */
export function DrawerToggle({ navigation, black = false, elevation = false }: Props) {
  const t = useText('app');
  const toggleDrawer = () => navigation.dispatch(DrawerActions.toggleDrawer());
  return (
    <View style={[styles.row, elevation && styles.inset]}>
      <Pressable role="button" aria-label={t('menu')} onPress={toggleDrawer} style={styles.press}>
        <Image
          source={black ? require('@/resource/icons/menu_black.png') : require('@/resource/icons/menu_white.png')}
          style={[styles.icon, elevation && !black && styles.shadow]}
          resizeMode="contain"
        />
      </Pressable>
    </View>
  );
}

/**
 * `inset` comes after `row` in the style list, so its margin of 20 replaces the 10.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', marginLeft: 10 },
  icon: { width: 28, height: 20 },
  inset: { marginLeft: 20 },
  press: reach(12),
  shadow: { filter: 'drop-shadow(1px 1px 1px rgba(0, 0, 0, 0.8))' },
});
