/*
 * Draws a row of cells on a gradient, one for each entry of the shared prayer list, and makes the
 * whole row one button that opens the calendar. It keeps no state: times and coming prayer are
 * props, and the cell whose name equals the coming one is marked. Titles and clock texts are
 * prepared before the rendering.
 */
import { LinearGradient } from 'expo-linear-gradient';
import { Pressable, StyleSheet, View } from 'react-native';
import { type PrayerName, prayers, type Times } from '@/components/organism/prayer/prayers';
import { Text } from '@/components/organism/Text';
import { useEdition } from '@/config/edition';
import { readable } from '@/config/ink';
import { color, radius, space, type } from '@/config/theme';
import { navigate } from '@/navigation/go';
import { useText } from '@/translations/useText';
import type { HomeSpec } from './homeSpec';

/** How much black is mixed into the coming prayer's ground, so that white stands out from it in every edition. */
export const NEXT_SHADE = 0.35;

type Props = { home: HomeSpec; times: Times; coming: PrayerName };

/** The day's seven times. A tap opens the calendar. */
export function TimesStrip({ home, times, coming }: Props) {
  const t = useText('app');
  const { lightGradientColor } = useEdition();
  // The word "light" stands for the edition's light gradient colour; other colours pass through
  // readable, as the text on them is white. A single colour serves for both ends, and an empty
  // strip falls back to the edition's colour below.
  const [top, bottom = top] = home.strip.map(colour => (colour === 'light' ? lightGradientColor : readable(colour)));
  // The name stays as it is for the key and the comparison with coming; the home's own word for
  // Sunrise replaces just the title. The cut to five characters turns "12:11:00" into "12:11".
  const cells = prayers.map(({ name, api }) => ({
    name,
    title: name === 'Sunrise' ? home.sunrise : name,
    time: times[api].slice(0, 5),
  }));
  return (
    <Pressable
      role="button"
      accessibilityHint={t('prayerCalendar')}
      onPress={() => navigate('PrayerCalender')}
      style={({ pressed }) => [styles.frame, pressed && styles.pressed]}
    >
      <LinearGradient colors={[top ?? lightGradientColor, bottom ?? lightGradientColor]} style={styles.strip}>
        {cells.map(({ name, title, time }, index) => (
          <View key={name} style={[styles.cell, index > 0 && styles.line]}>
            <TimeCell title={title} time={time} isNext={name === coming} />
          </View>
        ))}
      </LinearGradient>
    </Pressable>
  );
}

const TimeCell = ({ title, time, isNext }: { title: string; time: string; isNext: boolean }) => (
  <View style={[styles.time, isNext && styles.next]}>
    <Text numberOfLines={1} style={styles.title}>
      {title}
    </Text>
    <Text style={styles.clock}>{time}</Text>
  </View>
);

/**
 * The time style has a transparent border of the same width as the marked one, so marking the
 * coming prayer doesn't shift its text.
 */
const styles = StyleSheet.create({
  frame: { marginHorizontal: 10 },
  pressed: { opacity: 0.85 },
  strip: { flexDirection: 'row', paddingVertical: space.s, paddingHorizontal: 2, borderRadius: radius.l },
  cell: { flex: 1, paddingHorizontal: 1 },
  line: { borderLeftWidth: StyleSheet.hairlineWidth, borderLeftColor: 'rgba(255, 255, 255, 0.6)' },
  time: {
    alignItems: 'center',
    paddingVertical: space.s,
    borderRadius: radius.s,
    borderWidth: 1,
    borderColor: 'transparent',
  },
  next: { backgroundColor: `rgba(0, 0, 0, ${NEXT_SHADE})`, borderColor: color.white },
  title: { ...type.small, color: color.white },
  clock: { ...type.label, fontWeight: '700', color: color.white, fontVariant: ['tabular-nums'] },
});
