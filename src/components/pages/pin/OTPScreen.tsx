import { StatusBar } from 'expo-status-bar';
import { useEffect, useEffectEvent, useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { call } from '@/api/call';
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

/** The gate before every payment from the wallet. It also takes the code that the wallet sends by e-mail. */
export const OTPScreen = ({ navigation, route }: ScreenProps<'OTPScreen'>) => (
  <PinPad {...route.params} close={() => navigation.goBack()} />
);

export function PinPad(props: Params<'OTPScreen'> & { close: () => void }) {
  const { validatePin, cancelValidate, fromScreen = '', email = '', customerType, close } = props;
  const isEmailCode = fromScreen === 'walletHome' || fromScreen === 'firstBioDataPage';
  const t = useText('wallHomeScreen');
  const app = useText('app');
  const { themeColor } = useEdition();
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
    const reply = await call('wallet.validatePin', { body: { pin } }).catch(() => undefined);
    const code = at(reply, 'responseCode');
    const refusal = text(at(reply, 'responseMessage', 'id'));
    if (code === '0000') {
      updateAttempts(attemptsAfterRightPin);
      validatePin();
      close();
    } else if (refusal) {
      updateAttempts(attempts => attemptsAfterRefusal(attempts, code, new Date()));
      tell('Error', refusal, true);
    } else tell('Error', 'Something went wrong', true);
  };

  const checkEmailCode = async (otp: string) => {
    const reply = await call('wallet.verifyToken', { body: { otp, email: email || ownEmail } }).catch(() => undefined);
    if (reply === undefined) {
      tell('Error', 'Something went wrong');
      return;
    }
    const accepted = at(reply, 'success') === true;
    setBusy(false);
    toast(accepted ? 'Otp verified successfully' : text(at(reply, 'message')), 'long');
    close();
    if (accepted && fromScreen === 'firstBioDataPage') customerType?.();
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
    const reply = await call('wallet.resetPin').catch(() => undefined);
    if (at(reply, 'responseCode') === '0000') tell('Success', 'Reset Pin send to your registerd number');
    else tell('Error', text(at(reply, 'responseMessage', 'id')) || 'Something went wrong');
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
            <Text style={[styles.link, { color: themeColor }]}>{t('forgotPin')}</Text>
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
