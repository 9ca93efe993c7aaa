/*
 * Draws a centred heading and a line of help from the `emptyChat` texts, with no state and no
 * input.
 */
import { StyleSheet, View } from 'react-native';
import { Text } from '@/components/organism/Text';
import { ChatColors } from '@/config/chatColors';
import { useText } from '@/translations/useText';

/** Says how to begin a first chat. */
export function EmptyChatView() {
  const t = useText('emptyChat');
  return (
    <View style={styles.space}>
      <Text role="heading" style={styles.title}>
        {t('noChat')}
      </Text>
      <Text style={styles.text}>{t('chatInfo')}</Text>
    </View>
  );
}

/**
 * Both texts share this. Without `as const`, `textAlign` would widen to `string`, which the style
 * types don't accept.
 */
const ink = { color: ChatColors.bgGreen, textAlign: 'center' } as const;

const styles = StyleSheet.create({
  space: { height: 250, alignItems: 'center', gap: 4, paddingTop: 20, paddingHorizontal: 20 },
  title: { ...ink, fontSize: 18, lineHeight: 23, fontWeight: 'bold' },
  text: { ...ink, fontSize: 13, lineHeight: 19 },
});
