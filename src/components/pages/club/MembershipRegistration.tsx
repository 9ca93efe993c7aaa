/*
 * Collects the registration for the car club, saves it and goes on to the fee. `send` checks the
 * entries, hands the record made from them to `saveName`, and calls `openFee` when that is done.
 * An answer that arrives late goes through `useArrivedLate` and can lead to the fee as well.
 */
import { StyleSheet } from 'react-native';
import { isSame } from '@/api/once/same';
import { useArrivedLate } from '@/api/once/useArrivedLate';
import { refusalText } from '@/api/tellFailure';
import { Button } from '@/components/organism/Button';
import type { Option } from '@/components/organism/Choice';
import { CheckField } from '@/components/organism/forms/CheckField';
import { FormFields } from '@/components/organism/forms/FormFields';
import { useForm } from '@/components/organism/forms/useForm';
import { saveName } from '@/components/organism/people/ownRecord';
import { Text } from '@/components/organism/Text';
import { useBusy } from '@/components/organism/useBusy';
import { color, type } from '@/config/theme';
import { usePage } from '@/navigation/go';
import { alert } from '@/platform/notices';
import { useText } from '@/translations/useText';
import { ClubPage } from './ClubPage';
import { blankForm, clubChecks, clubRecord, memberName } from './clubForm';

/**
 * Without a second argument the label is also the value: `option('Honda')` stores “Honda”, while
 * `option('Male', 'male')` shows one spelling and stores the other.
 */
const option = (label: string, value = label): Option<string> => ({ label, value });

/** The registration for the car club. The fee comes next. */
export function MembershipRegistration() {
  const page = usePage();
  const t = useText('profile');
  const form = useForm(() => blankForm);
  const { isBusy, busy } = useBusy();

  const send = async () => {
    // `check` returns the message to show, and nothing is sent while there is one.
    const wrong = form.check(clubChecks);
    if (wrong) return void alert('', wrong);
    const end = await saveName(clubRecord(form.values()));
    // An end that is neither “done” nor “refused” shows no message here and leaves the form as it
    // is. The late answer below can still move the page on.
    if (end.is === 'done') openFee();
    if (end.is === 'refused') void alert('Error', refusalText(end, 'Failed'));
  };
  // Both ways to the fee page come through here. It gets only the name and e-mail, which it needs
  // for the payment's address; the other entries have gone out with the record.
  const openFee = () => {
    const entries = form.values();
    page.replace('MemberShipPaymentOptions', { name: memberName(entries), email: entries.email });
  };
  useArrivedLate(saveName, said => {
    // The record is built again from what the form holds now. If the member has changed an entry
    // since sending, the late answer belongs to another record and the form stays open.
    if (isSame(said, clubRecord(form.values()))) openFee();
  });

  return (
    <ClubPage>
      <Text role="heading" style={styles.heading}>
        Membership Form{' '}
      </Text>
      <FormFields
        form={form}
        rows={[
          { name: 'firstName', label: t('firstName') },
          { name: 'lastName', label: t('lastName') },
          {
            name: 'email',
            label: t('email'),
            keyboardType: 'email-address',
            autoCapitalize: 'none',
            autoCorrect: false,
          },
          { name: 'gender', label: 'Gender', options: [option('Male', 'male'), option('Female', 'female')] },
          { name: 'vantrelType', label: 'Vantrel Type', options: [option('Lintro'), option('Honda')] },
          { name: 'color', label: 'Color', options: [option('Red', 'red'), option('Black', 'black')] },
          { name: 'plate', label: 'License Plate Number', autoCapitalize: 'characters', autoCorrect: false },
          { name: 'chapter', label: 'Chapter', options: [option('Chapter 1', '1'), option('Chapter 2', '2')] },
        ]}
      />
      <CheckField form={form} name="hasAgreed" label="I agree with T&C">
        <Text style={styles.terms}>I agree with T&C</Text>
      </CheckField>
      <Button title="Next" busy={isBusy} onPress={() => void busy(send)} />
    </ClubPage>
  );
}

const styles = StyleSheet.create({
  heading: { ...type.heading, color: color.text },
  terms: { ...type.body, color: '#1b5eaa' },
});
