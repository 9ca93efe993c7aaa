/*
 * Draws a bar of three parts: an optional back button, a logo in the middle and an optional icon.
 * Two traits of the edition decide the rest: one puts the logo into a row with a note and a lock,
 * the other adds the icon on the right. Nothing is kept here; a press goes straight to `onBack`.
 */
import { StyleSheet, View } from 'react-native';
import { Icon } from '@/components/organism/Icon';
import { IconButton } from '@/components/organism/IconButton';
import { Image } from '@/components/organism/Image';
import { Text } from '@/components/organism/Text';
import { color, space, type } from '@/config/theme';
import { useTrait } from '@/config/traits';
import { useText } from '@/translations/useText';

/** The bar over the camera: the way back, and the company behind the payments. */
export function ScanTitle({ onBack }: { onBack?: () => void }) {
  const t = useText('app');
  const hasNote = useTrait('blockchainNote');
  const isLarge = useTrait('largeScanIcon');
  // Built once for both layouts: 24 wide beside the note, 40 when it stands alone.
  const logo = (
    <Image source={require('@/resource/icons/ovra.png')} style={hasNote ? styles.small : styles.logo} alt="OVRA" />
  );
  // Both sides are drawn even when empty. Each is 44 wide, so the middle stays centred with or
  // without a button or icon.
  return (
    <View style={styles.bar}>
      <View style={styles.side}>{onBack && <IconButton icon="arrow-left" label={t('back')} onPress={onBack} />}</View>
      {hasNote ? (
        <View style={styles.note}>
          {logo}
          <Text style={styles.text}>
            Protected by
            <Text style={[styles.text, styles.blue, styles.bold]}> Kavela</Text>
            <Text style={[styles.text, styles.blue]}> Blockchain</Text>
          </Text>
          <Icon name="lock-outline" size={16} color={BLUE} />
        </View>
      ) : (
        logo
      )}
      <View style={styles.side}>
        {isLarge && <Image source={require('@/resource/icons/ic_scan_larvento.png')} style={styles.icon} alt="" />}
      </View>
    </View>
  );
}

/**
 * Must stay above `styles`, which reads it as soon as the module loads; the component reads it
 * only when drawn.
 */
const BLUE = '#0c317a';

const styles = StyleSheet.create({
  bar: {
    minHeight: 52,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingHorizontal: space.xs,
  },
  side: { width: 44, alignItems: 'center' },
  note: { flexShrink: 1, flexDirection: 'row', alignItems: 'center', gap: space.s },
  logo: { width: 40, height: 40 },
  small: { width: 24, height: 24 },
  icon: { width: 40, height: 40 },
  text: { ...type.label, flexShrink: 1, color: color.text },
  blue: { color: BLUE },
  bold: { fontWeight: '700' },
});
