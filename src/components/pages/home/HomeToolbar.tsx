import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { DrawerToggle } from '@/components/organism/DrawerToggle';
import { Image } from '@/components/organism/Image';
import { ScanSheet, scannerTouch } from '@/components/organism/scan/ScanSheet';
import { useEdition } from '@/config/edition';
import { reach } from '@/config/theme';
import { useIsDrawn } from '@/platform/firstDrawing';
import { useText } from '@/translations/useText';
import type { HomeSpec } from './homeSpec';

export const TOOLBAR = 58;

/** The menu, the logo and the scanner, over the top of the home. */
export function HomeToolbar({ head }: { head: HomeSpec['head'] }) {
  const t = useText('app');
  const navigation = useNavigation();
  const { logoImage, appName } = useEdition();
  const { top } = useSafeAreaInsets();
  const { logo, scan } = head;
  const [isScanning, setScanning] = useState(false);
  const isDrawn = useIsDrawn();
  return (
    <View style={[styles.toolbar, { top: Math.max(top, head.toolbarTop) }]} pointerEvents="box-none">
      <View style={styles.third}>
        <DrawerToggle navigation={navigation} elevation black={head.dark} />
      </View>
      <View style={[styles.middle, logo?.atBottom && styles.atBottom]} pointerEvents="none">
        {logo && logoImage ? (
          <Image
            source={logoImage}
            style={[styles.raised, { width: logo.width, height: logo.height }]}
            resizeMode="contain"
            alt={appName}
          />
        ) : null}
      </View>
      <View style={[styles.third, styles.end]}>
        {scan && (
          <Pressable
            role="button"
            aria-label={t('scan')}
            {...scannerTouch}
            onPress={() => setScanning(true)}
            style={[styles.scan, !head.dark && styles.raised]}
          >
            <Image source={scan.icon} style={{ width: scan.size, height: scan.size }} resizeMode="contain" />
          </Pressable>
        )}
      </View>
      {isDrawn && <ScanSheet isOpen={isScanning} onClose={() => setScanning(false)} from="homeScreen" />}
    </View>
  );
}

const styles = StyleSheet.create({
  toolbar: { position: 'absolute', left: 0, right: 0, height: TOOLBAR, flexDirection: 'row' },
  third: { flex: 1, justifyContent: 'center' },
  middle: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  atBottom: { justifyContent: 'flex-end' },
  end: { alignItems: 'flex-end', paddingRight: 16 },
  scan: reach(11),
  raised: { filter: 'drop-shadow(0 1px 2px rgba(0, 0, 0, 0.5))' },
});
