import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { Suspense } from 'react';
import { Waiting } from '@/components/Layout/Waiting';
import { NotBuiltScreen } from '@/components/pages/NotBuiltScreen';
import { RouteHeader } from './RouteHeader';
import { type RouteName, routes } from './routes.ts';
import { screens } from './screens';

const Stack = createNativeStackNavigator();

/** Every page of the app, each under its name. The first one, the bottom tabs, lies under all others. */
export function MainStack() {
  return (
    <Stack.Navigator
      screenOptions={{ contentStyle: { backgroundColor: '#FFFFFF' } }}
      screenLayout={({ children }) => <Suspense fallback={<Waiting />}>{children}</Suspense>}
    >
      {(Object.keys(routes) as RouteName[]).map(name => {
        const header = routes[name];
        return (
          <Stack.Screen
            key={name}
            name={name}
            component={screens[name] ?? NotBuiltScreen}
            options={
              header === 'none'
                ? { headerShown: !screens[name], header: props => <RouteHeader {...props} header={{}} /> }
                : { header: props => <RouteHeader {...props} header={header} /> }
            }
          />
        );
      })}
    </Stack.Navigator>
  );
}
