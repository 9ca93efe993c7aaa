import { createDrawerNavigator, useDrawerStatus } from '@react-navigation/drawer';
import { StyleSheet, View } from 'react-native';
import { TracingGoesOn } from '@/components/organism/tracing/SentrovaTracker';
import { untouchable } from '@/config/theme';
import { useIsDrawn } from '@/platform/firstDrawing';
import { laterPart } from '@/platform/laterPart';
import { LaterDrawer } from './LaterDrawer';
import { MainStack } from './MainStack';

const Drawer = createDrawerNavigator();

const SessionNotice = laterPart(
  async () => (await import('@/components/organism/session/SessionNotice')).SessionNotice,
);

/** The pages; while the drawer is open over them, keys don't reach them. */
function Pages() {
  const isCovered = useDrawerStatus() === 'open';
  return (
    <View style={styles.whole} {...(isCovered && untouchable)}>
      <MainStack />
    </View>
  );
}

/** The signed-in side of the app: all pages, with the side drawer that slides over them. */
export function MainDrawer() {
  const isDrawn = useIsDrawn();
  return (
    <>
      <Drawer.Navigator
        screenOptions={{ drawerType: 'front', headerShown: false, drawerStyle: { width: 300 }, swipeEdgeWidth: 24 }}
        drawerContent={props => <LaterDrawer {...props} />}
      >
        <Drawer.Screen name="Home" component={Pages} />
      </Drawer.Navigator>
      {isDrawn && <SessionNotice />}
      <TracingGoesOn />
    </>
  );
}

const styles = StyleSheet.create({ whole: { flex: 1 } });
