/*
 * Lets the user pick a date on three wheels for day, month and year. The state is one whole date:
 * each turn replaces one part of it and puts the result back within the bounds, and the wheels'
 * options are worked out anew from the date shown. The caller owns the dialog's visibility, and
 * gets the date only on confirming.
 */
import { StyleSheet, View } from 'react-native';
import { space } from '@/config/theme';
import { useLanguage } from '@/platform/locale/language';
import { useText } from '@/translations/useText';
import { Button } from './Button';
import { clampDate, turnDate, wheelColumns } from './dateWheel';
import { Overlay } from './Overlay';
import { useTurned, Wheel } from './Wheel';

type Props = {
  /** The date's name, for screen readers. */
  label: string;
  showDatePicker: boolean;
  /**
   * Called by the cancel button and when the dialog is dismissed. The dialog goes only once the
   * caller sets `showDatePicker` to false.
   */
  hideModal: () => void;
  /** Gets the date that the wheels show. The caller hides the dialog. */
  onConfirmClick: (date: Date) => void;
  /**
   * Either bound may be left out. They hold for the first date as well as for each turn.
   */
  minimumDate?: Date;
  maximumDate?: Date;
  /** The date that the wheels show first. */
  dob?: Date;
};

export function DatePickerModal({ label, showDatePicker, hideModal, ...props }: Props) {
  return (
    <Overlay isVisible={showDatePicker} label={label} onDismiss={hideModal} style={styles.panel}>
      {/* Made anew at each opening, so that a choice that wasn't confirmed is gone. */}
      {showDatePicker && <DateWheel hideModal={hideModal} {...props} />}
    </Overlay>
  );
}

function DateWheel({
  hideModal,
  onConfirmClick,
  minimumDate,
  maximumDate,
  dob,
}: Omit<Props, 'label' | 'showDatePicker'>) {
  const t = useText('app');
  // Without `dob` the wheels start at the present day, or at the nearest bound if that day lies
  // outside.
  const date = useTurned(() => clampDate(dob ?? new Date(), minimumDate, maximumDate));
  // The options depend on the date shown: with an upper bound in June 2010, the months end at June
  // while the year is 2010.
  const { years, months, days } = wheelColumns(date.shown, minimumDate, maximumDate);
  // Only the month is formatted, so the year 2000 and day 1 used for the names below are
  // arbitrary.
  const monthName = new Intl.DateTimeFormat(useLanguage(), { month: 'long' });
  // A wheel reports a row's index, which `values` turns into a number: with the months 2, 3 and 4,
  // index 1 means 3, April. The turn starts from `newest()` rather than `shown`, so that it
  // doesn't undo another wheel that is still moving; the confirm button reads `newest()` for the
  // same reason.
  const choose = (part: 'year' | 'month' | 'day', values: number[]) => (index: number) =>
    date.turn(clampDate(turnDate(date.newest(), part, values[index] ?? 0), minimumDate, maximumDate));

  return (
    <>
      <View style={styles.wheels}>
        <Wheel
          label={t('day')}
          options={days.map(String)}
          selected={days.indexOf(date.shown.getDate())}
          onSelect={choose('day', days)}
        />
        <Wheel
          label={t('month')}
          options={months.map(month => monthName.format(new Date(2000, month, 1)))}
          selected={months.indexOf(date.shown.getMonth())}
          onSelect={choose('month', months)}
          flex={2}
        />
        <Wheel
          label={t('year')}
          options={years.map(String)}
          selected={years.indexOf(date.shown.getFullYear())}
          onSelect={choose('year', years)}
        />
      </View>
      <View style={styles.buttons}>
        <Button title={t('cancel')} look="text" onPress={hideModal} style={styles.button} />
        <Button title={t('confirm')} look="text" onPress={() => onConfirmClick(date.newest())} style={styles.button} />
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  panel: { width: 340, padding: space.m },
  wheels: { flexDirection: 'row' },
  buttons: { flexDirection: 'row', marginTop: space.s },
  button: { flex: 1 },
});
