import './appLanguage';
import './navigation/sides';
import { NavigationContainer } from '@react-navigation/native';
import { StatusBar } from 'expo-status-bar';
import { useEffect } from 'react';
import { I18nextProvider } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { Provider } from 'react-redux';
import { AppErrorBoundary } from './AppErrorBoundary';
import { NoticeHost } from './components/organism/NoticeHost';
import { useEdition } from './config/edition';
import { firstDrawing } from './navigation/firstDrawing';
import { goBack, navigationRef } from './navigation/go';
import { RootNavigator } from './navigation/RootNavigator';
import { trackScreen } from './navigation/tracking';
import { onHardwareBack } from './platform/hardwareBack';
import { HiddenPages } from './platform/hiddenPage';
import { KeyboardProvider } from './platform/keyboard';
import { StoreGate, store } from './store/store';
import { i18n } from './translations/i18n';

/** The back key when no screen has a use for it. */
function lastResort(): boolean {
  const inside = navigationRef.isReady() && navigationRef.canGoBack();
  if (inside) goBack();
  return inside;
}

export function AppRoot() {
  useEffect(() => {
    void firstDrawing.then(async () => (await import('./startUp')).startUp());
  }, []);
  useEffect(() => onHardwareBack(lastResort), []);

  return (
    <SafeAreaProvider>
      <KeyboardProvider>
        <I18nextProvider i18n={i18n}>
          <AppErrorBoundary>
            <Provider store={store}>
              <StoreGate>
                <Frame />
              </StoreGate>
            </Provider>
          </AppErrorBoundary>
          <NoticeHost />
          <HiddenPages />
        </I18nextProvider>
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
