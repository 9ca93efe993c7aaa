/*
 * Switches the search for other phones on and off. The store holds the state: the switch draws
 * state.sentrova.scanning, and a press runs turn, which calls the tracing service and doesn't set
 * the switch itself. Turning on needs a user who takes part, a radio and permission, in that
 * order. Below the switch, Limits adds what this phone can't do.
 */
import { StyleSheet, Switch, View } from 'react-native';
import { Text } from '@/components/organism/Text';
import { useBusy } from '@/components/organism/useBusy';
import { useEdition } from '@/config/edition';
import { color, radius, space, type } from '@/config/theme';
import { alert } from '@/platform/notices';
import { store, useAppSelector } from '@/store/store';
import { hasRadio, switchOff, switchOn } from '@/tracing/service';
import { useText } from '@/translations/useText';
import { Limits } from './Limits';
import { mayLookForOthers } from './permissions';

/**
 * Each is called only after a change made with this switch, not when scanning starts or stops
 * elsewhere.
 */
type Props = { onStart?: () => void; onStop?: () => void };

/** Without this, browsers draw the knob in a colour of their own. */
const browserOnly = { activeThumbColor: color.white };

/**
 * Shows whether the phone looks for others. A press asks for the other state, and the switch moves when that is
 * reached.
 */
export function ScanningSwitch({ onStart, onStop }: Props) {
  const t = useText('sentrovaAbout');
  const { themeColor } = useEdition();
  const { busy } = useBusy();
  const isOn = useAppSelector(state => state.sentrova.scanning);

  const turn = async () => {
    // Reads the store at the press, as the values of the last render may be out of date. The
    // direction comes from scanning, not from the value the switch passes.
    const { sentrovaUser, scanning } = store.getState().sentrova;
    if (!sentrovaUser) return alert('Sentrova Alert', t('activateSentrova'), [{ text: 'OK' }]);
    if (scanning) {
      switchOff();
      onStop?.();
    } else if (hasRadio && (await mayLookForOthers())) {
      // onStart waits for this, so it doesn't run if switching on fails. Without permission
      // nothing happens and the switch stays off.
      await switchOn();
      onStart?.();
    }
  };
  // Serves as visible text and as the switch's name for screen readers, so the two can't drift
  // apart.
  const label = `Bluetooth ${t('scanning').trim()}`;
  return (
    <View style={styles.card}>
      <View style={styles.row}>
        <Text style={styles.text}>
          {label} <Text style={[styles.state, isOn && styles.on]}>{isOn ? 'On' : 'Off'}</Text>
        </Text>
        <Text style={styles.small}>off</Text>
        <Switch
          value={isOn}
          onValueChange={() => void busy(turn)}
          disabled={!hasRadio}
          aria-label={label}
          trackColor={{ true: themeColor, false: color.faint }}
          thumbColor={color.white}
          {...browserOnly}
        />
        <Text style={styles.small}>on</Text>
      </View>
      <Limits />
    </View>
  );
}

const styles = StyleSheet.create({
  card: { gap: space.s, padding: space.l, borderRadius: radius.m, backgroundColor: color.surface },
  row: { flexDirection: 'row', alignItems: 'center', gap: space.s },
  text: { ...type.body, flex: 1, fontWeight: '600', color: color.text },
  state: { fontWeight: '700', color: color.danger },
  on: { color: color.success },
  small: { ...type.label, color: color.muted },
});
