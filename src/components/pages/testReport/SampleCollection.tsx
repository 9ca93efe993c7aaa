import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { MonthGrid } from '@/components/organism/calendar/MonthGrid';
import { Text } from '@/components/organism/Text';
import { color, type } from '@/config/theme';
import type { ScreenProps } from '@/navigation/go';
import { dayOf } from '@/platform/days';
import { TestStep } from './TestStep';
import { dayLabel } from './testReport';

const FIRST = '1970-07-03';

/** When the test was. Here the two ways of a report part. */
export function SampleCollection({ route }: ScreenProps<'SampleCollection'>) {
  const { from, ...report } = route.params ?? {};
  const [sampleDate, setDate] = useState<Date>();
  // The calendar ends on the day on which the page was drawn last.
  const today = dayOf(new Date());
  return (
    <TestStep name="SampleCollection" report={{ ...report, ...(from && { fromScreen: from }), sampleDate }}>
      <Text style={styles.chosen}>{`Test date : ${dayLabel(sampleDate)}`}</Text>
      <MonthGrid
        first={FIRST}
        last={today}
        from={sampleDate && dayOf(sampleDate)}
        // At noon hardly any place on earth takes it for another day.
        onChoose={day => setDate(new Date(`${day}T12:00`))}
      />
    </TestStep>
  );
}

const styles = StyleSheet.create({ chosen: { ...type.body, color: color.text } });
