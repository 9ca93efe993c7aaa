/*
 * Changes the PIN in three stages on one page with one keypad. Each stage has its own entry from
 * `usePin`, whose callback moves things on: the first has the current PIN checked, the second only
 * advances, and the third compares and sends the change. The current stage picks the entry that
 * the boxes and the keypad work on. While a call runs, `isBusy` makes the keypad ignore presses.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { IconButton } from '@/components/organism/IconButton';
import { ModaLoading } from '@/components/organism/ModaLoading';
import { Text } from '@/components/organism/Text';
import { useBusy } from '@/components/organism/useBusy';
import { Keypad } from '@/components/organism/wallet/Keypad';
import { AttemptsLeft, useFreshAttempts } from '@/components/organism/wallet/pin/AttemptsLeft';
import { PinBoxes } from '@/components/organism/wallet/pin/PinBoxes';
import { PinDoubt } from '@/components/organism/wallet/pin/PinDoubt';
import { changePin, checkPin, resetPin } from '@/components/organism/wallet/pin/pinCalls';
import { usePin } from '@/components/organism/wallet/pin/usePin';
import { words } from '@/components/organism/wallet/pin/words';
import { useEdition } from '@/config/edition';
import { color, space, type } from '@/config/theme';
import { usePage } from '@/navigation/go';
import { useHiddenPage } from '@/platform/capture';
import { alert } from '@/platform/notices';
import { useText } from '@/translations/useText';
import { useWords } from '@/translations/words';
import { ForgotPin } from './ForgotPin';
import { MaskToggle } from './MaskToggle';

/**
 * The names are also the keys of `entries` and of the translated headings, so renaming one means
 * changing all three.
 */
type Stage = 'currentPin' | 'newPin' | 'confirmPin';

/** Changes the PIN: the old one is typed, and the new one twice. */
export function ChangePin() {
  const page = usePage();
  const t = useText('wallHomeScreen');
  const app = useText('app');
  const word = useWords(words);
  const { themeColor } = useEdition();
  const { isBusy, busy } = useBusy();
  const [stage, setStage] = useState<Stage>('currentPin');
  // The toggle appears in the first stage only, but its choice holds for the later ones too.
  const [isMasked, setMasked] = useState(true);
  useFreshAttempts();
  useHiddenPage();

  // `checkPin` gives a text when something is wrong. The entry is then cleared for a new try and
  // the stage stays. `entries` is declared further down, which works because this runs only after
  // the component body has passed that point.
  const verify = async (pin: string) => {
    const problem = await checkPin(pin);
    if (!problem) return setStage('newPin');
    await alert('Error', problem, 'Okay');
    entries.currentPin.clear();
  };

  // Compares the PIN handed to the callback, not the entry's state. A mismatch such as 1234 and
  // 1243 never reaches `changePin`; it takes the shape of a refusal, so both cases show a notice
  // and empty only the confirmation.
  const submit = async (confirmed: string) => {
    const { currentPin, newPin, confirmPin } = entries;
    const changed =
      confirmed === newPin.pin
        ? await changePin(currentPin.pin, confirmed)
        : { is: 'refused' as const, text: 'Confirm PIN did not matched' };
    if (changed.is === 'refused') {
      await alert('Error', changed.text, 'Okay');
      confirmPin.clear();
      return;
    }
    // In the remaining outcome it is in doubt whether the change went through, so a reset is
    // offered. Whatever the user answers, the page closes.
    if (changed.is === 'done') await alert('Success', 'PIN Successfully changed', 'Okay');
    else if (await page.ask({ text: word('inDoubt'), yes: word('sendPin'), no: 'Okay' }, { waits: true })) {
      await forgotPin();
    }
    page.close();
  };

  const forgotPin = async () => {
    const problem = await resetPin();
    await alert(problem ? 'Error' : 'Success', problem ?? 'Reset PIN send to your registerd number', 'Okay');
  };

  // The hooks run on each render whatever the stage, as React requires, and the earlier PINs stay
  // at hand for `submit`.
  const entries = {
    currentPin: usePin(pin => void busy(() => verify(pin))),
    newPin: usePin(() => setStage('confirmPin')),
    confirmPin: usePin(pin => void busy(() => submit(pin))),
  };
  const entry = entries[stage];

  // From the confirmation, the new PIN must be typed again; from the new PIN, the current one too,
  // so it is checked afresh.
  const goBack = () => {
    entries.confirmPin.clear();
    entries.newPin.clear();
    if (stage === 'newPin') entries.currentPin.clear();
    setStage(stage === 'newPin' ? 'currentPin' : 'newPin');
  };

  return (
    <View style={styles.page}>
      <View style={styles.middle}>
        <View style={styles.head}>
          {stage !== 'currentPin' && <IconButton icon="arrow-left" label={app('back')} onPress={goBack} />}
          <Text role="heading" style={[styles.title, { color: themeColor }]}>
            {t(stage)}
          </Text>
        </View>
        {stage === 'currentPin' && (
          <>
            <AttemptsLeft />
            <PinDoubt />
            <MaskToggle isMasked={isMasked} onPress={() => setMasked(!isMasked)} />
          </>
        )}
        <PinBoxes pin={entry.pin} mark={isMasked ? '*' : undefined} />
        {stage === 'currentPin' && <ForgotPin onPress={() => void busy(forgotPin)} />}
      </View>
      <Keypad onDigit={digit => !isBusy && entry.onDigit(digit)} onDelete={() => !isBusy && entry.onDelete()} />
      <ModaLoading isVisible={isBusy} />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: color.surface },
  middle: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: space.l, paddingHorizontal: space.xl },
  head: { flexDirection: 'row', alignItems: 'center' },
  title: { ...type.title, textAlign: 'center' },
});
