/*
 * Shows one flag through a small window by sliding a 16 by 16 sheet of flags behind it.
 */
import { StyleSheet, View } from 'react-native';
import { Image } from '@/components/organism/Image';
import { color } from '@/config/theme';
import { flagPlace } from './countries';

const WIDTH = 24;
const HEIGHT = 18;
const COLUMNS = 16;
const ROWS = 16;

/** A country's flag, cut from the picture that has all of them. */
export function Flag({ code }: { code: string }) {
  const place = flagPlace(code);
  // A negative place means there is no picture for the code; an empty box of the same size keeps
  // rows aligned.
  if (place < 0) return <View style={styles.flag} />;
  // Place 35 is column 3, row 2, so the sheet moves to left -72 and top -36.
  const at = { left: -(place % COLUMNS) * WIDTH, top: -Math.floor(place / COLUMNS) * HEIGHT };
  return (
    <View style={styles.flag}>
      <Image source={require('@/resource/images/flags.png')} style={[styles.sheet, at]} alt="" />
    </View>
  );
}

const styles = StyleSheet.create({
  flag: { width: WIDTH, height: HEIGHT, overflow: 'hidden', borderRadius: 2, backgroundColor: color.line },
  sheet: { position: 'absolute', width: COLUMNS * WIDTH, height: ROWS * HEIGHT },
});
