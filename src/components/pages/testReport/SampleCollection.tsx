import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { MonthGrid } from '@/components/organism/MonthGrid';
import { Text } from '@/components/organism/Text';
import { color, type } from '@/config/theme';
import type { ScreenProps } from '@/navigation/go';
import { TestStep } from './TestStep';
import { dayLabel } from './testReport';

const FIRST = new Date(1970, 6, 3);

/** When the test was. Here the two ways of a report part. */
export function SampleCollection({ route }: ScreenProps<'SampleCollection'>) {
  const { from, ...report } = route.params ?? {};
  const [sampleDate, setDate] = useState<Date>();
  // The calendar ends on the day on which the page was drawn last.
  const now = new Date();
  return (
    <TestStep name="SampleCollection" report={{ ...report, ...(from && { fromScreen: from }), sampleDate }}>
      <Text style={styles.chosen}>{`Test date : ${dayLabel(sampleDate)}`}</Text>
      <MonthGrid value={sampleDate} first={FIRST} last={now} onChoose={setDate} />
    </TestStep>
  );
}

const styles = StyleSheet.create({ chosen: { ...type.body, color: color.text } });
