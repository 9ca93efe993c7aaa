/*
 * Shows one month in rows of weeks and hands a pressed day to `onChoose`. Days are texts like
 * 2027-03-05 and months like 2027-03, so comparing them as text puts them in order of time. The
 * month on view is state here, while the chosen days belong to the caller and are drawn once they
 * come back as `from` and `to`.
 */
import { useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { IconButton } from '@/components/organism/IconButton';
import { Text } from '@/components/organism/Text';
import { useEdition } from '@/config/edition';
import { inkOn } from '@/config/ink';
import { color, space, type } from '@/config/theme';
import { type Day, dayOf } from '@/platform/days';
import { useLanguage } from '@/platform/locale/language';
import { useText } from '@/translations/useText';
import { monthAfter, monthOf, weeksOf } from './days';

type Props = {
  /** The first and the last day that can be chosen. */
  first: Day;
  last: Day;
  /** The chosen day, or the first and the last one of several; empty while nothing is chosen. */
  from?: Day;
  /**
   * Stays empty while just one day is chosen; `from` then keeps its full circle.
   */
  to?: Day;
  onChoose: (day: Day) => void;
};

/** A calendar to choose a day in, or the days from one to another. */
export function MonthGrid({ first, last, from = '', to = '', onChoose }: Props) {
  const t = useText('app');
  const language = useLanguage();
  const { themeColor } = useEdition();
  // Read once, when the calendar first appears, so the mark doesn't move between renders.
  const [today] = useState(() => dayOf(new Date()));
  // `from` only decides which month opens first. A later choice doesn't turn the page.
  const [month, setMonth] = useState(monthOf(from || today));
  const writer = (parts: Intl.DateTimeFormatOptions) => {
    // A day without a time is parsed as midnight in UTC, so it must be written in UTC too. In a
    // zone west of it, 2027-03-01 would otherwise come out as 28 February.
    const { format } = new Intl.DateTimeFormat(language, { ...parts, timeZone: 'UTC' });
    return (day: Day) => format(Date.parse(day));
  };
  const monthName = writer({ month: 'long', year: 'numeric' });
  const weekday = writer({ weekday: 'short' });
  // The ready-made full style writes "01" in Indonesian, where the calendar shows "1".
  const wholeDate = writer({ weekday: 'long', day: 'numeric', month: 'long', year: 'numeric' });
  // Whole weeks, so the first and last can hold days of the neighbouring months: February 2027
  // starts with 2027-01-31. Those are drawn as empty cells, which keep the columns in line.
  const weeks = weeksOf(month);

  const drawDay = (day: Day) => {
    const isEnd = day === from || day === to;
    // Both ends are left out. With an empty `to` this is false for every day, as no text sorts
    // before an empty one.
    const isInside = from < day && day < to;
    // Here both ends count: `first` and `last` themselves can be chosen.
    const isOpen = first <= day && day <= last;
    return (
      <Pressable
        key={day}
        role="button"
        aria-label={wholeDate(day)}
        aria-pressed={isEnd || isInside}
        aria-disabled={!isOpen}
        disabled={!isOpen}
        onPress={() => onChoose(day)}
        style={[
          styles.day,
          day === today && styles.today,
          (isEnd || isInside) && { backgroundColor: themeColor },
          isInside && styles.inside,
          day === from && to !== '' && styles.start,
          day === to && styles.end,
        ]}
      >
        <Text
          style={[
            styles.number,
            !isOpen && styles.closed,
            day === today && [styles.strong, { color: inkOn(TODAY, themeColor) }],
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
      <View style={styles.head}>
        <IconButton
          icon="chevron-left"
          label={t('previousMonth')}
          color={color.muted}
          disabled={month <= monthOf(first)}
          onPress={() => setMonth(monthAfter(month, -1))}
        />
        <Text role="heading" aria-live="polite" style={styles.month}>
          {monthName(`${month}-01`)}
        </Text>
        <IconButton
          icon="chevron-right"
          label={t('nextMonth')}
          color={color.muted}
          disabled={month >= monthOf(last)}
          onPress={() => setMonth(monthAfter(month, 1))}
        />
      </View>
      <View style={styles.week} aria-hidden>
        {weeks[0]?.map(day => (
          <Text key={day} style={styles.weekday}>
            {weekday(day)}
          </Text>
        ))}
      </View>
      {weeks.map(week => (
        <View key={week[0]} style={styles.week}>
          {week.map(day => (monthOf(day) === month ? drawDay(day) : <View key={day} style={styles.day} />))}
        </View>
      ))}
    </View>
  );
}

/** The ground of the current day. */
const TODAY = '#e6e6e6';

/**
 * The corners make several days read as one band: `start` is flat on its right, `end` on its left
 * and `inside` on both sides. These styles have to follow `day` in the list to override its
 * radius.
 */
const styles = StyleSheet.create({
  head: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', paddingBottom: space.s },
  month: { ...type.heading, color: color.text },
  week: { flexDirection: 'row', marginBottom: space.xs },
  weekday: { ...type.small, flex: 1, textAlign: 'center', color: color.muted },
  day: { flex: 1, height: 44, alignItems: 'center', justifyContent: 'center', borderRadius: 22 },
  today: { backgroundColor: TODAY },
  inside: { borderRadius: 0 },
  start: { borderTopRightRadius: 0, borderBottomRightRadius: 0 },
  end: { borderTopLeftRadius: 0, borderBottomLeftRadius: 0 },
  number: { ...type.body, color: color.text },
  closed: { color: color.faint },
  strong: { fontWeight: '700' },
  chosen: { fontWeight: '700', color: color.white },
});
