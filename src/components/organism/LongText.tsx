import { ScrollView, type ScrollViewProps, StyleSheet } from 'react-native';

/** The text of a dialog. A long one scrolls, so the buttons below it stay in sight. */
export const LongText = ({ style, ...props }: ScrollViewProps) => (
  <ScrollView alwaysBounceVertical={false} style={[styles.frame, style]} {...props} />
);

const styles = StyleSheet.create({ frame: { flexGrow: 0, flexShrink: 1 } });
