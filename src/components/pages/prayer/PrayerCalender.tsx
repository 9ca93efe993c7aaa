/*
 * Shows the prayer times of one day and steps through the days. `useReply` loads the current month
 * through `openToday` and keeps the calendar, which then grows: `turn` first looks for the next
 * day among the loaded ones, and asks for another month only at either end. A month that can't be
 * had arrives as an empty list. On the first load this leads to the view with the retry button,
 * while later the shown day simply stays.
 */
import { StyleSheet, View } from 'react-native';
import { call } from '@/api/call';
import { Waiting } from '@/components/Layout/Waiting';
import { Button } from '@/components/organism/Button';
import { IconButton } from '@/components/organism/IconButton';
import { useReply } from '@/components/organism/loading/useReply';
import { ModaLoading } from '@/components/organism/ModaLoading';
import { monthQuery } from '@/components/organism/prayer/prayerQuery';
import { prayers } from '@/components/organism/prayer/prayers';
import { Text } from '@/components/organism/Text';
import { useBusy } from '@/components/organism/useBusy';
import { edition, useEdition } from '@/config/edition';
import { color, radius, space, type } from '@/config/theme';
import { store } from '@/store/store';
import { useText } from '@/translations/useText';
import {
  type Calendar,
  type CalendarDay,
  calendarMonth,
  type Month,
  type MonthStep,
  monthBeside,
  openedOn,
  readMonth,
  turnDay,
  withMonth,
} from './calendar';
import { PatternedPage } from './PatternedPage';
import { PrayerRow } from './PrayerRow';

/** The days of a month; empty if the service can't tell them. */
async function askMonth(month: Month, signal?: AbortSignal): Promise<CalendarDay[]> {
  // The preferences are read from the store at the time of the request, since this runs outside a
  // component and can't use a hook.
  const rawQuery = monthQuery(store.getState().prefrences, { ...month, appName: edition().variant });
  // A rejected call becomes an empty list, so callers need only look at the length. The second
  // handler covers the call alone; an error thrown inside `readMonth` would still reject.
  return call('social.getNovarenPryerTimings', { rawQuery, signal }).then(readMonth, () => []);
}

async function openToday(signal: AbortSignal): Promise<Calendar | undefined> {
  // One date serves both the request and the opening, so the month and the day agree even if
  // midnight passes in between.
  const today = new Date();
  const days = await askMonth(calendarMonth(today), signal);
  // With no days, `openedOn` would compute an index of -1, so an empty month counts as a failed
  // load instead.
  return days.length > 0 ? openedOn(today, days) : undefined;
}

/** The prayer times of any day. A month is loaded when the user turns to it. */
export function PrayerCalender() {
  const { data: calendar, isLoading, reload, edit } = useReply(openToday);
  const { isBusy, busy } = useBusy();
  if (!calendar) return isLoading ? <Waiting /> : <Failure onRetry={reload} />;

  const turn = (step: MonthStep) => {
    const next = turnDay(calendar, step);
    if (next) return edit(() => next);
    void busy(async () => {
      // The month asked for borders on the loaded range, not on today: if `last` is December 2026,
      // a step of 1 asks for January 2027.
      const days = await askMonth(monthBeside(step === 1 ? calendar.last : calendar.first, step));
      // An empty month must not be added. `withMonth` would move `last` on and set `shown` to
      // `days.length`, where there is no day, and the date card would vanish together with its
      // arrows.
      if (days.length > 0) edit(() => withMonth(calendar, step, days));
    });
  };
  const day = calendar.days[calendar.shown];
  return (
    <PatternedPage>
      {day && <DateCard day={day} onTurn={turn} />}
      <View style={styles.card}>
        {prayers.map(prayer => (
          <PrayerRow key={prayer.api} prayer={prayer} time={day?.times[prayer.api]} />
        ))}
      </View>
      <ModaLoading isVisible={isBusy} desc="Please wait..." />
    </PatternedPage>
  );
}

/**
 * Turning changes the two texts in the middle. They form a polite live region, so a screen reader
 * can announce the new date while the focus stays on the arrow.
 */
function DateCard({ day: { date, hijri }, onTurn }: { day: CalendarDay; onTurn: (step: MonthStep) => void }) {
  const t = useText('app');
  const { themeColor } = useEdition();
  return (
    <View style={[styles.card, styles.dates]}>
      <IconButton
        icon="chevron-left"
        label={t('previousDay')}
        size={30}
        color={themeColor}
        onPress={() => onTurn(-1)}
      />
      <View style={styles.middle} aria-live="polite">
        <Text style={styles.date}>{date}</Text>
        <Text style={styles.hijri}>{hijri}</Text>
      </View>
      <IconButton icon="chevron-right" label={t('nextDay')} size={30} color={themeColor} onPress={() => onTurn(1)} />
    </View>
  );
}

const Failure = ({ onRetry }: { onRetry: () => void }) => (
  <View style={styles.failure}>
    <Text style={styles.date}>Error</Text>
    <Button title="Retry" onPress={onRetry} />
  </View>
);

const styles = StyleSheet.create({
  card: {
    borderRadius: radius.l,
    overflow: 'hidden',
    backgroundColor: color.surface,
    boxShadow: '0 1px 6px #0000001a',
  },
  dates: { flexDirection: 'row', alignItems: 'center', padding: space.s },
  middle: { flex: 1, alignItems: 'center' },
  date: { ...type.heading, fontWeight: '700', color: color.text },
  hijri: { ...type.label, color: color.muted },
  failure: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: space.l },
});
