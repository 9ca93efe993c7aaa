import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { change } from '@/api/call';
import { Button } from '@/components/organism/Button';
import { Checkbox } from '@/components/organism/Checkbox';
import { Choice, type Option } from '@/components/organism/Choice';
import { Text } from '@/components/organism/Text';
import { TextField } from '@/components/organism/TextField';
import { useBusy } from '@/components/organism/useBusy';
import { color, space, type } from '@/config/theme';
import { usePage } from '@/navigation/go';
import { alert } from '@/platform/notices';
import { useText } from '@/translations/useText';
import { ClubPage } from './ClubPage';
import { blankForm, type ClubForm, clubRecord, memberName, problemIn } from './clubForm';

const option = (label: string, value = label): Option<string> => ({ label, value });

type Pick = 'gender' | 'vantrelType' | 'color' | 'chapter';
const choices = {
  gender: { label: 'Gender', options: [option('Male', 'male'), option('Female', 'female')] },
  vantrelType: { label: 'Vantrel Type', options: [option('Lintro'), option('Honda')] },
  color: { label: 'Color', options: [option('Red', 'red'), option('Black', 'black')] },
  chapter: { label: 'Chapter', options: [option('Chapter 1', '1'), option('Chapter 2', '2')] },
} satisfies Record<Pick, { label: string; options: Option<string>[] }>;

/** Who wants to join the car club. The fee follows. */
export function MembershipRegistration() {
  const page = usePage();
  const t = useText('profile');
  const [form, setForm] = useState<ClubForm>(blankForm);
  const { isBusy, busy } = useBusy();
  const set = (change: Partial<ClubForm>) => setForm(before => ({ ...before, ...change }));

  const send = async () => {
    const problem = problemIn(form);
    if (problem) return void alert('', problem);
    // Sent again, the form says the same once more.
    const { is } = await change('chat.setName', { body: clubRecord(form) });
    if (is === 'done') page.replace('MemberShipPaymentOptions', { name: memberName(form), email: form.email });
    else void alert('Error', 'Failed');
  };

  const choice = (name: Pick) => (
    <View style={styles.choice}>
      <Text style={styles.label}>{choices[name].label}</Text>
      <Choice {...choices[name]} value={form[name]} onChoose={value => set({ [name]: value })} />
    </View>
  );
  return (
    <ClubPage>
      <Text role="heading" style={styles.heading}>
        Membership Form{' '}
      </Text>
      <TextField label={t('firstName')} value={form.firstName} onChangeText={firstName => set({ firstName })} />
      <TextField label={t('lastName')} value={form.lastName} onChangeText={lastName => set({ lastName })} />
      <TextField
        label={t('email')}
        value={form.email}
        onChangeText={email => set({ email })}
        keyboardType="email-address"
        autoCapitalize="none"
        autoCorrect={false}
      />
      {choice('gender')}
      {choice('vantrelType')}
      {choice('color')}
      <TextField
        label="License Plate Number"
        value={form.plate}
        onChangeText={plate => set({ plate })}
        autoCapitalize="characters"
        autoCorrect={false}
      />
      {choice('chapter')}
      <Checkbox label="I agree with T&C" checked={form.hasAgreed} onChange={hasAgreed => set({ hasAgreed })}>
        <Text style={styles.terms}>I agree with T&C</Text>
      </Checkbox>
      <Button title="Next" busy={isBusy} onPress={() => void busy(send)} />
    </ClubPage>
  );
}

const styles = StyleSheet.create({
  heading: { ...type.heading, color: color.text },
  choice: { gap: space.xs },
  label: { ...type.label, color: color.muted, fontWeight: '600' },
  terms: { ...type.body, color: '#1b5eaa' },
});
