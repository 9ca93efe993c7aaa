import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { at, text } from '@/api/read';
import { type componentsOf, notBuilt } from './components';
import type { Feature } from './page.ts';
import { RouteHeader } from './RouteHeader';

const Stack = createNativeStackNavigator();

type Props = {
  pages: Feature;
  components: ReturnType<typeof componentsOf>;
  /** Lies under all others. */
  first: string;
};

/** Pages on top of each other, each with the header that its row tells. */
export const PageStack = ({ pages, components, first }: Props) => (
  <Stack.Navigator initialRouteName={first} screenOptions={{ contentStyle: { backgroundColor: '#FFFFFF' } }}>
    {Object.entries(pages).map(([name, row]) => {
      const component = components[name];
      const { oneFor } = row;
      return (
        <Stack.Screen
          key={name}
          name={name}
          component={component ?? notBuilt}
          getId={oneFor === undefined ? undefined : ({ params }) => text(at(params, oneFor))}
          options={{
            headerShown: row.header !== 'none' || !component,
            header: props => <RouteHeader {...props} header={row} />,
          }}
        />
      );
    })}
  </Stack.Navigator>
);
