/*
 * Lists the stored beacon sightings as cards, one per row of the table, with the identity, time
 * and signal values of each. Rows aren't filtered by beacon or by time, so old sightings appear as
 * well.
 */
import { FlatList, StyleSheet, View } from 'react-native';
import { Waiting } from '@/components/Layout/Waiting';
import { Text } from '@/components/organism/Text';
import { color, radius, space, type } from '@/config/theme';
import type { SentrovaSightingRecord } from '@/database/tables';
import { useLiveQuery } from '@/database/useLiveQuery';
import { longDate } from '@/platform/days';
import { useWords } from '@/translations/words';
import { words } from './words';

/**
 * The pairs are drawn in this order, and the label is the React key of its line, so labels must
 * differ. Their two trailing spaces set the value apart. A distance of 1.5 reads '1.5 m', and a
 * sighting without a time gets an empty value.
 */
const linesOf = ({ uuid, time, proximity, distance, rssi }: SentrovaSightingRecord) => [
  ['UUID:  ', uuid],
  ['Time:  ', time ? longDate(time) : ''],
  ['Proximity:  ', proximity],
  ['Distance:  ', `${distance} m`],
  ['RSSI:  ', String(rssi)],
];

/** All beacons that this phone has seen. The list is read again when it changes. */
export function BeaconsStats() {
  const w = useWords(words);
  const sightings = useLiveQuery('sentrova', { columns: ['uuid'] });
  // Undefined means that the table hasn't been read yet. An empty array is truthy, so it passes
  // this line and leads to the `noBeacons` text instead of an endless wait.
  if (!sightings) return <Waiting />;
  return (
    <FlatList
      data={sightings}
      keyExtractor={({ id }) => id}
      contentContainerStyle={styles.list}
      ListEmptyComponent={<Text style={styles.nothing}>{w('noBeacons')}</Text>}
      renderItem={({ item }) => (
        <View style={styles.card}>
          {linesOf(item).map(([label, value]) => (
            <Text key={label} style={styles.text}>
              <Text style={styles.label}>{label}</Text>
              {value}
            </Text>
          ))}
        </View>
      )}
    />
  );
}

const styles = StyleSheet.create({
  list: { padding: space.l, gap: space.m },
  card: { gap: space.xs, padding: space.l, borderRadius: radius.m, backgroundColor: color.ground },
  text: { ...type.label, color: color.text },
  nothing: { ...type.body, padding: space.xl, color: color.muted, textAlign: 'center' },
  label: { fontWeight: '700' },
});
