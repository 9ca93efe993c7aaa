/*
 * Spreads `usePull`'s handlers after the caller's props, so they replace the caller's own
 * `onScroll`.
 */
import { ScrollView, type ScrollViewProps } from 'react-native';
import { usePull } from './usePull';

type Props = ScrollViewProps & { onRefresh: () => void };

export const RefreshScroll = ({ onRefresh, ...props }: Props) => (
  <ScrollView {...props} {...usePull(false, onRefresh).pull} />
);
