/*
 * Draws the dashboard's cards from values handed in by its caller. Risks turns the counters of
 * this phone into a distance and four boxes, and Figures shows the country's numbers with a small
 * map below them. Neither loads or keeps anything: their props are typed as the return values of
 * useCounters and useServiceSide, so a change in those hooks shows up here as a type error.
 * Presses lead to BeaconsStats and to SentrovaMap.
 */
import { LinearGradient } from 'expo-linear-gradient';
import { Pressable, StyleSheet, View } from 'react-native';
import { Icon } from '@/components/organism/Icon';
import { Text } from '@/components/organism/Text';
import { useEdition } from '@/config/edition';
import { color, radius, space, type, untouchable } from '@/config/theme';
import { openPage } from '@/navigation/go';
import { useText } from '@/translations/useText';
import { useWords } from '@/translations/words';
import { TracingMap } from './TracingMap';
import type { useCounters, useServiceSide } from './useDashboard';
import { words } from './words';

/** How near other people have come, and how long this phone has looked for them. */
export function Risks({ counters }: { counters: ReturnType<typeof useCounters> }) {
  const t = useText('sentrovaAbout');
  const { themeColor } = useEdition();
  // The label is also the key of its box, so the four translations must differ from each other.
  // The total has no caption because it isn't tied to a period, and its box then leaves that line
  // out.
  const boxes = [
    { label: t('btSignalSent'), value: counters.signalsSent, caption: t('today') },
    { label: t('btSignalReceived'), value: counters.received, caption: t('in7Days') },
    { label: t('totalTimeExposed'), value: counters.totalExposure },
    { label: t('avgTimeExposed'), value: counters.todaysExposure, caption: t('today') },
  ];
  // The whole first card is one button, not just the distance in it. Translations are trimmed
  // where they are drawn, so spaces around a text don't shift it.
  return (
    <>
      <Pressable role="button" onPress={() => openPage('BeaconsStats')} style={[styles.card, styles.centred]}>
        <Text style={styles.title}>{t('currentDistance')}</Text>
        <Text style={styles.muted}>{t('realTimeDistance').trim()}</Text>
        <View style={styles.runners}>
          <Icon name="run" size={44} color={themeColor} />
          <Text style={styles.distance}>{`${counters.distance} m\n•••••`}</Text>
          <Icon name="run" size={44} color={themeColor} />
        </View>
      </Pressable>
      <View style={styles.card}>
        <Text style={styles.title}>{t('riskLevel')}</Text>
        <Text style={styles.good}>{t('riskLevelStatus')}</Text>
        <LinearGradient
          colors={['#2e9d54', '#f0a030', '#d6342c']}
          start={{ x: 0, y: 0 }}
          end={{ x: 1, y: 0 }}
          style={styles.scale}
        >
          <View style={styles.marker} />
        </LinearGradient>
      </View>
      <View style={styles.card}>
        <Text style={styles.title}>{t('locationRisk')}</Text>
        <Text style={styles.good}>{t('locationRiskLevelStatus')}</Text>
      </View>
      <View style={styles.boxes}>
        {boxes.map(({ label, value, caption }) => (
          <View key={label} style={[styles.card, styles.box]}>
            <Text style={styles.muted}>{label.trim()}</Text>
            <Text style={styles.value}>{value}</Text>
            {caption && <Text style={styles.muted}>{caption}</Text>}
          </View>
        ))}
      </View>
    </>
  );
}

/** The country's figures as the service sent them, with a small map that opens the large one. */
export function Figures({ figures, updatedAt, hasFigures, isCounting }: ReturnType<typeof useServiceSide>) {
  const t = useText('sentrovaAbout');
  const w = useWords(words);
  // As with the boxes above, labels are keys and must differ. The tint colours only the number,
  // and its label stays muted.
  const columns = [
    { label: t('case'), value: figures.cases, tint: color.text },
    { label: t('death'), value: figures.deaths, tint: color.danger },
    { label: t('recovered'), value: figures.recovered, tint: color.success },
  ];
  // The line under the title has three states: with figures it gives the time of the update,
  // without them it asks for patience while isCounting is true, and otherwise says there are none.
  // The numbers are drawn in all three. The small map takes no touches, so a press on it reaches
  // the button around it, and it is hidden from screen readers, which read the button's label
  // instead.
  return (
    <View style={styles.card}>
      <Text style={styles.title}>{t('country').trim()}</Text>
      <Text style={styles.muted}>
        {hasFigures ? `${t('updatedAt').trim()} ${updatedAt}` : isCounting ? t('pleaseWait') : w('noFigures')}
      </Text>
      <View style={styles.columns}>
        {columns.map(({ label, value, tint }) => (
          <View key={label} style={styles.column}>
            <Text style={styles.muted}>{label.trim()}</Text>
            <Text style={[styles.figure, { color: tint }]}>{value}</Text>
          </View>
        ))}
      </View>
      <Pressable role="button" aria-label={w('map')} onPress={() => openPage('SentrovaMap')} style={styles.map}>
        <View style={styles.still} aria-hidden {...untouchable}>
          <TracingMap />
        </View>
      </Pressable>
    </View>
  );
}

/**
 * The marker is 18 high on a scale of 10, so top is (10 - 18) / 2 = -4 to centre it, and a radius
 * of 9 makes it round. Boxes start at 40% of the width: two fit on a line, a third would need 120%
 * and wraps, and flexGrow shares out what is left.
 */
const styles = StyleSheet.create({
  card: { gap: space.xs, padding: space.l, borderRadius: radius.m, backgroundColor: color.surface },
  centred: { alignItems: 'center' },
  title: { ...type.body, fontWeight: '700', color: color.text },
  muted: { ...type.label, color: color.muted },
  good: { ...type.label, color: color.success },
  runners: { flexDirection: 'row', alignItems: 'center', gap: space.xl, marginTop: space.s },
  distance: { ...type.title, color: color.text, textAlign: 'center' },
  scale: { height: 10, marginTop: space.m, marginBottom: space.xs, borderRadius: radius.round },
  marker: {
    position: 'absolute',
    left: '8%',
    top: -4,
    width: 18,
    height: 18,
    borderRadius: 9,
    borderWidth: 3,
    borderColor: color.white,
    backgroundColor: '#2e9d54',
    boxShadow: '0 1px 3px rgba(0, 0, 0, 0.4)',
  },
  boxes: { flexDirection: 'row', flexWrap: 'wrap', gap: space.m },
  box: { flexGrow: 1, flexBasis: '40%' },
  value: { ...type.title, color: color.text },
  columns: { flexDirection: 'row', gap: space.m, marginVertical: space.s },
  column: { flex: 1 },
  figure: { ...type.heading, fontWeight: '700' },
  map: { height: 300, borderRadius: radius.m, overflow: 'hidden', backgroundColor: '#dcebf3' },
  still: { flex: 1, pointerEvents: 'none' },
});
