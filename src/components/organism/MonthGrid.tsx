/*
 * Draws one month as a grid of days and reports the day that is pressed. The month on show is the
 * only state; the chosen day belongs to the caller and comes back as `value`. Dates are turned
 * into plain numbers before they are compared, so the time of day never matters. The same numbers
 * decide which days are open, which one is chosen or today, and when the arrows stop.
 */
import { useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { useEdition } from '@/config/edition';
import { color, radius, space, type } from '@/config/theme';
import { useLanguage } from '@/platform/locale/language';
import { useText } from '@/translations/useText';
import { IconButton } from './IconButton';
import { Text } from './Text';

type Props = {
  value?: Date;
  /**
   * Both ends can be chosen themselves, whatever time of day they carry.
   */
  first: Date;
  last: Date;
  /** Gets noon of the day, so that hardly any place on earth takes it for another one. */
  onChoose: (day: Date) => void;
};

/** The days of a month in weeks that begin on Sunday, with gaps before the first one. */
function weeksOf(year: number, month: number): (Date | undefined)[] {
  // `getDay` gives 0 for Sunday, so it equals the number of empty cells before the first day.
  const gaps = new Date(year, month, 1).getDay();
  // Day 0 of the next month is the last day of this one, which also gets leap years right.
  const days = new Date(year, month + 1, 0).getDate();
  // March 2023 began on a Wednesday: 3 gaps and 31 days make 34 cells, and index 3 becomes day 1.
  return Array.from({ length: gaps + days }, (_, index) =>
    index < gaps ? undefined : new Date(year, month, index - gaps + 1, 12),
  );
}

/**
 * Grows with the calendar but isn't a readable date, since months count from 0: 5 March 2023 gives
 * 20230205. Use it only to compare.
 */
const dayNumber = (date: Date) => date.getFullYear() * 10_000 + date.getMonth() * 100 + date.getDate();
/**
 * Counts months across years, so neighbours differ by one: December 2023 is 24287 and January 2024
 * is 24288.
 */
const monthNumber = (date: Date) => date.getFullYear() * 12 + date.getMonth();

/** A calendar to choose a day in. */
export function MonthGrid({ value, first, last, onChoose }: Props) {
  const t = useText('app');
  const language = useLanguage();
  const { inkColor } = useEdition();
  // Read only at the first draw. A later change of `value` marks another day but doesn't turn the
  // page to its month.
  const [shown, setShown] = useState(() => value ?? last);
  // Drawn anew whenever something is chosen or turned, and that is often enough.
  const today = dayNumber(new Date());
  const [year, month] = [shown.getFullYear(), shown.getMonth()];
  const weekday = new Intl.DateTimeFormat(language, { weekday: 'short' });
  // Screen readers get the full date, because the bare number in a cell says neither month nor
  // weekday.
  const whole = new Intl.DateTimeFormat(language, { dateStyle: 'full' });
  // `Date` carries a month of -1 or 12 over into the neighbouring year. Going to the 1st matters:
  // from 31 January, the same day a month later would land in March.
  const turn = (months: number) => setShown(new Date(year, month + months, 1));
  return (
    <View style={styles.calendar}>
      <View style={styles.bar}>
        <IconButton
          icon="chevron-left"
          label={t('previousMonth')}
          disabled={monthNumber(shown) <= monthNumber(first)}
          onPress={() => turn(-1)}
        />
        <Text aria-live="polite" style={styles.month}>
          {new Intl.DateTimeFormat(language, { month: 'long', year: 'numeric' }).format(shown)}
        </Text>
        <IconButton
          icon="chevron-right"
          label={t('nextMonth')}
          disabled={monthNumber(shown) >= monthNumber(last)}
          onPress={() => turn(1)}
        />
      </View>
      <View style={styles.days}>
        {/* The year 2023 began on a Sunday. */}
        {[1, 2, 3, 4, 5, 6, 7].map(day => (
          <Text key={day} aria-hidden style={[styles.cell, styles.weekday]}>
            {weekday.format(new Date(2023, 0, day))}
          </Text>
        ))}
        {weeksOf(year, month).map((day, index) => {
          // biome-ignore lint/suspicious/noArrayIndexKey: a gap is its place
          if (!day) return <View key={index} style={styles.cell} />;
          const number = dayNumber(day);
          // Days outside the range are still drawn, but faint and without presses, so the weeks
          // keep their shape.
          const isOpen = number >= dayNumber(first) && number <= dayNumber(last);
          const isChosen = value !== undefined && number === dayNumber(value);
          return (
            <Pressable
              key={number}
              role="button"
              aria-label={whole.format(day)}
              aria-pressed={isChosen}
              aria-disabled={!isOpen}
              disabled={!isOpen}
              onPress={() => onChoose(day)}
              style={styles.cell}
            >
              <View
                style={[styles.day, number === today && styles.todayGround, isChosen && { backgroundColor: inkColor }]}
              >
                <Text
                  style={[
                    styles.number,
                    !isOpen && styles.closed,
                    number === today && styles.today,
                    isChosen && styles.chosen,
                  ]}
                >
                  {day.getDate()}
                </Text>
              </View>
            </Pressable>
          );
        })}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  calendar: { borderWidth: 1, borderColor: color.line, borderRadius: radius.m, padding: space.s },
  bar: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  month: { ...type.heading, color: color.text },
  days: { flexDirection: 'row', flexWrap: 'wrap' },
  cell: { width: `${100 / 7}%`, minHeight: 44, alignItems: 'center', justifyContent: 'center' },
  weekday: { ...type.label, minHeight: 0, paddingVertical: space.xs, color: color.muted, textAlign: 'center' },
  day: { width: 38, height: 38, borderRadius: 19, alignItems: 'center', justifyContent: 'center' },
  todayGround: { backgroundColor: color.line },
  number: { ...type.body, color: color.text },
  closed: { color: color.faint },
  today: { fontWeight: '700' },
  chosen: { color: color.white },
});
