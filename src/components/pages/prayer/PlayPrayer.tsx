/*
 * Shows the name and time of the prayer that the route's parameters carry, and plays the tone
 * chosen for it. The parameters name the prayer, the store gives its tone, `toneFiles` turns that
 * tone into a file, and the effect hands the file to `playTone`. If the payload is missing or the
 * tone has no entry in `toneFiles`, the page still appears but stays silent.
 */
import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { at, text } from '@/api/read';
import { Image } from '@/components/organism/Image';
import { Text } from '@/components/organism/Text';
import { useEdition } from '@/config/edition';
import { color, space, type } from '@/config/theme';
import type { ScreenProps } from '@/navigation/go';
import { useAppSelector } from '@/store/store';
import { playTone } from './playTone';
import { toneFiles } from './toneFiles';

/** Plays the whole azan. An iPhone's notification, which leads here, can only play a part of it. */
export function PlayPrayer({ route }: ScreenProps<'PlayPrayer'>) {
  const { themeColor, logoImage, appName } = useEdition();
  const azan = at(route.params, 'data', 'data');
  const prayer = text(at(azan, 'prayer'));
  // A payload without a prayer's name falls back to the `azan` tone.
  const tone = useAppSelector(state => (prayer ? state.prefrences.customChannel[prayer] : 'azan'));
  const file = azan && tone ? toneFiles[tone] : undefined;

  // What `playTone` returns becomes the effect's cleanup, so React calls it when the page goes or
  // the file changes.
  useEffect(() => {
    if (file !== undefined) return playTone(() => file, { volume: 0.5, category: 'playback' });
  }, [file]);

  return (
    <View style={[styles.page, { backgroundColor: themeColor }]}>
      {logoImage && <Image source={logoImage} style={styles.logo} resizeMode="contain" alt={appName} />}
      <Text style={styles.text}>Playing Azan for {prayer} Prayer</Text>
      <Text style={styles.time}>{text(at(azan, 'time'))}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, alignItems: 'center', gap: space.l, padding: space.xxl },
  logo: { width: 100, height: 100 },
  text: { ...type.heading, color: color.white, textAlign: 'center' },
  time: { ...type.title, fontSize: 34, lineHeight: 42, color: color.white },
});
