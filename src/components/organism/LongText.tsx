import { ScrollView, type ScrollViewProps, StyleSheet } from 'react-native';

/** What a dialog says, however long it is: it scrolls, and the buttons below it stay in sight. */
export const LongText = ({ style, ...props }: ScrollViewProps) => (
  <ScrollView alwaysBounceVertical={false} style={[styles.frame, style]} {...props} />
);

const styles = StyleSheet.create({ frame: { flexGrow: 0, flexShrink: 1 } });
