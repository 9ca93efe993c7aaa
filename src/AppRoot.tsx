import './appLanguage';
import './navigation/sides';
import { NavigationContainer } from '@react-navigation/native';
import { StatusBar } from 'expo-status-bar';
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { Provider } from 'react-redux';
import { AppErrorBoundary } from './AppErrorBoundary';
import { NoticeHost } from './components/organism/NoticeHost';
import { useEdition } from './config/edition';
import { goBack, navigationRef } from './navigation/go';
import { RootNavigator } from './navigation/RootNavigator';
import { readyToDraw } from './navigation/sides';
import { trackScreen } from './navigation/tracking';
import { expectDrawing, useIsDrawn } from './platform/firstDrawing';
import { onHardwareBack } from './platform/hardwareBack';
import { HiddenPages } from './platform/hiddenPage';
import { KeyboardProvider } from './platform/keyboard';
import { store } from './store/store';

/** The back key when no screen has a use for it. */
function lastResort(): boolean {
  const inside = navigationRef.isReady() && navigationRef.canGoBack();
  if (inside) goBack();
  return inside;
}

expectDrawing();

/** Draws nothing until everything can be drawn at once. */
export function AppRoot() {
  const [isReady, setReady] = useState(false);
  const isDrawn = useIsDrawn();
  useEffect(() => {
    void readyToDraw.then(() => setReady(true));
  }, []);
  useEffect(() => {
    if (isDrawn) void import('./startUp').then(({ startUp }) => startUp());
  }, [isDrawn]);
  useEffect(() => onHardwareBack(lastResort), []);

  if (!isReady) return null;
  return (
    <SafeAreaProvider>
      <KeyboardProvider>
        <AppErrorBoundary>
          <Provider store={store}>
            <Frame />
          </Provider>
        </AppErrorBoundary>
        {isDrawn && <NoticeHost />}
        <HiddenPages />
      </KeyboardProvider>
    </SafeAreaProvider>
  );
}

function Frame() {
  const { statusBarColor } = useEdition();
  return (
    <View style={[styles.frame, { backgroundColor: statusBarColor }]}>
      <StatusBar style="light" />
      <NavigationContainer
        ref={navigationRef}
        onReady={trackScreen}
        onStateChange={trackScreen}
        // A page that this edition doesn't have is simply not opened.
        onUnhandledAction={() => undefined}
        documentTitle={{ enabled: false }}
      >
        <RootNavigator />
      </NavigationContainer>
    </View>
  );
}

const styles = StyleSheet.create({ frame: { flex: 1 } });
