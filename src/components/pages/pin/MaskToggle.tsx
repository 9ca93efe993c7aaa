import { Pressable, StyleSheet } from 'react-native';
import { Icon } from '@/components/organism/Icon';
import { Text } from '@/components/organism/Text';
import { useEdition } from '@/config/edition';
import { radius, space, type } from '@/config/theme';
import { useText } from '@/translations/useText';

type Props = { isMasked: boolean; onPress: () => void };

/** Shows the digits of a PIN, and hides them again. */
export function MaskToggle({ isMasked, onPress }: Props) {
  const t = useText('wallHomeScreen');
  const { themeColor } = useEdition();
  return (
    <Pressable role="button" onPress={onPress} hitSlop={8} style={[styles.pill, { borderColor: themeColor }]}>
      <Icon name={isMasked ? 'eye-outline' : 'eye-off-outline'} size={20} color={themeColor} />
      <Text style={[styles.text, { color: themeColor }]}>{t(isMasked ? 'showPin' : 'hidePin')}</Text>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  pill: {
    minHeight: 36,
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.s,
    paddingHorizontal: space.m,
    borderWidth: 1,
    borderRadius: radius.round,
  },
  text: { ...type.label, fontWeight: '600' },
});
