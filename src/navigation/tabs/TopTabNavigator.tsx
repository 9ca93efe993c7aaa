import { createMaterialTopTabNavigator, type MaterialTopTabBarProps } from '@react-navigation/material-top-tabs';
import { Pressable, StyleSheet, View } from 'react-native';
import { Text } from '@/components/organism/Text';
import { useEdition } from '@/config/edition';
import { color } from '@/config/theme';
import { FAINT, type TopTab } from './TopTabs';

type Props = {
  tabs: readonly TopTab[];
  /** Of the strip with the headings. */
  height: number;
  /** Builds a page when it is first shown. */
  lazy?: boolean;
};

const Tab = createMaterialTopTabNavigator();

/** Pages side by side under a strip of headings; a tap or a swipe changes between them. */
export const TopTabNavigator = ({ tabs, height, lazy }: Props) => (
  <Tab.Navigator
    tabBar={props => <Strip {...props} tabs={tabs} height={height} />}
    screenOptions={{ lazy, sceneStyle: { backgroundColor: color.surface } }}
  >
    {tabs.map(({ name, component }) => (
      <Tab.Screen key={name} name={name} component={component} />
    ))}
  </Tab.Navigator>
);

function Strip({ state, jumpTo, tabs, height }: MaterialTopTabBarProps & Props) {
  const { inkColor } = useEdition();
  return (
    <View role="tablist" style={[styles.strip, { height, backgroundColor: inkColor }]}>
      {state.routes.map(({ key, name }, index) => {
        const { label, icon } = tabs.find(tab => tab.name === name) ?? { label: name };
        const isFocused = index === state.index;
        return (
          <Pressable
            key={key}
            role="tab"
            aria-label={label}
            aria-selected={isFocused}
            onPress={() => jumpTo(key)}
            style={styles.heading}
          >
            {icon ? icon(isFocused) : <Text style={[styles.label, isFocused && styles.focused]}>{label}</Text>}
            <View style={[styles.bar, !icon && styles.wide, isFocused && styles.shown]} />
          </Pressable>
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  strip: { flexDirection: 'row' },
  heading: { flex: 1, alignItems: 'center', justifyContent: 'flex-end', gap: 5 },
  label: { fontSize: 16, lineHeight: 22, color: FAINT },
  focused: { color: color.white },
  bar: { width: 60, height: 5 },
  wide: { width: '80%' },
  shown: { backgroundColor: color.white },
});
