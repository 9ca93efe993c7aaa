/*
 * Collects symptoms and the day they began, then sends both. Marks come from the shared list hook
 * and the day from a date picker. Submit opens the SubmitReport page first and hands it the
 * callback that starts the sending. After a successful save the opener is told through onSent, so
 * its copy of the record matches what was sent.
 */
import dayjs from 'dayjs';
import { useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { refusalText } from '@/api/tellFailure';
import { Button } from '@/components/organism/Button';
import { DatePickerModal } from '@/components/organism/DatePickerModal';
import { Icon } from '@/components/organism/Icon';
import { ModaLoading } from '@/components/organism/ModaLoading';
import { Text } from '@/components/organism/Text';
import { useBusy } from '@/components/organism/useBusy';
import { color, fieldFrame, space, type } from '@/config/theme';
import { openPage, type ScreenProps, usePage } from '@/navigation/go';
import { longDate } from '@/platform/days';
import { alert } from '@/platform/notices';
import { useText } from '@/translations/useText';
import { saveSymptoms, symptoms } from './healthRecord';
import { MarkList, useMarks } from './MarkList';

/**
 * The chosen day at the present time of day. So two reports never have the same text, which the service would take for
 * a copy.
 */
function sinceDay(day: Date): string {
  // On 10 March at 14:05, choosing 3 March gives 3 March at 14:05. Year, month and day are set in
  // one call, because setting the month alone on a 31st could roll over into the next month.
  const moment = new Date();
  moment.setFullYear(day.getFullYear(), day.getMonth(), day.getDate());
  return longDate(moment);
}

export function ReportSymptoms({ route }: ScreenProps<'ReportSymptoms'>) {
  const page = usePage();
  const t = useText('sentrovaInfo');
  // The page can be opened without parameters. It then adds no stored marks and has nobody to
  // tell.
  const { symptoms: stored, onSent } = route.params ?? {};
  const { marked, mark } = useMarks('symptoms', stored);
  const [day, setDay] = useState<Date>();
  const [isChoosing, setChoosing] = useState(false);
  const { isBusy, busy } = useBusy();

  // A press on a marked entry removes it, and on any other adds it at the end.
  const press = (entry: string) =>
    mark(marked.includes(entry) ? marked.filter(each => each !== entry) : [...marked, entry]);

  // Only the day is required; an empty choice of symptoms is sent as an empty list.
  const send = async () => {
    if (!day) return alert('', 'Please select date');
    // Gives list order and leaves out stored entries that the list doesn't have.
    const chosen = symptoms.filter(entry => marked.includes(entry));
    const end = await saveSymptoms(chosen, sinceDay(day));
    if (end.is === 'refused') return alert(t('error'), refusalText(end, t('failedToSave')));
    if (end.is !== 'done') return;
    // Comes after both checks, so a refused or unfinished save never changes the opener's record.
    onSent?.(chosen);
    await alert(t('success'), t('savedData'));
    page.close();
  };
  const dateRow = (
    <Pressable role="button" onPress={() => setChoosing(true)} style={styles.date}>
      <Icon name="calendar" color={color.muted} />
      <Text style={styles.text}>
        {'  '}
        {day ? dayjs(day).format('DD-MM-YYYY') : 'Date first symptoms was noticed'}
      </Text>
    </Pressable>
  );
  // Submit looks quiet until a day is chosen but can still be pressed. The callback belongs to the
  // render in which it was pressed, so send uses the marks and day of that moment.
  return (
    <>
      <MarkList entries={symptoms} marked={marked} onPress={press} above={dateRow}>
        <View style={styles.buttons}>
          <Button title="Cancel" look="outlined" style={styles.button} onPress={() => page.close()} />
          <Button
            title="Submit"
            look={day ? 'filled' : 'quiet'}
            style={styles.button}
            onPress={() => openPage('SubmitReport', { onPressSubmit: () => void busy(send) })}
          />
        </View>
      </MarkList>
      <DatePickerModal
        label="Date first symptoms was noticed"
        showDatePicker={isChoosing}
        hideModal={() => setChoosing(false)}
        maximumDate={new Date()}
        dob={day}
        onConfirmClick={chosen => {
          setDay(chosen);
          setChoosing(false);
        }}
      />
      <ModaLoading isVisible={isBusy} desc="loading..." />
    </>
  );
}

const styles = StyleSheet.create({
  date: fieldFrame,
  text: { ...type.body, color: color.text },
  buttons: { flexDirection: 'row', gap: space.m },
  button: { flex: 1 },
});
