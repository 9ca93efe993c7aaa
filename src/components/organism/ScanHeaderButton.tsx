import { Image, Pressable, StyleSheet } from 'react-native';
import { useTrait } from '@/config/traits';
import { navigate } from '@/navigation/go';
import { useText } from '@/translations/useText';

/** Opens the code scanner from a header; two editions have none there. */
export function ScanHeaderButton() {
  const t = useText('app');
  const isLarge = useTrait('largeScanIcon');
  if (!useTrait('scanInHeader')) return null;
  return (
    <Pressable
      role="button"
      aria-label={t('scan')}
      hitSlop={10}
      onPress={() => navigate('QRCode', { from: 'homeScreen' })}
      style={({ pressed }) => [styles.button, pressed && styles.pressed]}
    >
      <Image
        source={isLarge ? require('@/resource/icons/ic_scan_larvento.png') : require('@/resource/icons/scan_white.png')}
        style={isLarge ? styles.large : styles.icon}
        resizeMode="contain"
      />
    </Pressable>
  );
}

const styles = StyleSheet.create({
  button: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
  pressed: { opacity: 0.6 },
  icon: { width: 22, height: 22 },
  large: { width: 40, height: 40 },
});
