import { useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { Button } from '@/components/organism/Button';
import { ModaLoading } from '@/components/organism/ModaLoading';
import { Text } from '@/components/organism/Text';
import { useBusy } from '@/components/organism/useBusy';
import { Keypad } from '@/components/organism/wallet/Keypad';
import { PinBoxes } from '@/components/organism/wallet/pin/PinBoxes';
import { createPin } from '@/components/organism/wallet/pin/pinCalls';
import { usePin } from '@/components/organism/wallet/pin/usePin';
import { color, space, type } from '@/config/theme';
import { type ScreenProps, usePage } from '@/navigation/go';
import { useHiddenPage } from '@/platform/capture';
import { alert } from '@/platform/notices';
import { useText } from '@/translations/useText';
import { MaskToggle } from './MaskToggle';

/** The reason why the two PINs can't be sent; `undefined` if they can. */
function problemOf(pin: string, confirmed: string): string | undefined {
  if (pin.length < 4) return 'Please enter pin';
  if (confirmed.length < 4) return 'Please enter confirm pin';
  return pin === confirmed ? undefined : 'Entered pin and confirm pin are not same';
}

/** Sets a wallet's first PIN, typed twice on the app's own keypad. */
export function CreatePin({ route }: ScreenProps<'CreatePin'>) {
  const page = usePage();
  const t = useText('wallHomeScreen');
  const { isBusy, busy } = useBusy();
  const [isMasked, setMasked] = useState(true);
  /** The row into which the keypad writes. */
  const [row, setRow] = useState<'enterPin' | 'confirmPin'>('enterPin');
  const entries = { enterPin: usePin(() => setRow('confirmPin')), confirmPin: usePin() };
  useHiddenPage();

  const send = async () => {
    const problem = await createPin(entries.confirmPin.pin);
    await alert(problem ? 'Error' : 'Success', problem ?? 'Pin was set successfully', 'Okay');
    if (!problem) route.params.tooglePin();
    page.close();
  };
  const submit = () => {
    const problem = problemOf(entries.enterPin.pin, entries.confirmPin.pin);
    if (problem) alert(problem);
    else void busy(send);
  };

  return (
    <View style={styles.page}>
      <View style={styles.middle}>
        <MaskToggle isMasked={isMasked} onPress={() => setMasked(!isMasked)} />
        {(['enterPin', 'confirmPin'] as const).map(name => (
          <Pressable key={name} role="button" aria-label={t(name)} onPress={() => setRow(name)} style={styles.row}>
            <Text style={styles.label}>{t(name)}</Text>
            <PinBoxes pin={entries[name].pin} mark={isMasked ? '*' : undefined} isResting={name !== row} />
          </Pressable>
        ))}
        <Button title={t('confirmButton')} onPress={submit} style={styles.button} />
      </View>
      <Keypad isLow onDigit={entries[row].onDigit} onDelete={entries[row].onDelete} />
      <ModaLoading isVisible={isBusy} />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: color.surface },
  middle: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: space.m, paddingHorizontal: space.xl },
  row: { alignItems: 'center', gap: space.xs },
  label: { ...type.label, fontWeight: '600', color: color.muted },
  button: { alignSelf: 'stretch' },
});
