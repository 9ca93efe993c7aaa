/*
 * Lays out the optional attachment button, the growing field and the send button in one bar. It
 * holds no text itself: the writing props pass through to WritingField, and the caller decides
 * what sending does. The room's composer and the thread's both use it.
 */
import { StyleSheet, View } from 'react-native';
import { IconButton } from '@/components/organism/IconButton';
import { useEdition } from '@/config/edition';
import { color, space } from '@/config/theme';
import { useText } from '@/translations/useText';
import { useWords } from '@/translations/words';
import { WritingField, type WritingFieldProps } from './WritingField';
import { words } from './words';

/**
 * Placeholder and lines are set by the bar, after the spread of the other props, so callers can't
 * give their own.
 */
type Props = Omit<WritingFieldProps, 'placeholder' | 'lines'> & {
  onSendPressed: () => void;
  /** Left out, there is no button for attachments. */
  addAttachment?: () => void;
};

/** The bar for writing messages. Its field grows with the text up to some lines; a longer text scrolls. */
export function InputBar({ onSendPressed, addAttachment, ...field }: Props) {
  const t = useText('app');
  const chat = useText('chatPage');
  const w = useWords(words);
  const { themeColor } = useEdition();
  return (
    <View style={styles.bar}>
      {addAttachment && (
        <IconButton
          icon="attachment"
          label={w('attach')}
          color={themeColor}
          onPress={addAttachment}
          style={styles.attach}
        />
      )}
      <View style={styles.box}>
        <WritingField {...field} placeholder={chat('inputBar')} lines={4.5} />
        <IconButton icon="send" label={t('send')} size={22} color={themeColor} onPress={onSendPressed} />
      </View>
    </View>
  );
}

/**
 * Aligning to flex-end keeps both buttons at the bottom line while the field grows upwards. The
 * attachment button's margin of -6 takes back part of the bar's padding of 10, which leaves 4 at
 * the edge.
 */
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
});
