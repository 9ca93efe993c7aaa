import { useNavigation } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import type { ComponentType } from 'react';
import { StyleSheet, View } from 'react-native';
import { ScreenHeader } from '@/components/Layout/ScreenHeader';
import { DrawerToggle } from '@/components/organism/DrawerToggle';
import { ScanHeaderButton } from '@/components/organism/ScanHeaderButton';
import type { LogoPlace } from '@/config/logoBoxes';
import { color } from '@/config/theme';

/** The bar over a tab: menu, logo, scanner. */
export function TabStackHeader({ logo }: { logo: LogoPlace }) {
  return <ScreenHeader logo={logo} left={<DrawerToggle navigation={useNavigation()} />} right={<ScanHeaderButton />} />;
}

type PageProps = { page: ComponentType; logo: LogoPlace };

/** A tab with a bar of its own and a single page. */
export const TabPage = ({ page: Page, logo }: PageProps) => (
  <View style={styles.page}>
    <TabStackHeader logo={logo} />
    <Page />
  </View>
);

const Stack = createNativeStackNavigator();

type Props = { name: string; page: ComponentType<object>; logo: LogoPlace };

/** A tab with a bar of its own. Its page can be opened by `name`. */
export const TabStack = ({ name, page, logo }: Props) => (
  <Stack.Navigator
    screenOptions={{ header: () => <TabStackHeader logo={logo} />, contentStyle: { backgroundColor: '#FFFFFF' } }}
  >
    <Stack.Screen name={name} component={page} />
  </Stack.Navigator>
);

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: color.surface } });
