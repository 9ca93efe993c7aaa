import { type ComponentRef, type RefCallback, type RefObject, useEffect } from 'react';
import {
  Keyboard,
  type ScrollView,
  type ScrollViewProps,
  type TextInputProps,
  useWindowDimensions,
  type View,
  type ViewProps,
} from 'react-native';
import {
  KeyboardAvoidingView,
  KeyboardAwareScrollView,
  KeyboardChatScrollView,
  type KeyboardChatScrollViewProps,
  KeyboardStickyView,
  useKeyboardState,
} from 'react-native-keyboard-controller';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { space } from '@/config/theme';
import { useWindowInsets } from '../systemBars';

/** Stands around the whole app and tells all parts how high the keyboard is. */
export { KeyboardProvider } from 'react-native-keyboard-controller';

/** Whether the user types. */
export const isTyping = () => Keyboard.isVisible();

/** Scrolls the field in use above the keyboard, with the parts that belong to it. */
export const FieldScroll = (props: ScrollViewProps & { ref?: RefCallback<ComponentRef<typeof ScrollView>> }) => (
  <KeyboardAwareScrollView bottomOffset={space.xxl} {...props} />
);

/** Scrolls a part of the page into view. */
export function showIn(scroll: ComponentRef<typeof ScrollView> | null, part: ComponentRef<typeof View> | null) {
  const content = scroll?.getInnerViewRef();
  if (content) part?.measureLayout(content, (_x, y) => scroll?.scrollTo({ y: Math.max(0, y - space.xxl) }));
}

/**
 * Ends where the keyboard begins. The space at the phone's lower edge, which the content leaves free, lies under the
 * keyboard.
 */
export function AboveKeyboard(props: ViewProps) {
  const { bottom } = useSafeAreaInsets();
  return <KeyboardAvoidingView behavior="padding" automaticOffset keyboardVerticalOffset={-bottom} {...props} />;
}

/** Lets the Return key of a field with several lines send the text. */
export const sendKey = (send: () => void): TextInputProps => ({
  returnKeyType: 'send',
  submitBehavior: 'submit',
  onSubmitEditing: send,
});

/** In milliseconds: until a dialog has opened, Android shows no keyboard for it. */
const STANDS = 100;

/** Puts the cursor into this field when its dialog opens. */
export function useFirstFocus(field: RefObject<{ focus: () => void } | null>) {
  useEffect(() => {
    const timer = setTimeout(() => field.current?.focus(), STANDS);
    return () => clearTimeout(timer);
  }, [field]);
}

/** The greatest height of a page's header. */
const HEADER = 64;

/**
 * Stands on the keyboard, or at the page's lower edge, and grows up to the page's header. Parts that can shrink do so
 * in it.
 */
export function OnKeyboard({ style, ...props }: ViewProps) {
  const { top, bottom } = useWindowInsets();
  const { height } = useWindowDimensions();
  const keyboard = useKeyboardState(state => state.height);
  const room = { maxHeight: height - top - HEADER - Math.max(bottom, keyboard) };
  return <KeyboardStickyView offset={{ opened: bottom }} style={[room, style]} {...props} />;
}

/** Scrolls the content above such a view, which rises and sinks with the keyboard. */
export function ChatScroll(props: KeyboardChatScrollViewProps) {
  const { bottom } = useWindowInsets();
  return <KeyboardChatScrollView offset={bottom} contentInsetAdjustmentBehavior="never" {...props} />;
}
