import { ScrollView, type ScrollViewProps } from 'react-native';

/** A row that scrolls sideways and stops at whole items. */
export const SnapStrip = (props: ScrollViewProps) => (
  <ScrollView
    horizontal
    showsHorizontalScrollIndicator={false}
    overScrollMode="never"
    snapToInterval={100}
    snapToAlignment="end"
    decelerationRate="fast"
    {...props}
  />
);
