import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { NotBuiltScreen } from '@/components/pages/NotBuiltScreen';
import type { Page } from './page.ts';
import { pages } from './pages';
import { RouteHeader } from './RouteHeader';
import { type RouteName, routes } from './routes.ts';
import { BottomStack } from './tabs/BottomStack';

const Stack = createNativeStackNavigator();

/** Always on show first, so its code comes with the stack. */
const FirstPage: Page = BottomStack;

/** Every page of the app, each under its name. The first one, the bottom tabs, lies under all others. */
export function MainStack() {
  return (
    <Stack.Navigator screenOptions={{ contentStyle: { backgroundColor: '#FFFFFF' } }}>
      {(Object.keys(routes) as RouteName[]).map(name => {
        const header = routes[name];
        const screen = name === 'BottomStack' ? FirstPage : pages[name];
        return (
          <Stack.Screen
            key={name}
            name={name}
            component={screen ?? NotBuiltScreen}
            options={
              header === 'none'
                ? { headerShown: !screen, header: props => <RouteHeader {...props} header={{}} /> }
                : { header: props => <RouteHeader {...props} header={header} /> }
            }
          />
        );
      })}
    </Stack.Navigator>
  );
}
