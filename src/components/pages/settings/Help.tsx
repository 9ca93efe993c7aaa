/*
 * Shows contact details and a form for a message to customer care. The details from the route come
 * first, if a title was passed, followed by those from the settings. The message is checked, sent
 * as a letter and then cleared, with the outcome told in an alert.
 */
import { StyleSheet, View } from 'react-native';
import { messageOf } from '@/api/call';
import { refusalText } from '@/api/tellFailure';
import { FormPage } from '@/components/Layout/FormPage';
import { Button } from '@/components/organism/Button';
import { required } from '@/components/organism/forms/Form';
import { FormField } from '@/components/organism/forms/FormField';
import { useForm } from '@/components/organism/forms/useForm';
import { ModaLoading } from '@/components/organism/ModaLoading';
import { Text } from '@/components/organism/Text';
import { useBusy } from '@/components/organism/useBusy';
import { settings } from '@/config/settings';
import { color, space, type } from '@/config/theme';
import type { ScreenProps } from '@/navigation/go';
import { alert } from '@/platform/notices';
import { useText } from '@/translations/useText';
import { sendLetter } from './letters';

export function Help({ route }: ScreenProps<'Help'>) {
  const t = useText('helpScreen');
  // Without a title the whole first block is left out, even if an email address or phone number
  // was passed.
  const { title, email, phoneNumber } = route.params;
  const { customerCare } = settings;
  const { isBusy, busy } = useBusy();
  // The start value is also what the form goes back to after a successful send.
  const form = useForm(() => ({ message: '' }));

  const send = async () => {
    // Kept for the comparison after the send, which is by identity: an equal text in a new object
    // would count as typed since.
    const body = form.values();
    const end = await sendLetter({ to: 'wallet.sendFeedBack', body });
    if (end.is === 'refused') alert('Failed', refusalText(end, 'Please try again later'));
    // Every end other than done stops here, so the message stays in the field.
    if (end.is !== 'done') return;
    // If the user has typed on since, the new text stays.
    if (form.values() === body) form.set(form.start);
    alert(t('success'), messageOf(end.reply));
  };
  // An empty message is caught here, before the loading overlay appears or anything is sent.
  const onSubmitClick = () => {
    const wrong = form.check([required('message', 'Please enter description')]);
    if (wrong) alert(wrong);
    else void busy(send);
  };

  return (
    <FormPage>
      <Text role="heading" style={styles.title}>
        {t('contactCenter')}
      </Text>
      {title ? (
        <Contact
          title={title}
          rows={[
            ['Email', email],
            ['Phone', phoneNumber],
          ]}
        />
      ) : null}
      <Contact
        title="Ovra"
        rows={[
          ['Ovra', customerCare.email],
          ['Phone', customerCare.phone],
        ]}
      />
      <FormField
        form={form}
        name="message"
        label={t('complainHeading')}
        placeholder={t('placeHolderText')}
        multiline
        autoCorrect={false}
        autoCapitalize="none"
      />
      <Text style={styles.note}>{t('compainText')}</Text>
      <Button title={t('submit')} onPress={onSubmitClick} style={styles.submit} />
      <ModaLoading isVisible={isBusy} desc="loading..." />
    </FormPage>
  );
}

/**
 * The label serves as the React key, so the labels within one block must differ, as 'Ovra' and
 * 'Phone' do. The rows are selectable, which lets users copy an address or number.
 */
const Contact = ({ title, rows }: { title: string; rows: [label: string, value: string][] }) => (
  <View style={styles.contact}>
    <Text style={styles.name}>{title}</Text>
    {rows.map(([label, value]) => (
      <Text key={label} style={styles.row} selectable>
        {label} : {value}
      </Text>
    ))}
  </View>
);

const styles = StyleSheet.create({
  title: { ...type.title, color: color.text },
  contact: {
    gap: space.xs,
    paddingVertical: space.m,
    borderTopWidth: 1,
    borderBottomWidth: 1,
    borderColor: color.line,
  },
  name: { ...type.heading, fontWeight: 'bold', color: color.text },
  row: { ...type.body, color: color.text },
  note: { ...type.label, fontStyle: 'italic', color: color.muted },
  submit: { alignSelf: 'flex-end', minWidth: 140 },
});
