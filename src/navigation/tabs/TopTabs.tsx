import type { ComponentType, ReactNode } from 'react';
import { type ImageSourcePropType, StyleSheet } from 'react-native';
import { later } from '@/components/Layout/later';
import { Image } from '@/components/organism/Image';

export type TopTab = {
  name: string;
  label: string;
  component: ComponentType<object>;
  /** In place of the label, which then only a screen reader says, unless it `hasLabel` too. */
  icon?: (isFocused: boolean) => ReactNode;
  hasLabel?: boolean;
};

/** Of icons whose page is not on show. The pictures' own grey can't be told from most editions' colours. */
export const FAINT = 'lightgrey';

/** An icon that has another picture while its page is on show. */
export const pictures = (focused: ImageSourcePropType, other: ImageSourcePropType) => (isFocused: boolean) => (
  <Image
    source={isFocused ? focused : other}
    tintColor={isFocused ? undefined : FAINT}
    style={styles.picture}
    resizeMode="contain"
  />
);

/** Most users start on pages without top tabs, so the code for swiping is loaded when it is first needed. */
export const TopTabs = later(async () => (await import('./TopTabNavigator')).TopTabNavigator);

const styles = StyleSheet.create({ picture: { width: 22, height: 22 } });
