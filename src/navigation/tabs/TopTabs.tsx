import type { ComponentType, ReactNode } from 'react';
import { type ImageSourcePropType, StyleSheet } from 'react-native';
import { later } from '@/components/Layout/later';
import { Image } from '@/components/organism/Image';

export type TopTab = {
  name: string;
  label: string;
  component: ComponentType<object>;
  /** An icon in place of the label, which only screen readers say then. With `hasLabel` it is shown too. */
  icon?: (isFocused: boolean) => ReactNode;
  hasLabel?: boolean;
};

/** The colour of icons whose page isn't open. The pictures' own grey is too close to most editions' colours. */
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

/**
 * Pages side by side. The code for swiping is loaded when it is first needed, since most users start on other pages.
 */
export const TopTabs = later(async () => (await import('./TopTabNavigator')).TopTabNavigator);

const styles = StyleSheet.create({ picture: { width: 22, height: 22 } });
