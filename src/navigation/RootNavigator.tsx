import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { useEffect } from 'react';
import { changeAppVariant } from '@/config/edition';
import { hasTrait } from '@/config/traits';
import { noteDrawing, useIsDrawn } from '@/platform/firstDrawing';
import { onNotification } from '@/platform/notifications';
import { useAppSelector } from '@/store/store';
import { AuthStack } from './AuthStack';
import { followNotification } from './carryOut';
import { firstSteps } from './firstSteps';
import { MainDrawer } from './MainDrawer';

const Stack = createNativeStackNavigator();

/** Chooses between the sign-in and the app, and leads notifications and links to their pages. */
export function RootNavigator() {
  const isLoggedIn = useAppSelector(state => state.auth.isLoggedIn);
  const details = useAppSelector(state => state.userData.ebrixVariantDetails);
  const isDrawn = useIsDrawn();

  useEffect(() => {
    // A user without a sub-app has an empty record here; taking it over would lose the edition's name.
    if (isLoggedIn && details.appName && hasTrait('noSubAppYet')) changeAppVariant(details);
  }, [isLoggedIn, details]);
  useEffect(() => void noteDrawing(), []);
  useEffect(() => onNotification(followNotification), []);
  useEffect(() => (isDrawn ? firstSteps() : undefined), [isDrawn]);

  return (
    <Stack.Navigator screenOptions={{ headerShown: false, animation: 'fade' }}>
      {!isLoggedIn && <Stack.Screen name="Auth" component={AuthStack} />}
      <Stack.Screen name="Main" component={MainDrawer} />
    </Stack.Navigator>
  );
}
