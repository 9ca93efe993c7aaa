/*
 * Draws the tracking entries of a parcel, handed over in the route parameters, as a vertical
 * timeline. `eventsOf` turns the loosely typed detail into rows of plain text, and the page
 * renders them from top to bottom in the order received, without loading or sorting anything
 * itself. With no entries the head stays and an empty state takes the place of the timeline.
 */
import { ScrollView, StyleSheet, View } from 'react-native';
import { list, record, text } from '@/api/read';
import { EmptyState } from '@/components/organism/EmptyState';
import { Text } from '@/components/organism/Text';
import { useEdition } from '@/config/edition';
import { color, radius, space, type } from '@/config/theme';
import type { ScreenProps } from '@/navigation/go';
import { useText } from '@/translations/useText';

/** The entries of a courier's station, in their order. */
const eventsOf = (detail: Record<string, unknown>) =>
  list(detail.data).map((value, place) => {
    // The detail carries no checked type, so each field passes through a reader before use.
    // `place` is the index and later the React key, so two entries with the same time and status
    // still get distinct keys.
    const event = record(value);
    return {
      place,
      AWB: text(event.AWB),
      TimeStamp: text(event.TimeStamp),
      lines: [`Status ${text(event.Status)}`, `Station ${text(event.Station)}`, text(event.Comment)],
    };
  });

/** The way of a parcel so far. */
export function OrderTracking({ route }: ScreenProps<'OrderTracking'>) {
  const t = useText('MarketPlaceHome');
  const { themeColor } = useEdition();
  // The AWB in the head is taken from the first entry; an empty list leaves it blank.
  const events = eventsOf(route.params.item);
  return (
    <ScrollView style={styles.page} contentContainerStyle={styles.content}>
      <View style={styles.panel}>
        <View style={styles.head}>
          <Text style={styles.strong}>Resi Number :</Text>
          <Text selectable numberOfLines={2} style={[styles.strong, styles.wide]}>
            {events[0]?.AWB ?? ''}
          </Text>
        </View>
        {events.length === 0 && (
          <EmptyState title={t('noHistory')} image={require('@/resource/icons/error_yellow.png')} />
        )}
        {events.map(({ place, TimeStamp, lines }) => (
          <View key={place} style={styles.event}>
            <Text style={[styles.strong, styles.time]}>{TimeStamp}</Text>
            <View style={styles.rail} aria-hidden>
              <View style={[styles.thread, place === 0 && styles.first, place === events.length - 1 && styles.last]} />
              <View style={[styles.dot, { backgroundColor: themeColor }]} />
            </View>
            <View style={[styles.wide, styles.texts]}>
              <Text style={styles.strong}>{lines.filter(Boolean).join('\n')}</Text>
            </View>
          </View>
        ))}
      </View>
    </ScrollView>
  );
}

/**
 * Width of the rail as well as the dot's diameter, so the dot fills the rail and the centred
 * thread runs behind its middle.
 */
const DOT = 12;

/**
 * `thread` spans the full height of its row, so the pieces of neighbouring rows join into one
 * line. `first` lowers its start, and `last` clears the bottom edge so that the height decides
 * where the line ends.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: color.surface },
  content: { flexGrow: 1, padding: space.m },
  panel: { flexGrow: 1, borderWidth: 1, borderColor: color.line, borderRadius: radius.m },
  head: {
    flexDirection: 'row',
    gap: space.s,
    padding: space.m,
    borderBottomWidth: 1,
    borderBottomColor: color.line,
  },
  strong: { ...type.label, fontWeight: '700', color: color.text },
  wide: { flex: 1 },
  event: { flexDirection: 'row', gap: space.s, paddingHorizontal: space.m },
  time: { width: 90, paddingVertical: space.m },
  rail: { width: DOT, alignItems: 'center' },
  thread: { position: 'absolute', top: 0, bottom: 0, width: 2, backgroundColor: color.line },
  first: { top: space.l },
  last: { bottom: undefined, height: space.l },
  dot: { width: DOT, height: DOT, marginTop: space.m + 3, borderRadius: DOT },
  texts: { paddingVertical: space.m },
});
