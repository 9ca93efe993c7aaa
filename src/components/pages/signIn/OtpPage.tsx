/*
 * Checks the code that was sent to a phone number and leads on into the app or to the form for a
 * new account. A complete code from `CodeField` goes to `verifyCode`, whose result decides between
 * the next page, a message and an offer to try again. Checking and resending both run through the
 * same `busy`, which shows the loading window and locks the resend button. The countdown decides
 * when a new code may be requested.
 */
import { useEffect, useRef, useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { change } from '@/api/call';
import { ColouredFormPage } from '@/components/Layout/ColouredFormPage';
import { AlertModal } from '@/components/organism/AlertModal';
import { EditionLogo } from '@/components/organism/EditionLogo';
import { ModaLoading } from '@/components/organism/ModaLoading';
import { Text } from '@/components/organism/Text';
import { useBusy } from '@/components/organism/useBusy';
import { edition } from '@/config/edition';
import { color, radius, space, type } from '@/config/theme';
import { type ScreenProps, usePage } from '@/navigation/go';
import { alert, warn } from '@/platform/notices';
import { useText } from '@/translations/useText';
import { CodeField } from './CodeField';
import { NearHill } from './Hills';
import { clockFace, useCountdown } from './useCountdown';
import { useSubApps } from './useSubApps';
import { finishSignIn, verifyCode } from './verifyCode';

/**
 * How many new codes can be requested while the page is open. Presses one to three send a request,
 * and the fourth shows the limit and closes the page.
 */
const RESENDS = 3;

export function OtpPage({ route }: ScreenProps<'OtpPage'>) {
  const { phone } = route.params;
  const page = usePage();
  const t = useText('otpPage');
  const app = useText('app');
  const { subApps, isLoading } = useSubApps();
  const { isBusy, busy } = useBusy();
  // The first wait is 180 seconds. A resend sets it to 60, and a refused code sets it to 0, which
  // frees the resend button as soon as the page isn't busy.
  const { left, restart } = useCountdown(180);
  const [resends, setResends] = useState(0);
  const [msg, setMsg] = useState('');
  const check = useRef<AbortController>(undefined);
  // The ref is read when the page goes away, not when it opens, so this stops the latest check.
  useEffect(() => () => check.current?.abort(), []);

  const goBack = () => page.close();

  // Runs inside `busy`, both from the code field and from `offerAgain`. A result whose `next` has
  // a `form` leads to that form together with the user; otherwise `finishSignIn` completes the
  // sign-in.
  const onSubmit = async (code: string) => {
    check.current = new AbortController();
    const result = await verifyCode(phone, code, subApps, check.current.signal);
    // If the user has gone back meanwhile, they sign in anew.
    if (!page.isInFront()) return;
    // Not awaited, so that the current `busy` run can end while the question is open. The second
    // try starts a run of its own.
    if (result.is === 'unclear') void offerAgain(code);
    else if (result.is === 'refused') {
      // A code works once, and the line may have sent it twice. After a refusal only a new code helps.
      restart(0);
      // The service's own words come first; the translated message stands in when there are none.
      if (result.text) warn('Error', result.text);
      else warn(t('incorrectOtp'), t('incorrectOtpMsg'));
    } else if ('form' in result.next) page.open(result.next.form, { user: result.user });
    else await finishSignIn(result.user, result.next);
  };

  // Sends the same code again if the user agrees. An unclear result doesn't show whether the code
  // was used, so they needn't request a new one at once.
  const offerAgain = async (code: string) => {
    const question = { title: 'Error', text: app('noLine'), yes: app('tryAgain'), no: app('cancel') };
    if (await page.ask(question)) await busy(() => onSubmit(code));
  };

  const onRefreshOTP = async () => {
    if (resends === RESENDS) {
      alert(t('otpLimitMsg1'), t('otpLimitMsg2'), [{ text: 'OK', onPress: goBack }], { cancelable: false });
      return;
    }
    // Counted before the request, so a failed resend uses up one of the three as well.
    setResends(resends + 1);
    // `phone` comes without a plus sign: '62812' is sent as '+62812' in `phone` and unchanged in
    // `userName`.
    const outcome = await change('chat.createOtp', {
      body: { phone: `+${phone}`, userName: phone, loggedInApp: edition().variant, version: 'v2' },
    });
    // The new wait begins after any outcome, also after a failure.
    restart(60);
    if (outcome.is === 'done') setMsg('Verification code sent, please check your mobile number');
    else warn('Error', (outcome.is === 'refused' && outcome.text) || app('noLine'));
  };

  // Both are needed: the wait must be over, and neither a check nor another resend may be running.
  const canResend = left === 0 && !isBusy;
  return (
    <ColouredFormPage onBack={goBack} ground={<NearHill />} style={styles.page}>
      <EditionLogo place="signIn" />
      <View style={styles.texts}>
        <Text style={styles.ask}>{t('enterOtp')}</Text>
        <Text style={styles.phone}>+{phone}</Text>
      </View>
      <CodeField label={t('enterOtp')} onComplete={code => void busy(() => onSubmit(code))} />
      <View style={styles.resend}>
        <Text role="timer" style={[styles.clock, left === 0 && styles.over]}>
          {clockFace(left)}
        </Text>
        <Pressable
          role="button"
          aria-label={t('resend')}
          aria-disabled={!canResend}
          disabled={!canResend}
          onPress={() => void busy(onRefreshOTP)}
          style={[styles.button, !canResend && styles.waiting]}
        >
          <Text style={styles.buttonText}>{t('resend')}</Text>
        </Pressable>
      </View>
      <View style={styles.rest} />
      <Text style={styles.linked}>{t('linkedWithOvra')}</Text>
      <ModaLoading isVisible={isBusy || isLoading} desc="Loading ..." />
      <AlertModal isVisible={msg !== ''} title="Pemberitahuan" desc={msg} ButtonTitle="Ok" onPress={() => setMsg('')} />
    </ColouredFormPage>
  );
}

const styles = StyleSheet.create({
  page: { alignItems: 'center', gap: space.xl, paddingTop: 72 },
  texts: { alignItems: 'center', gap: space.xs },
  ask: { ...type.body, color: color.white, textAlign: 'center' },
  phone: { ...type.heading, color: color.white },
  resend: { flexDirection: 'row', alignItems: 'center', gap: space.l },
  clock: { ...type.heading, color: color.white, fontVariant: ['tabular-nums'], minWidth: 56, textAlign: 'right' },
  over: { color: '#8df5a5' },
  button: {
    minHeight: 44,
    justifyContent: 'center',
    paddingHorizontal: space.l,
    borderWidth: 1,
    borderColor: color.white,
    borderRadius: radius.round,
  },
  waiting: { opacity: 0.5 },
  buttonText: { ...type.body, fontWeight: '600', color: color.white },
  rest: { flexGrow: 1 },
  linked: { ...type.label, color: color.white },
});
