/*
 * Lists the prayers below a notice that draws nothing unless azans fail. The rows get no `time`
 * here, so they show just the alarm and the name, and lead to the choice of the tone.
 */
import { ScrollView, StyleSheet, View } from 'react-native';
import { prayers } from '@/components/organism/prayer/prayers';
import { color, radius, space } from '@/config/theme';
import { PrayerRow } from './PrayerRow';
import { SilentAzan } from './SilentAzan';

/** The prayers with their alarms and tones. */
export const PrayerSetting = () => (
  <ScrollView style={styles.page}>
    <SilentAzan />
    <View style={styles.card}>
      {prayers.map(prayer => (
        <PrayerRow key={prayer.api} prayer={prayer} />
      ))}
    </View>
  </ScrollView>
);

const styles = StyleSheet.create({
  page: { backgroundColor: color.ground },
  card: { margin: space.l, borderRadius: radius.m, overflow: 'hidden', backgroundColor: color.surface },
});
