import { useState } from 'react';
import { Pressable, ScrollView, StyleSheet, View } from 'react-native';
import { IconButton } from '@/components/organism/IconButton';
import { Text } from '@/components/organism/Text';
import { useEdition } from '@/config/edition';
import { color, space, type } from '@/config/theme';
import { type Language, useLanguage } from '@/platform/locale/language';
import { useWords } from '@/translations/words';
import { bounds, type Day, monthAfter, monthOf, type Trip, tapped, weeksOf } from './days';
import { words } from './words';

type Props = { trip: Trip; onDateChange: (trip: Trip) => void };

/** The first and the last day of a trip, marked in a calendar. */
export function SelectDate({ trip, onDateChange }: Props) {
  const t = useWords(words);
  const language = useLanguage();
  const [now] = useState(() => new Date());
  const [first, last] = bounds(now);
  const [month, setMonth] = useState(monthOf(trip.selectedStartDate || first));
  const [isFirstMonth, isLastMonth] = [month <= monthOf(first), month >= monthOf(last)];
  const monthName = new Intl.DateTimeFormat(language, { month: 'long', year: 'numeric', timeZone: 'UTC' });
  return (
    <ScrollView contentContainerStyle={styles.page}>
      <View style={styles.head}>
        <IconButton
          icon="chevron-left"
          label={t('previousMonth')}
          color={color.muted}
          disabled={isFirstMonth}
          onPress={() => setMonth(monthAfter(month, -1))}
        />
        <Text role="heading" aria-live="polite" style={styles.month}>
          {monthName.format(Date.parse(`${month}-01`))}
        </Text>
        <IconButton
          icon="chevron-right"
          label={t('nextMonth')}
          color={color.muted}
          disabled={isLastMonth}
          onPress={() => setMonth(monthAfter(month, 1))}
        />
      </View>
      <Month {...{ month, first, last, trip, language }} onPress={day => onDateChange(tapped(trip, day))} />
    </ScrollView>
  );
}

type MonthProps = {
  month: string;
  first: Day;
  last: Day;
  trip: Trip;
  language: Language;
  onPress: (day: Day) => void;
};

/** A Sunday, where weeks begin. */
const SUNDAY = Date.parse('2027-01-03');
const DAY = 86_400_000;

function Month({ month, first, last, trip, language, onPress }: MonthProps) {
  const { inkColor } = useEdition();
  const weekday = new Intl.DateTimeFormat(language, { weekday: 'short', timeZone: 'UTC' });
  const wholeDate = new Intl.DateTimeFormat(language, { dateStyle: 'full', timeZone: 'UTC' });
  const { selectedStartDate: from, selectedEndDate: to } = trip;

  const drawDay = (day: Day) => {
    const isEnd = day === from || day === to;
    const isInside = from < day && day < to;
    const isOpen = first <= day && day <= last;
    return (
      <Pressable
        key={day}
        role="button"
        aria-label={wholeDate.format(Date.parse(day))}
        aria-pressed={isEnd || isInside}
        aria-disabled={!isOpen}
        disabled={!isOpen}
        onPress={() => onPress(day)}
        style={[
          styles.day,
          day === first && styles.today,
          (isEnd || isInside) && { backgroundColor: inkColor },
          isInside && styles.inside,
          day === from && to !== '' && styles.start,
          day === to && styles.end,
        ]}
      >
        <Text
          style={[
            styles.number,
            !isOpen && styles.closed,
            day === first && [styles.strong, { color: inkColor }],
            (isEnd || isInside) && styles.chosen,
          ]}
        >
          {Number(day.slice(8))}
        </Text>
      </Pressable>
    );
  };

  return (
    <View>
      <View style={styles.week} aria-hidden>
        {Array.from({ length: 7 }, (_, place) => SUNDAY + place * DAY).map(date => (
          <Text key={date} style={styles.weekday}>
            {weekday.format(date)}
          </Text>
        ))}
      </View>
      {weeksOf(month).map(week => (
        <View key={week[0]} style={styles.week}>
          {week.map(day => (monthOf(day) === month ? drawDay(day) : <View key={day} style={styles.day} />))}
        </View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { width: '100%', maxWidth: 480, alignSelf: 'center', padding: space.m, paddingTop: 20, paddingBottom: 100 },
  head: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', paddingBottom: space.s },
  month: { ...type.heading, color: color.text },
  week: { flexDirection: 'row', marginBottom: space.xs },
  weekday: { ...type.small, flex: 1, textAlign: 'center', color: color.muted },
  day: { flex: 1, height: 44, alignItems: 'center', justifyContent: 'center', borderRadius: 22 },
  today: { backgroundColor: '#e6e6e6' },
  inside: { borderRadius: 0 },
  start: { borderTopRightRadius: 0, borderBottomRightRadius: 0 },
  end: { borderTopLeftRadius: 0, borderBottomLeftRadius: 0 },
  number: { ...type.body, color: color.text },
  closed: { color: color.faint },
  strong: { fontWeight: '700' },
  chosen: { fontWeight: '700', color: color.white },
});
