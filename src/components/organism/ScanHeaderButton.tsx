/*
 * Puts a scan button in a header and opens `ScanSheet` when it is pressed. The sheet is always
 * rendered beside the button and follows `isOpen`, which it sets back through `onClose`. One trait
 * decides whether there is a button at all, another which icon it has.
 */
import { useState } from 'react';
import { Pressable, StyleSheet } from 'react-native';
import { useTrait } from '@/config/traits';
import { useText } from '@/translations/useText';
import { Image } from './Image';
import { ScanSheet, scannerTouch } from './scan/ScanSheet';

/** Opens the code scanner from a header; two editions have none there. */
export function ScanHeaderButton() {
  const t = useText('app');
  const isLarge = useTrait('largeScanIcon');
  const [isOpen, setOpen] = useState(false);
  // This hook runs on every render, and no other may follow the early return, or the order of
  // hooks would change with the trait.
  if (!useTrait('scanInHeader')) return null;
  return (
    <>
      <Pressable
        role="button"
        aria-label={t('scan')}
        {...scannerTouch}
        onPress={() => setOpen(true)}
        style={({ pressed }) => [styles.button, pressed && styles.pressed]}
      >
        <Image
          source={
            isLarge ? require('@/resource/icons/ic_scan_larvento.png') : require('@/resource/icons/scan_white.png')
          }
          style={isLarge ? styles.large : styles.icon}
          resizeMode="contain"
        />
      </Pressable>
      <ScanSheet isOpen={isOpen} onClose={() => setOpen(false)} from="homeScreen" />
    </>
  );
}

/**
 * Both icons fit into the same 44 point button, so the header's layout doesn't depend on the
 * edition.
 */
const styles = StyleSheet.create({
  button: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
  pressed: { opacity: 0.6 },
  icon: { width: 22, height: 22 },
  large: { width: 40, height: 40 },
});
