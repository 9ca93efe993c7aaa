/*
 * Draws one activity as a pressable line, with title, label and time on the left and the amount on
 * the right. Wording, sign and colour come from activityLookOf and the time from activityTime, so
 * the row itself decides none of them. A press hands the whole activity to the details page, which
 * shows it from that object.
 */
import { Pressable, StyleSheet, View } from 'react-native';
import { Text } from '@/components/organism/Text';
import type { Activity } from '@/components/organism/wallet/activities';
import { inRupiah } from '@/components/organism/wallet/rupiah';
import { color, space, type } from '@/config/theme';
import { openPage } from '@/navigation/go';
import { activityLookOf, activityTime } from './activityLook';

/** A row of the history. A tap shows its details. */
export function ActivityRow({ activity }: { activity: Activity }) {
  // The sign goes in front of the currency: type D gives the prefix "-Rp ", type C "+Rp ", and
  // type S just "Rp ".
  const { label, sign, ink } = activityLookOf(activity);
  // The details page draws nothing unless fromScreen is exactly 'transactionHistory', so the two
  // must change together.
  return (
    <Pressable
      role="button"
      onPress={() => openPage('TransactionHistoryDetails', { item: activity, fromScreen: 'transactionHistory' })}
      style={({ pressed }) => [styles.row, pressed && styles.pressed]}
    >
      <View style={styles.texts}>
        <Text style={styles.title} numberOfLines={1}>
          {activity.title.id}
        </Text>
        <Text style={styles.small}>{label}</Text>
        <Text style={styles.small}>{activityTime(activity)}</Text>
      </View>
      <Text style={[styles.amount, { color: ink }]}>{inRupiah(activity.amount, `${sign}Rp `)}</Text>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.m,
    paddingHorizontal: space.l,
    paddingVertical: space.m,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: color.line,
  },
  pressed: { backgroundColor: color.ground },
  texts: { flex: 1 },
  title: { ...type.body, fontWeight: '600', color: color.text },
  small: { ...type.label, color: color.muted },
  amount: { ...type.body, fontWeight: '600' },
});
