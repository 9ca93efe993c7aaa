import { type BottomTabBarProps, createBottomTabNavigator } from '@react-navigation/bottom-tabs';
import { CommonActions } from '@react-navigation/native';
import type { ComponentType } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { color } from '@/config/theme';
import { type TextKey, useText } from '@/translations/useText';
import { TabIcon } from './TabIcon';

export type BottomTab = {
  name: string;
  /** The icon's name for screen readers. */
  label: TextKey<'app'>;
  component: ComponentType;
  /** The kind of news that puts a dot on the icon. */
  dot?: 'chat' | 'wallet';
};

const Tab = createBottomTabNavigator();

type Props = {
  tabs: readonly BottomTab[];
  /** The names of the tabs in the bar. The place of a tab that doesn't exist yet stays empty. */
  places?: readonly string[];
  /** The first tab, to which the back key leads from the others. */
  first?: string;
  onTabPress?: () => void;
};

/** Pages with a bar of icons at the lower edge. Each is built when it is first opened, and then keeps its state. */
export const BottomTabs = ({ tabs, places = tabs.map(({ name }) => name), first, onTabPress }: Props) => (
  <Tab.Navigator
    initialRouteName={first}
    backBehavior="initialRoute"
    screenListeners={{ tabPress: onTabPress }}
    screenOptions={{ headerShown: false }}
    tabBar={props => <Bar {...props} tabs={tabs} places={places} />}
  >
    {tabs.map(({ name, component }) => (
      <Tab.Screen key={name} name={name} component={component} />
    ))}
  </Tab.Navigator>
);

const HEIGHT = 49;

function Bar({ state, navigation, tabs, places }: BottomTabBarProps & Required<Pick<Props, 'tabs' | 'places'>>) {
  const t = useText('app');
  return (
    <View role="tablist" style={styles.bar}>
      {places.map(name => {
        const index = state.routes.findIndex(route => route.name === name);
        const { key } = state.routes[index] ?? {};
        if (!key) return <View key={name} style={styles.tab} />;
        const { label, dot } = tabs.find(tab => tab.name === name) ?? {};
        const isFocused = index === state.index;
        const open = () => {
          const event = navigation.emit({ type: 'tabPress', target: key, canPreventDefault: true });
          if (isFocused || event.defaultPrevented) return;
          navigation.dispatch({ ...CommonActions.navigate(name, undefined, { merge: true }), target: state.key });
        };
        return (
          <Pressable
            key={name}
            role="tab"
            aria-label={label && t(label)}
            aria-selected={isFocused}
            onPress={open}
            style={styles.tab}
          >
            <TabIcon
              name={name}
              focused={isFocused}
              showDotInChat={dot === 'chat'}
              showDotInWallet={dot === 'wallet'}
            />
          </Pressable>
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  bar: {
    height: HEIGHT,
    flexDirection: 'row',
    borderTopWidth: StyleSheet.hairlineWidth,
    borderColor: color.line,
    backgroundColor: color.surface,
  },
  tab: { flex: 1, alignItems: 'center', justifyContent: 'center' },
});
