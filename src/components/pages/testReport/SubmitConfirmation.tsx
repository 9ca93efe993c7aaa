/*
 * Collects the tested person's details, checks them and files the report. The form comes from the
 * summary page, so entries outlive this page. Filing has two ways to finish, the OK button after a
 * successful send and the `useFiledLate` hook, and both run the same `finish`. That function
 * stores the day of the test, closes the page and tells the summary that the report is filed.
 */
import dayjs from 'dayjs';
import { StyleSheet, View } from 'react-native';
import { FormPage } from '@/components/Layout/FormPage';
import { Button } from '@/components/organism/Button';
import { DateField } from '@/components/organism/forms/DateField';
import { type Form, required } from '@/components/organism/forms/Form';
import { FormField } from '@/components/organism/forms/FormField';
import { ChoiceField } from '@/components/organism/forms/FormFields';
import { Marked } from '@/components/organism/forms/Marked';
import { useEntry } from '@/components/organism/forms/useForm';
import { ModaLoading } from '@/components/organism/ModaLoading';
import { Text } from '@/components/organism/Text';
import { useBusy } from '@/components/organism/useBusy';
import { color, type } from '@/config/theme';
import { returnTo, type ScreenProps, usePage } from '@/navigation/go';
import { alert } from '@/platform/notices';
import { storeTestSubmitDate } from '@/store/sentrova';
import { store } from '@/store/store';
import { useText } from '@/translations/useText';
import { useWords } from '@/translations/words';
import { fileReport, useFiledLate } from './filedTests';
import { TestFlowHeader } from './TestFlowHeader';
import { dayLabel, type TestedPerson, type TestReport } from './testReport';
import { words } from './words';

export type TestConfirmationParams = {
  report: TestReport;
  /**
   * The form object itself is passed, not its values, so that this page can write to it and check
   * it.
   */
  person: Form<TestedPerson>;
  /** Called when the report was filed. */
  agreeClick: (isSubmitted: boolean) => void;
};

/** The last page: the tested person, the declaration, and the button that sends the report. */
export function SubmitConfirmation({ route }: ScreenProps<'SubmitConfirmation'>) {
  const page = usePage();
  const { report, person, agreeClick } = route.params;
  const t = useText('testResult');
  const w = useWords(words);
  const { isBusy, busy } = useBusy();

  // Must run only for a report that was filed, since it locks the summary. The sample's moment is
  // cut to its local day, so noon on 2 May 2021 is stored as `2021-05-02`.
  const finish = () => {
    store.dispatch(storeTestSubmitDate(dayjs(report.sampleDate).format('YYYY-MM-DD')));
    page.close();
    agreeClick(true);
  };
  const submit = () =>
    busy(async () => {
      // Only these three entries are required; `cardid` may stay empty. The check gives a message
      // to show, or something falsy if all is well, and nothing is sent until then.
      const wrong = person.check([
        required('name', t('nameValidation')),
        required('dob', t('dateOfBirthValidation')),
        required('gender', t('genderValidation')),
      ]);
      if (wrong) return alert(wrong);
      const end = await fileReport(report, person.values());
      if (end.is === 'done') {
        // The alert can't be dismissed by a tap outside or the back button, because `finish` runs
        // only from OK. Otherwise a filed report could be left looking open.
        return alert(t('success'), t('successMsg'), [{ text: 'OK', onPress: finish }], { cancelable: false });
      }
      // The server's text is added only if there is one: "Failed" and "Too old" become "Failed.
      // Too old", while an empty text leaves just "Failed". An end that is neither done nor
      // refused shows no message here.
      if (end.is === 'refused') alert(t('error'), [t('errorMsg'), end.text].filter(Boolean).join('. '));
    });
  // Gets the same `finish` as the OK button, so a report completed through this hook is stored,
  // closed and marked in the same way.
  useFiledLate(report, person, finish);
  return (
    <View style={styles.page}>
      <TestFlowHeader title={t('submit')} onPress={() => returnTo('RegisterBarCode')} />
      <FormPage>
        <View>
          <Text role="heading" style={styles.heading}>
            {w('whose')}
          </Text>
          <Text style={styles.note}>{w('forYou')}</Text>
        </View>
        <FormField form={person} name="name" label={t('enterName')} isRequired autoComplete="name" />
        <BirthField form={person} />
        <ChoiceField
          form={person}
          name="gender"
          label={t('gender').replace(' -', '')}
          isRequired
          options={(['male', 'female', 'others'] as const).map(value => ({ value, label: t(value) }))}
        />
        <FormField form={person} name="cardid" label={w('cardid')} inputMode="numeric" maxLength={30} />
        <Text style={styles.text}>
          I certify that the information submitted is true and correct to the best of my knowledge. I further understand
          that any false information submitted may result in dismissal from my place of work or school in addition to
          possible legal liability.
        </Text>
        <Text style={styles.text}>
          As a condition of employment or enrollment, your reported symptoms and test results will be shared with your
          employer or school.
        </Text>
        <Button title="Agree & Submit" onPress={() => void submit()} />
      </FormPage>
      <ModaLoading isVisible={isBusy} desc="loading" />
    </View>
  );
}

/**
 * Translates between the form, which keeps the birthday as a `YYYY-MM-DD` string, and the picker,
 * which works with a Date. Future days are ruled out by `maximumDate`.
 */
function BirthField({ form }: { form: Form<TestedPerson> }) {
  const t = useText('testResult');
  const { value, mark } = useEntry(form, 'dob');
  // With a time added, the string is read as local time. A bare `1990-05-01` would be read as
  // midnight UTC, which is still 30 April in New York. An empty entry gives no date at all.
  const date = value ? new Date(`${value}T12:00`) : undefined;
  return (
    <Marked mark={mark}>
      <DateField
        label={t('selectDate')}
        isRequired
        placeholder=""
        value={dayLabel(date)}
        error={mark > 0}
        onChoose={chosen => form.put('dob', dayjs(chosen).format('YYYY-MM-DD'))}
        maximumDate={new Date()}
        dob={date}
      />
    </Marked>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: color.surface },
  heading: { ...type.heading, color: color.text },
  note: { ...type.label, color: color.muted },
  text: { ...type.body, color: color.text },
});
