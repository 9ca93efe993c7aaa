import './appLanguage';
import './readyToDraw';
import { NavigationContainer } from '@react-navigation/native';
import { StatusBar } from 'expo-status-bar';
import { useEffect, useState } from 'react';
import { Dimensions, StyleSheet, View } from 'react-native';
import { initialWindowMetrics, SafeAreaProvider } from 'react-native-safe-area-context';
import { Provider } from 'react-redux';
import { AppErrorBoundary } from './AppErrorBoundary';
import { NoticeHost } from './components/organism/NoticeHost';
import { useEdition } from './config/edition';
import { goBack, isOpen, keyInFront, navigationRef } from './navigation/go';
import { RootNavigator } from './navigation/RootNavigator';
import { trackScreen } from './navigation/tracking';
import { expectDrawing, useIsDrawn } from './platform/firstDrawing';
import { onHardwareBack } from './platform/hardwareBack';
import { HiddenPages } from './platform/hiddenPage';
import { KeyboardProvider } from './platform/keyboard';
import { endQuestions, findPageInFront } from './platform/notices';
import { sceneChanged, WithoutSecondTaps } from './platform/secondTaps';
import { readyToDraw } from './readyToDraw';
import { store } from './store/store';
import { UnreadableNote } from './UnreadableNote';

/** Handles the back key when no screen does. */
function lastResort(): boolean {
  const inside = navigationRef.isReady() && navigationRef.canGoBack();
  if (inside) goBack();
  return inside;
}

expectDrawing();
findPageInFront(keyInFront);

/**
 * The window's measures for the first drawing. Without them, the app would be drawn only after its frame was measured.
 * Browsers have none ready.
 */
const metrics = () => {
  const { width, height } = Dimensions.get('window');
  return (
    initialWindowMetrics ?? { frame: { x: 0, y: 0, width, height }, insets: { top: 0, right: 0, bottom: 0, left: 0 } }
  );
};

/** Draws nothing until everything can be drawn at once. */
export function AppRoot() {
  const [isReady, setReady] = useState(false);
  const isDrawn = useIsDrawn();
  useEffect(() => {
    void readyToDraw.then(() => setReady(true));
  }, []);
  useEffect(() => {
    if (isReady && isDrawn) void import('./startUp').then(({ startUp }) => startUp());
  }, [isReady, isDrawn]);
  useEffect(() => onHardwareBack(lastResort), []);

  if (!isReady) return <UnreadableNote />;
  return (
    <SafeAreaProvider initialMetrics={metrics()}>
      <KeyboardProvider>
        <WithoutSecondTaps>
          <AppErrorBoundary>
            <Provider store={store}>
              <Frame />
            </Provider>
          </AppErrorBoundary>
          {isDrawn && <NoticeHost />}
        </WithoutSecondTaps>
        <HiddenPages />
      </KeyboardProvider>
    </SafeAreaProvider>
  );
}

let front: string | undefined;
function followUser() {
  void trackScreen();
  endQuestions(isOpen);
  const now = keyInFront();
  if (now !== front) sceneChanged();
  front = now;
}

function Frame() {
  const { statusBarColor } = useEdition();
  return (
    <View style={[styles.frame, { backgroundColor: statusBarColor }]}>
      <StatusBar style="light" />
      <NavigationContainer
        ref={navigationRef}
        onReady={followUser}
        onStateChange={followUser}
        // Nothing happens when a page is opened that this edition doesn't have.
        onUnhandledAction={() => undefined}
        documentTitle={{ enabled: false }}
      >
        <RootNavigator />
      </NavigationContainer>
    </View>
  );
}

const styles = StyleSheet.create({ frame: { flex: 1 } });
