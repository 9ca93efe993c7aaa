import { StyleSheet, Text as SystemText, type TextProps } from 'react-native';
import { textFont } from './os';

/** All texts of the app: the app's font, and one size whatever the phone's font-size setting. */
export const Text = ({ style, ...props }: TextProps) => (
  <SystemText allowFontScaling={false} {...props} style={[styles.text, style]} />
);

const styles = StyleSheet.create({ text: { fontFamily: textFont } });
