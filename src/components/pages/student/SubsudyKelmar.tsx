/*
 * Lets a student activate a data plan with a student ID. On opening, the page asks for the plan,
 * which closes the page, leaves the form open or shows that the plan is active already. A
 * successful activation moves the state from "form" to "received", and confirming that notice
 * moves it to "active", whose own notice closes the page. Both requests run through the same busy
 * state, which shows the loading sign and holds the notices back.
 */
import { useEffect, useEffectEvent, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { unlessLeft } from '@/api/asker';
import { call, change, messageOf } from '@/api/call';
import { at, text } from '@/api/read';
import { FormPage } from '@/components/Layout/FormPage';
import { Button } from '@/components/organism/Button';
import { Image } from '@/components/organism/Image';
import { LongText } from '@/components/organism/LongText';
import { ModaLoading } from '@/components/organism/ModaLoading';
import { Overlay } from '@/components/organism/Overlay';
import { Picture } from '@/components/organism/Picture';
import { Text } from '@/components/organism/Text';
import { TextField } from '@/components/organism/TextField';
import { useBusy } from '@/components/organism/useBusy';
import { color, radius, space, type } from '@/config/theme';
import { usePage } from '@/navigation/go';
import { alert } from '@/platform/notices';
import { useText } from '@/translations/useText';

/**
 * A refusal comes with a reason to show. Without one, or without a reply, the plan is "unknown",
 * which says nothing about the student's right to it.
 */
type Plan = { is: 'refused'; text: string } | { is: 'unknown' } | { is: 'told'; logo: string; isActive: boolean };

async function askPlan(): Promise<Plan> {
  const reply = await call('social.planSubscription').catch(unlessLeft);
  if (at(reply, 'success') !== true) {
    const said = reply ? messageOf(reply) : '';
    return said ? { is: 'refused', text: said } : { is: 'unknown' };
  }
  // Only a literal true counts as active, so a missing field leaves the form open.
  return {
    is: 'told',
    logo: text(at(reply, 'user', 'operatorLogo')),
    isActive: at(reply, 'user', 'dataPackActivated') === true,
  };
}

/** A mobile data plan that the university pays for its students. */
export function SubsudyKelmar() {
  const page = usePage();
  const t = useText('novaren');
  const [studentId, setStudentId] = useState('');
  const [logo, setLogo] = useState('');
  const [state, setState] = useState<'form' | 'received' | 'active'>('form');
  const { isBusy, busy } = useBusy();

  // A refusal closes the page, but only after its message was confirmed. An unknown plan keeps the
  // form, so the student can still try to activate it.
  const open = async () => {
    const plan = await askPlan();
    if (plan.is === 'refused') {
      await alert('Error', plan.text, 'Okay');
      page.close();
    } else if (plan.is === 'unknown') void alert('Error', t('error'), 'Okay');
    else {
      setLogo(plan.logo);
      if (plan.isActive) setState('active');
    }
  };
  const openNow = useEffectEvent(() => void busy(open));
  // The empty list makes this run once when the page opens, not after each change of state.
  useEffect(() => openNow(), []);

  const activate = async () => {
    // Stops before any request, and the form stays as it is.
    if (!studentId) return void alert('Student Id required', 'Please enter your student ID');
    const outcome = await change('social.studentSubsidy', { body: { studentId } });
    // If no answer came, the plan itself tells whether the id was accepted.
    const plan = outcome.is === 'unclear' ? await askPlan() : undefined;
    // Example: the request gets no answer, but the plan then says it is active, so the student
    // sees "received". If the plan is inactive or unknown, the general error appears and the typed
    // ID stays for another try. A refusal shows its own text, or the general error if that is
    // empty.
    if (outcome.is === 'done' || (plan?.is === 'told' && plan.isActive)) {
      setStudentId('');
      setState('received');
    } else await alert('Error', (outcome.is === 'refused' && outcome.text) || t('error'), 'Okay');
  };

  const notice = state === 'received' ? t('activatedAlert') : t('dataPackActivated');
  // The first "Okay" only swaps the notice and takes the form away, the second one leaves the
  // page.
  const leaveNotice = () => (state === 'received' ? setState('active') : page.close());
  return (
    <View style={styles.page}>
      {state !== 'active' && (
        <FormPage style={styles.form}>
          {logo ? <Picture source={logo} style={styles.logo} contentFit="contain" alt="" /> : null}
          <TextField
            label="Student ID"
            placeholder="Enter Your student ID"
            value={studentId}
            onChangeText={setStudentId}
            returnKeyType="done"
            autoCorrect={false}
          />
          <Text style={styles.text}>{t('aggrement')}</Text>
          <Image source={require('@/resource/banner/kelmar_mobile.webp')} style={styles.banner} alt="" />
          <View style={styles.buttons}>
            <Button title={t('cancel')} look="outlined" onPress={() => page.close()} style={styles.button} />
            <Button title={t('activate')} onPress={() => void busy(activate)} style={styles.button} />
          </View>
        </FormPage>
      )}
      <Overlay isVisible={state !== 'form' && !isBusy} label={notice} style={styles.box}>
        <LongText>
          <Text style={styles.notice}>{notice}</Text>
        </LongText>
        <Button title="Okay" onPress={leaveNotice} />
      </Overlay>
      <ModaLoading isVisible={isBusy} />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: color.surface },
  form: { alignItems: 'stretch' },
  logo: { width: 200, height: 100, alignSelf: 'center' },
  text: { ...type.body, color: color.muted, textAlign: 'center' },
  banner: { width: '100%', height: 'auto', aspectRatio: 1110 / 650, borderRadius: radius.m },
  buttons: { flexDirection: 'row', gap: space.m, marginTop: 'auto' },
  button: { flex: 1 },
  box: { width: 320, gap: space.l, padding: space.xl },
  notice: { ...type.body, color: color.text, textAlign: 'center' },
});
