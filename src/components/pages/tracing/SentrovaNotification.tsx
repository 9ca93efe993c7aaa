/*
 * Reads the stored warnings once when the page opens, sorts them and lists each Bluetooth id with
 * its age. The state `shown` drives the page: undefined means still reading, an empty list gives a
 * short text, and anything else gives the table.
 */
import { useEffect, useState } from 'react';
import { FlatList, StyleSheet, View } from 'react-native';
import { Waiting } from '@/components/Layout/Waiting';
import { relativeTime } from '@/components/organism/posts/age';
import { Text } from '@/components/organism/Text';
import { color, space, type } from '@/config/theme';
import { AppDatabase } from '@/database/AppDatabase';
import type { NotificationBoxRecord } from '@/database/tables';
import { readLongDate } from '@/platform/days';
import { useText } from '@/translations/useText';

/** Warnings without a time come last. */
const timeOf = ({ notified_at }: NotificationBoxRecord) => readLongDate(notified_at) || 0;

/**
 * Since timeOf turns a missing or unreadable time into 0, the subtraction stays a number and such
 * rows sink to the end.
 */
async function warnings() {
  const rows = await AppDatabase.active.fetch('notification_box');
  return rows.sort((one, other) => timeOf(other) - timeOf(one));
}

/** The warnings that this phone has given, the newest first. */
export function SentrovaNotification() {
  const t = useText('app');
  const words = useText('kavelaFeed');
  // Fixed at the first render, so all ages are measured from the same moment and don't move on
  // while the page is open.
  const [now] = useState(() => Date.now());
  const [shown, setShown] = useState<NotificationBoxRecord[]>();
  useEffect(() => {
    // A failed read ends as an empty list, so the page leaves the waiting state in that case too.
    warnings().then(setShown, () => setShown([]));
  }, []);
  if (!shown) return <Waiting />;
  if (!shown.length) return <Text style={styles.nothing}>{t('noNOtification')}</Text>;
  // A row whose time came out as 0 shows '---' instead of an age counted from 1970.
  return (
    <FlatList
      data={shown}
      keyExtractor={({ id }) => id}
      ListHeaderComponent={
        <View style={styles.row}>
          <Text style={[styles.id, styles.heading]}>{t('bluetoothId')}</Text>
          <Text style={[styles.time, styles.heading]}>{t('received')}</Text>
        </View>
      }
      renderItem={({ item }) => (
        <View style={styles.row}>
          <Text style={styles.id}>{item.bluetoothId}</Text>
          <Text style={styles.time}>
            {timeOf(item) ? relativeTime(new Date(timeOf(item)).toISOString(), now, words) : '---'}
          </Text>
        </View>
      )}
    />
  );
}

/**
 * The heading uses the same row, id and time styles as the entries; the fixed width of the time
 * keeps both columns in line.
 */
const styles = StyleSheet.create({
  nothing: { ...type.body, margin: 'auto', padding: space.xl, color: color.muted, textAlign: 'center' },
  row: {
    flexDirection: 'row',
    gap: space.l,
    padding: space.l,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderColor: color.line,
    backgroundColor: color.surface,
  },
  id: { ...type.label, flex: 1, color: color.text },
  time: { ...type.label, width: 110, color: color.muted, textAlign: 'right' },
  heading: { fontWeight: '700', color: color.text },
});
