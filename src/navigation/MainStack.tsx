import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { NotBuiltScreen } from '@/components/pages/NotBuiltScreen';
import { lazyLayout } from './lazyLayout';
import type { Page } from './page.ts';
import { RouteHeader } from './RouteHeader';
import { type RouteName, routes } from './routes.ts';
import { firstForms, screens } from './screens';
import { BottomStack } from './tabs/BottomStack';

const Stack = createNativeStackNavigator();

// Always the first page, so its code comes with the stack: to wait once more would delay the start.
const FirstPage: Page = BottomStack;
const pages: { [Name in RouteName]?: Page | typeof screens.Feed } = {
  ...firstForms,
  ...screens,
  BottomStack: FirstPage,
};

/** Every page of the app, each under its name. The first one, the bottom tabs, lies under all others. */
export function MainStack() {
  return (
    <Stack.Navigator screenOptions={{ contentStyle: { backgroundColor: '#FFFFFF' } }} screenLayout={lazyLayout}>
      {(Object.keys(routes) as RouteName[]).map(name => {
        const header = routes[name];
        const screen = pages[name];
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
