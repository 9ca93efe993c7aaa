import { createBottomTabNavigator } from '@react-navigation/bottom-tabs';
import type { ComponentType } from 'react';
import { color } from '@/config/theme';
import { type TextKey, useText } from '@/translations/useText';
import { TabIcon } from './TabIcon';

export type BottomTab = {
  name: string;
  /** What the icon says to a screen reader. */
  label: TextKey<'app'>;
  component: ComponentType;
  /** What the dot on the icon tells of. */
  dot?: 'chat' | 'wallet';
};

const Tab = createBottomTabNavigator();

type Props = {
  tabs: readonly BottomTab[];
  /** Where the user starts, and where the back key leads from the other tabs. */
  first?: string;
  onTabPress?: () => void;
};

/** A bar of icons at the lower edge. A tab is built when it is first opened and then stays as it is left. */
export function BottomTabs({ tabs, first, onTabPress }: Props) {
  const t = useText('app');
  return (
    <Tab.Navigator
      initialRouteName={first}
      backBehavior="initialRoute"
      screenListeners={{ tabPress: onTabPress }}
      screenOptions={{
        headerShown: false,
        tabBarShowLabel: false,
        tabBarStyle: { backgroundColor: color.surface, borderTopColor: color.line },
      }}
    >
      {tabs.map(({ name, label, component, dot }) => (
        <Tab.Screen
          key={name}
          name={name}
          component={component}
          options={{
            tabBarAccessibilityLabel: t(label),
            tabBarIcon: ({ focused }) => (
              <TabIcon
                name={name}
                focused={focused}
                showDotInChat={dot === 'chat'}
                showDotInWallet={dot === 'wallet'}
              />
            ),
          }}
        />
      ))}
    </Tab.Navigator>
  );
}
