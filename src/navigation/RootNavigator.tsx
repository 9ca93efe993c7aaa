import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { useEffect } from 'react';
import { changeAppVariant } from '@/config/edition';
import { has } from '@/config/traits';
import { onNotification } from '@/platform/notifications';
import { useAppSelector } from '@/store/store';
import { followNotification } from './carryOut';
import { firstDrawing } from './firstDrawing';
import { firstSteps } from './firstSteps';
import { AuthStack, MainDrawer } from './sides';

const Stack = createNativeStackNavigator();

/** Chooses between the sign-in and the app, and leads notifications and links to their pages. */
export function RootNavigator() {
  const isLoggedIn = useAppSelector(state => state.auth.isLoggedIn);
  const details = useAppSelector(state => state.userData.ebrixVariantDetails);

  useEffect(() => {
    // A user without a sub-app has an empty record here; taking it over would lose the edition's name.
    if (isLoggedIn && details.appName && has('noSubAppYet')) changeAppVariant(details);
  }, [isLoggedIn, details]);
  useEffect(() => onNotification(followNotification), []);
  useEffect(() => {
    let end: (() => void) | undefined;
    let gone = false;
    void firstDrawing.then(() => {
      if (!gone) end = firstSteps();
    });
    return () => {
      gone = true;
      end?.();
    };
  }, []);

  return (
    <Stack.Navigator screenOptions={{ headerShown: false, animation: 'fade' }}>
      {!isLoggedIn && <Stack.Screen name="Auth" component={AuthStack} />}
      <Stack.Screen name="Main" component={MainDrawer} />
    </Stack.Navigator>
  );
}
