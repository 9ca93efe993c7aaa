import type { ScrollViewProps, ViewProps } from 'react-native';
import { KeyboardAvoidingView, KeyboardAwareScrollView } from 'react-native-keyboard-controller';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { space } from '@/config/theme';

/** Stands around the whole app, and tells those below how high the keyboard is. */
export { KeyboardProvider } from 'react-native-keyboard-controller';

/** Scrolls the field that is being written in above the keyboard, with what belongs to it. */
export const FieldScroll = (props: ScrollViewProps) => <KeyboardAwareScrollView bottomOffset={space.xxl} {...props} />;

/** Ends where the keyboard begins. The room that its content leaves at the phone's lower edge lies under the keyboard. */
export function AboveKeyboard(props: ViewProps) {
  const { bottom } = useSafeAreaInsets();
  return <KeyboardAvoidingView behavior="padding" automaticOffset keyboardVerticalOffset={-bottom} {...props} />;
}
