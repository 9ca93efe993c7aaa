import { Pressable, StyleSheet } from 'react-native';
import { Text } from '@/components/organism/Text';
import { useEdition } from '@/config/edition';
import { reach, type } from '@/config/theme';
import { useText } from '@/translations/useText';

/** The link under the PIN's boxes, for users who have forgotten theirs. */
export function ForgotPin({ isDisabled, onPress }: { isDisabled?: boolean; onPress: () => void }) {
  const t = useText('wallHomeScreen');
  const { themeColor } = useEdition();
  return (
    <Pressable role="button" onPress={onPress} disabled={isDisabled} style={styles.press}>
      <Text style={[styles.link, { color: themeColor }]}>{t('forgotPin')}</Text>
    </Pressable>
  );
}

const styles = StyleSheet.create({ press: reach(11), link: { ...type.body, fontWeight: '600' } });
