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

/** The step for the date of the test. From here on the two kinds of reports differ. */
export function SampleCollection({ route }: ScreenProps<'SampleCollection'>) {
  const { from, ...report } = route.params ?? {};
  const [sampleDate, setDate] = useState<Date>();
  // The calendar ends on the day on which the page was last drawn.
  const today = dayOf(new Date());
  return (
    <TestStep name="SampleCollection" report={{ ...report, ...(from && { fromScreen: from }), sampleDate }}>
      <Text style={styles.chosen}>{`Test date : ${dayLabel(sampleDate)}`}</Text>
      <MonthGrid
        first={FIRST}
        last={today}
        from={sampleDate && dayOf(sampleDate)}
        // At noon, the moment is the same day in nearly every time zone.
        onChoose={day => setDate(new Date(`${day}T12:00`))}
      />
    </TestStep>
  );
}

const styles = StyleSheet.create({ chosen: { ...type.body, color: color.text } });
