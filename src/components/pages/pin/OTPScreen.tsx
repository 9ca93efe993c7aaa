import { StatusBar } from 'expo-status-bar';
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { text } from '@/api/read';
import { IconButton } from '@/components/organism/IconButton';
import { ModaLoading } from '@/components/organism/ModaLoading';
import { Text } from '@/components/organism/Text';
import { useBusy } from '@/components/organism/useBusy';
import { Keypad } from '@/components/organism/wallet/Keypad';
import { AttemptsLeft, useFreshAttempts } from '@/components/organism/wallet/pin/AttemptsLeft';
import { checkEmailCode } from '@/components/organism/wallet/pin/emailCode';
import { PinBoxes } from '@/components/organism/wallet/pin/PinBoxes';
import { PinDoubt } from '@/components/organism/wallet/pin/PinDoubt';
import { checkPin, resetPin } from '@/components/organism/wallet/pin/pinCalls';
import { usePin } from '@/components/organism/wallet/pin/usePin';
import { color, space, type } from '@/config/theme';
import { useTrait } from '@/config/traits';
import { type Params, type ScreenProps, usePage } from '@/navigation/go';
import { useHiddenPage } from '@/platform/capture';
import { alert, toast } from '@/platform/notices';
import { useAppSelector } from '@/store/store';
import { useText } from '@/translations/useText';
import { ForgotPin } from './ForgotPin';

/** The PIN pad before every payment from the wallet. It also takes the code that the wallet sends by e-mail. */
export function OTPScreen({ route }: ScreenProps<'OTPScreen'>) {
  const page = usePage();
  return <PinPad {...route.params} close={() => page.close()} />;
}

export function PinPad(props: Params<'OTPScreen'> & { close: () => void }) {
  const { validatePin, cancelValidate, leavePad, fromScreen = '', email = '', customerType, close } = props;
  const isEmailCode = fromScreen === 'walletHome' || fromScreen === 'firstBioDataPage';
  const t = useText('wallHomeScreen');
  const app = useText('app');
  const { top } = useSafeAreaInsets();
  const showsAttempts = useTrait('pinAttempts') && !isEmailCode;
  const ownEmail = useAppSelector(state => text(state.userData.user.emails?.[0]?.address));
  const { busy } = useBusy();
  /** Covers the pad from the request to the wallet until the user has read its answer. */
  const [isCovered, setCovered] = useState(false);
  useFreshAttempts();
  useHiddenPage();

  /** The pad ends only once. An answer after that changes nothing. */
  const isOver = useRef(false);
  const end = (tell?: () => void) => {
    if (isOver.current) return;
    isOver.current = true;
    tell?.();
    close();
  };
  const left = useEffectEvent(() => {
    if (!isOver.current) leavePad?.();
    isOver.current = true;
  });
  useEffect(() => () => left(), []);

  /** The pad can be used again when the user has pressed the dialog's button. */
  const tell = (title: string, message: string, after?: () => void) => {
    if (isOver.current) return;
    const onPress = () => {
      setCovered(false);
      after?.();
    };
    alert(title, message, [{ text: 'Okay', onPress }], { cancelable: false });
  };

  const validate = async (typed: string) => {
    const problem = await checkPin(typed);
    if (problem) tell('Error', problem, entry.clear);
    else end(validatePin);
  };

  const verifyEmailCode = async (otp: string) => {
    const outcome = await checkEmailCode(otp, email || ownEmail, fromScreen === 'walletHome');
    if (outcome.is === 'unclear') {
      tell('Error', 'Something went wrong');
      return;
    }
    setCovered(false);
    toast(outcome.is === 'done' ? 'Otp verified successfully' : outcome.text, 'long');
    end();
    if (fromScreen === 'firstBioDataPage') customerType?.(outcome.is === 'done');
  };

  const start = (task: () => Promise<void>) => {
    setCovered(true);
    void busy(task);
  };
  const entry = usePin(typed => start(() => (isEmailCode ? verifyEmailCode : validate)(typed)));

  const forgotPin = async () => {
    const problem = await resetPin();
    if (problem) tell('Error', problem);
    else tell('Success', 'Reset Pin send to your registerd number');
  };

  return (
    <View style={[styles.page, { paddingTop: top }]}>
      <StatusBar style="dark" />
      <IconButton icon="close" label={app('close')} onPress={() => end(cancelValidate)} />
      <View style={styles.middle}>
        <Text role="heading" style={styles.title}>
          {isEmailCode ? 'Enter OTP' : t('enterPin')}
        </Text>
        <Text style={styles.note}>{isEmailCode ? 'Enter the OTP code that we sent to your email' : t('pinNote')}</Text>
        <PinBoxes pin={entry.pin} mark={isEmailCode ? undefined : '●'} />
        {showsAttempts && <AttemptsLeft />}
        {!isEmailCode && <PinDoubt />}
        {!isEmailCode && <ForgotPin isDisabled={isCovered} onPress={() => start(forgotPin)} />}
      </View>
      <Keypad onDigit={digit => !isCovered && entry.onDigit(digit)} onDelete={() => !isCovered && entry.onDelete()} />
      <ModaLoading isVisible={isCovered} />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: color.surface },
  middle: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: space.l, paddingHorizontal: space.xl },
  title: { ...type.title, color: color.text },
  note: { ...type.body, color: color.muted, textAlign: 'center' },
});
