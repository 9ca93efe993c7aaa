import { StatusBar } from 'expo-status-bar';
import { useEffect, useEffectEvent, useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { byCode, change, type Outcome } from '@/api/call';
import { at, text } from '@/api/read';
import { IconButton } from '@/components/organism/IconButton';
import { ModaLoading } from '@/components/organism/ModaLoading';
import { Text } from '@/components/organism/Text';
import { useEdition } from '@/config/edition';
import { color, radius, space, type } from '@/config/theme';
import { useTrait } from '@/config/traits';
import type { Params, ScreenProps } from '@/navigation/go';
import { alert, toast } from '@/platform/notices';
import { store, useAppSelector } from '@/store/store';
import { incrPinAttempt, pinReset } from '@/store/wallet';
import { useText } from '@/translations/useText';
import { Keypad } from './Keypad';
import { attemptsAfterRefusal, attemptsAfterRightPin, attemptsOnOpening, type PinAttempts } from './pinAttempts';

const LENGTH = 4;
const places = Array.from({ length: LENGTH }, (_, place) => place);

/** Counts from what the store says now: a reply may come long after the pad was drawn. */
function updateAttempts(next: (attempts: PinAttempts) => PinAttempts) {
  const before = store.getState().wallet;
  const after = next(before);
  if (after.pinReset !== before.pinReset) store.dispatch(pinReset(after.pinReset));
  if (after.pinAttempt !== before.pinAttempt) store.dispatch(incrPinAttempt(after.pinAttempt));
}

/** The wallet refuses a PIN in Indonesian, whatever the app speaks. */
const refusalOf = (outcome: Outcome) =>
  outcome.is === 'refused' ? text(at(outcome.reply, 'responseMessage', 'id')) : '';

/** The gate before every payment from the wallet. It also takes the code that the wallet sends by e-mail. */
export const OTPScreen = ({ navigation, route }: ScreenProps<'OTPScreen'>) => (
  <PinPad {...route.params} close={() => navigation.goBack()} />
);

export function PinPad(props: Params<'OTPScreen'> & { close: () => void }) {
  const { validatePin, cancelValidate, fromScreen = '', email = '', customerType, close } = props;
  const isEmailCode = fromScreen === 'walletHome' || fromScreen === 'firstBioDataPage';
  const t = useText('wallHomeScreen');
  const app = useText('app');
  const { themeColor, inkColor } = useEdition();
  const insets = useSafeAreaInsets();
  const showsAttempts = useTrait('pinAttempts') && !isEmailCode;
  const pinAttempt = useAppSelector(state => state.wallet.pinAttempt);
  const ownEmail = useAppSelector(state => text(state.userData.user.emails?.[0]?.address));
  const [digits, setDigits] = useState<string[]>([]);
  const [isBusy, setBusy] = useState(false);

  const startAnew = useEffectEvent(() => updateAttempts(attempts => attemptsOnOpening(attempts, new Date())));
  useEffect(() => startAnew(), []);

  /** The dialog's button gives the pad back. */
  const tell = (title: string, message: string, clears = false) => {
    const onPress = () => {
      setBusy(false);
      if (clears) setDigits([]);
    };
    alert(title, message, [{ text: 'Okay', onPress }], { cancelable: false });
  };

  const checkPin = async (pin: string) => {
    const outcome = await change('wallet.validatePin', { body: { pin }, judge: byCode });
    if (outcome.is === 'done') {
      updateAttempts(attemptsAfterRightPin);
      validatePin();
      close();
      return;
    }
    const refusal = refusalOf(outcome);
    if (outcome.is === 'refused' && refusal) {
      updateAttempts(attempts => attemptsAfterRefusal(attempts, at(outcome.reply, 'responseCode'), new Date()));
    }
    tell('Error', refusal || 'Something went wrong', true);
  };

  const checkEmailCode = async (otp: string) => {
    const outcome = await change('wallet.verifyToken', { body: { otp, email: email || ownEmail } });
    if (outcome.is === 'unclear') {
      tell('Error', 'Something went wrong');
      return;
    }
    setBusy(false);
    toast(outcome.is === 'done' ? 'Otp verified successfully' : outcome.text, 'long');
    close();
    if (outcome.is === 'done' && fromScreen === 'firstBioDataPage') customerType?.();
  };

  const onDigit = (digit: string) => {
    if (isBusy || digits.length === LENGTH) return;
    const entered = [...digits, digit];
    setDigits(entered);
    if (entered.length < LENGTH) return;
    setBusy(true);
    void (isEmailCode ? checkEmailCode : checkPin)(entered.join(''));
  };

  const forgotPin = async () => {
    setBusy(true);
    const outcome = await change('wallet.resetPin');
    if (outcome.is === 'done') tell('Success', 'Reset Pin send to your registerd number');
    else tell('Error', refusalOf(outcome) || 'Something went wrong');
  };

  return (
    <View style={[styles.page, { paddingTop: insets.top, paddingBottom: insets.bottom }]}>
      <StatusBar style="dark" />
      <IconButton
        icon="close"
        label={app('close')}
        onPress={() => {
          cancelValidate();
          close();
        }}
      />
      <View style={styles.middle}>
        <Text role="heading" style={styles.title}>
          {isEmailCode ? 'Enter OTP' : t('enterPin')}
        </Text>
        <Text style={styles.note}>{isEmailCode ? 'Enter the OTP code that we sent to your email' : t('pinNote')}</Text>
        <View role="status" aria-label={`${digits.length} / ${LENGTH}`} style={styles.boxes}>
          {places.map(place => (
            <View key={place} style={[styles.box, place === digits.length && { borderColor: themeColor }]}>
              {digits[place] !== undefined && <Text style={styles.digit}>{isEmailCode ? digits[place] : '●'}</Text>}
            </View>
          ))}
        </View>
        {showsAttempts && (
          <Text style={[styles.note, pinAttempt === 0 && styles.none]}>
            {pinAttempt === 0 ? t('noAttempt') : `${pinAttempt} ${t('attempt')}`}
          </Text>
        )}
        {!isEmailCode && (
          <Pressable role="button" onPress={() => void forgotPin()} hitSlop={12} disabled={isBusy}>
            <Text style={[styles.link, { color: inkColor }]}>{t('forgotPin')}</Text>
          </Pressable>
        )}
      </View>
      <Keypad onDigit={onDigit} onDelete={() => !isBusy && setDigits(digits.slice(0, -1))} />
      <ModaLoading isVisible={isBusy} />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: color.surface },
  middle: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: space.l, paddingHorizontal: space.xl },
  title: { ...type.title, color: color.text },
  note: { ...type.body, color: color.muted, textAlign: 'center' },
  none: { color: color.danger },
  boxes: { flexDirection: 'row', gap: space.m, marginVertical: space.s },
  box: {
    width: 52,
    height: 56,
    borderWidth: 2,
    borderColor: color.line,
    borderRadius: radius.m,
    alignItems: 'center',
    justifyContent: 'center',
  },
  digit: { fontSize: 22, lineHeight: 28, color: color.text },
  link: { ...type.body, fontWeight: '600' },
});
