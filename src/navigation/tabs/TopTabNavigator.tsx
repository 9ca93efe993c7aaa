import { createMaterialTopTabNavigator } from '@react-navigation/material-top-tabs';
import { color } from '@/config/theme';
import { TopTabStrip, type TopTabsProps } from './TopTabStrip';

const Tab = createMaterialTopTabNavigator();

/** Pages side by side under a strip of headings; a tap or a swipe changes between them. */
export const TopTabNavigator = ({ tabs, height, lazy, first, isLight }: TopTabsProps) => (
  <Tab.Navigator
    initialRouteName={first}
    tabBar={({ state, jumpTo }) => <TopTabStrip {...{ tabs, height, isLight, state, jumpTo }} />}
    screenOptions={{ lazy, sceneStyle: { backgroundColor: color.surface } }}
  >
    {tabs.map(({ name, component }) => (
      <Tab.Screen key={name} name={name} component={component} />
    ))}
  </Tab.Navigator>
);
