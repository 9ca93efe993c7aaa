import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { at, text } from '@/api/read';
import { useIsTurned } from '@/platform/isTurned';
import { BesideBars } from '@/platform/systemBars';
import type { Page, PageRow } from './page.ts';
import { RouteHeader } from './RouteHeader';

const Stack = createNativeStackNavigator();

type Props = {
  /** The components of the pages, by name. The first one lies under all others. */
  pages: Record<string, Page>;
  /** The pages' rows, as far as they are loaded. */
  rows: Record<string, PageRow | undefined>;
};

/** Pages on top of each other, each with the header from its row. */
export function PageStack({ pages, rows }: Props) {
  const isTurned = useIsTurned();
  return (
    <Stack.Navigator
      screenOptions={{ contentStyle: { backgroundColor: '#FFFFFF' } }}
      screenLayout={({ route, children }) => (rows[route.name]?.fills ? children : <BesideBars>{children}</BesideBars>)}
    >
      {Object.entries(pages).map(([name, component]) => {
        const row = rows[name];
        const oneFor = row?.oneFor;
        return (
          <Stack.Screen
            key={name}
            name={name}
            component={component}
            getId={oneFor === undefined ? undefined : ({ params }) => text(at(params, oneFor))}
            options={{
              orientation: row?.turns ? 'default' : 'portrait_up',
              headerTransparent: row?.turns && isTurned,
              ...(row && row.header !== 'none'
                ? { header: props => <RouteHeader {...props} header={row} /> }
                : { headerShown: false }),
            }}
          />
        );
      })}
    </Stack.Navigator>
  );
}
