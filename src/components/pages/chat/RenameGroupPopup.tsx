/*
 * Asks for one line of text in a dialog, beginning with a given value. The button and the
 * keyboard's submit key both hand the current text to `onPress`, unchanged and even if empty.
 * Neither closes the dialog, so that is up to the caller, as is any check of the text.
 */
import { StyleSheet, TextInput } from 'react-native';
import { Button } from '@/components/organism/Button';
import { Overlay } from '@/components/organism/Overlay';
import { Text } from '@/components/organism/Text';
import { color, fieldFrame, noOutline, space, type } from '@/config/theme';
import { useHeldText } from '@/platform/dialog';

type Props = {
  isVisible: boolean;
  /** The title, which is also the text of the button. */
  headLine: string;
  placeholder: string;
  /** The text that the field begins with. */
  value: string;
  onPress: (text: string) => void;
  close: () => void;
};

/** A dialog that asks for one line of text. */
export const RenameGroupPopup = ({ isVisible, ...props }: Props) => (
  <Overlay isVisible={isVisible} label={props.headLine} onDismiss={props.close} style={styles.box}>
    {isVisible && <Entry {...props} />}
  </Overlay>
);

function Entry({ headLine, placeholder, value, onPress }: Omit<Props, 'isVisible'>) {
  // `Entry` is mounted only while the dialog is visible, so each opening calls this hook anew with
  // the `value` of that moment.
  const [text, setText] = useHeldText('name', value);
  return (
    <>
      <Text role="heading" style={styles.title}>
        {headLine}
      </Text>
      <TextInput
        value={text}
        onChangeText={setText}
        placeholder={placeholder}
        aria-label={placeholder}
        placeholderTextColor={color.muted}
        selectTextOnFocus
        onSubmitEditing={() => onPress(text)}
        style={styles.field}
      />
      <Button title={headLine} onPress={() => onPress(text)} />
    </>
  );
}

const styles = StyleSheet.create({
  box: { width: '90%', maxWidth: 420, padding: space.xl, gap: space.l },
  title: { ...type.heading, color: color.text, textAlign: 'center' },
  field: { ...type.body, ...fieldFrame, color: color.text, ...noOutline },
});
