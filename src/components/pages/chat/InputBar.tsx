import type { ComponentRef, Ref } from 'react';
import { StyleSheet, TextInput, type TextInputProps, View } from 'react-native';
import { IconButton } from '@/components/organism/IconButton';
import { Text } from '@/components/organism/Text';
import { useEdition } from '@/config/edition';
import { color, noOutline, space, type } from '@/config/theme';
import { useText } from '@/translations/useText';
import { useWords } from '@/translations/words';
import { words } from './words';

export type Field = ComponentRef<typeof TextInput>;

type Props = Pick<TextInputProps, 'onSelectionChange' | 'selection'> & {
  ref?: Ref<Field>;
  text: string;
  onChangeText: (text: string) => void;
  onSendPressed: () => void;
  /** Without it there is no button for attachments. */
  addAttachment?: () => void;
};

/** Where messages are written. It grows with its text up to some lines; what is longer scrolls in it. */
export function InputBar({ text, onSendPressed, addAttachment, ...field }: Props) {
  const t = useText('app');
  const chat = useText('chatPage');
  const w = useWords(words);
  const { inkColor } = useEdition();
  return (
    <View style={styles.bar}>
      {addAttachment && (
        <IconButton
          icon="attachment"
          label={w('attach')}
          color={inkColor}
          onPress={addAttachment}
          style={styles.attach}
        />
      )}
      <View style={styles.box}>
        <View style={styles.space}>
          {/* The field is as high as its text: a browser's own one isn't. */}
          <Text style={[styles.words, styles.measure]} aria-hidden>
            {`${text} `}
          </Text>
          <TextInput
            {...field}
            value={text}
            multiline
            placeholder={chat('inputBar')}
            aria-label={chat('inputBar')}
            placeholderTextColor={color.muted}
            style={[styles.words, styles.input]}
          />
        </View>
        <IconButton icon="send" label={t('send')} size={22} color={inkColor} onPress={onSendPressed} />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  bar: { flexDirection: 'row', alignItems: 'flex-end', paddingVertical: space.s, paddingHorizontal: 10 },
  attach: { width: 36, marginLeft: -6, marginRight: 4 },
  box: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'flex-end',
    borderRadius: 22,
    overflow: 'hidden',
    backgroundColor: color.surface,
    borderWidth: 1,
    borderColor: color.line,
  },
  space: { flex: 1 },
  words: { ...type.body, paddingVertical: 10, paddingLeft: space.l, paddingRight: space.xs, color: color.text },
  measure: { minHeight: 42, maxHeight: 120, opacity: 0 },
  input: { position: 'absolute', top: 0, left: 0, right: 0, bottom: 0, ...noOutline },
});
