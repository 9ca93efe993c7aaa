/*
 * Draws the row of headings above pages that lie side by side. It holds no state: the navigator
 * that renders it passes in its own `state`, which tells the focused heading, and a press goes
 * back through `jumpTo`, after which the navigator draws the strip again with the new `state`. The
 * phone and browser navigators share this strip and its props type, so a change here has to suit
 * both.
 */
import type { ParamListBase, TabNavigationState } from '@react-navigation/native';
import { Pressable, StyleSheet, View } from 'react-native';
import { Text } from '@/components/organism/Text';
import { useEdition } from '@/config/edition';
import { color } from '@/config/theme';
import type { TopTab } from './TopTabs';

export type TopTabsProps = {
  /**
   * Names must differ, since each one is a route's name, a React key and what the strip finds a
   * tab by.
   */
  tabs: readonly TopTab[];
  /** The height of the strip with the headings. */
  height: number;
  /** Builds a page when it is first shown. */
  lazy?: boolean;
  /** The page that is shown first; by default the first one. */
  first?: string;
  /** The strip is white, with texts in the edition's colour. */
  isLight?: boolean;
};

type Props = Pick<TopTabsProps, 'tabs' | 'height' | 'isLight'> & {
  state: TabNavigationState<ParamListBase>;
  /**
   * Takes the key of a route, not its name.
   */
  jumpTo: (key: string) => void;
};

/** The most headings with letters of full size. */
const ROOMY = 3;

export function TopTabStrip({ state, jumpTo, tabs, height, isLight }: Props) {
  const { themeColor } = useEdition();
  return (
    <View role="tablist" style={[styles.strip, { height, backgroundColor: isLight ? color.surface : themeColor }]}>
      {state.routes.map(({ key, name }, index) => {
        // Routes know nothing of labels and icons, so these are looked up by name. A route without
        // a tab shows its name as the label and has no icon, hence `Partial`.
        const { label, icon, hasLabel }: Partial<TopTab> = tabs.find(tab => tab.name === name) ?? { label: name };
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
            {!icon && (
              <Text
                numberOfLines={1}
                style={[
                  styles.label,
                  tabs.length > ROOMY && styles.small,
                  isFocused && styles.chosen,
                  isLight && { color: themeColor },
                ]}
              >
                {label}
              </Text>
            )}
            {hasLabel && (
              <Text style={[styles.caption, isFocused && styles.chosen]} numberOfLines={1}>
                {label}
              </Text>
            )}
            {icon?.(isFocused)}
            <View
              style={[
                styles.bar,
                !icon && !isLight && styles.wide,
                isFocused && styles.shown,
                isLight && [styles.round, isFocused && { backgroundColor: themeColor }],
              ]}
            />
          </Pressable>
        );
      })}
    </View>
  );
}

/**
 * The bar takes up its height under each heading and only gets its colour under the focused one,
 * so the row keeps its height when the focus moves. Later styles win: on a light strip,
 * `themeColor` replaces the white of `shown`.
 */
const styles = StyleSheet.create({
  strip: { flexDirection: 'row' },
  heading: { flex: 1, alignItems: 'center', justifyContent: 'flex-end', gap: 5 },
  label: { fontSize: 16, lineHeight: 22, color: color.white },
  small: { fontSize: 13 },
  caption: { fontSize: 12, lineHeight: 16, color: color.white },
  chosen: { fontWeight: '700' },
  bar: { width: 60, height: 5 },
  wide: { width: '80%' },
  round: { borderRadius: 3 },
  shown: { backgroundColor: color.white },
});
