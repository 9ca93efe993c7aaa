import * as SplashScreen from 'expo-splash-screen';

// Without this the splash screen would give way to an empty page while the app restores its state.
void SplashScreen.preventAutoHideAsync().catch(() => false);
SplashScreen.setOptions({ fade: true, duration: 300 });

export const hideSplash = () => SplashScreen.hide();
