import { ScrollView, type ScrollViewProps } from 'react-native';

/** Things side by side. A push moves them on by whole steps. */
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
