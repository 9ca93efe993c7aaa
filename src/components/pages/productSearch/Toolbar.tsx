/*
 * Draws a header bar in the edition's colour, with a leading button, a logo and the scan button.
 * The route's parameters choose the parts: the first button opens the drawer or goes back, and the
 * logo can be left out.
 */
import { useNavigation } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';
import { HeaderButton } from '@/components/Layout/ScreenHeader';
import { DrawerToggle } from '@/components/organism/DrawerToggle';
import { EditionLogo } from '@/components/organism/EditionLogo';
import { ScanHeaderButton } from '@/components/organism/ScanHeaderButton';
import { useEdition } from '@/config/edition';
import { isIOS, isNotch } from '@/platform/os';
import { useText } from '@/translations/useText';

export type ToolbarParams = {
  /** Shows the button for the side drawer, in place of the way back. */
  isHome?: boolean;
  /** Hides the logo. */
  hideProfile?: boolean;
};

/** A bar for pages of the market. */
export function Toolbar({ route }: { route: { params?: ToolbarParams } }) {
  // A route may come without parameters; the bar then has the way back and the logo.
  const { isHome, hideProfile } = route.params ?? {};
  const t = useText('app');
  const navigation = useNavigation();
  const { themeColor } = useEdition();
  return (
    <View style={[styles.bar, { backgroundColor: themeColor }]}>
      {isHome ? (
        <DrawerToggle navigation={navigation} />
      ) : (
        <HeaderButton label={t('back')} onPress={navigation.goBack} />
      )}
      {!hideProfile && <EditionLogo place="toolbar" />}
      <View style={styles.right}>
        <ScanHeaderButton />
      </View>
    </View>
  );
}

/**
 * The notch is asked about before the platform, as it needs the most room: 55 with a notch,
 * otherwise 30 on iOS and 10 elsewhere.
 */
const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    justifyContent: 'space-between',
    alignItems: isIOS ? 'flex-end' : 'center',
    paddingTop: isNotch ? 55 : isIOS ? 30 : 10,
  },
  right: { minWidth: 44 },
});
