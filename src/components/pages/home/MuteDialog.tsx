import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button } from '@/components/organism/Button';
import { Overlay } from '@/components/organism/Overlay';
import { willSound } from '@/components/organism/prayer/prayerClock';
import { Text } from '@/components/organism/Text';
import { type Turned, useTurned, Wheel } from '@/components/organism/Wheel';
import { color, space, type } from '@/config/theme';
import { twoDigits } from '@/platform/days';
import { useAppSelector } from '@/store/store';
import { useText } from '@/translations/useText';
import type { HomeEngine, HomeState } from './homeEngine';

const wheelOf = (count: number) => Array.from({ length: count }, (_, value) => twoDigits(value));
const hours = wheelOf(24);
const minutes = wheelOf(60);

type Props = { engine: HomeEngine; coming: HomeState['coming']; isVisible: boolean; onClose: () => void };

/** Keeps the azan silent until a time, or ends the silence. */
export function MuteDialog({ engine, coming, isVisible, onClose }: Props) {
  const t = useText('novaren');
  const { prayers, mutePrayer } = useAppSelector(state => state.prefrences);
  /** A tap beside the dialog mustn't lose the picked time, so it is kept outside. */
  const picked = useTurned<Date | undefined>(undefined);

  const close = () => {
    picked.turn(undefined);
    onClose();
  };
  const set = () => {
    engine.muteUntil(picked.newest() ?? new Date());
    close();
  };
  const turnOff = () => {
    engine.unmute();
    close();
  };

  return (
    <Overlay isVisible={isVisible} onDismiss={onClose} label={t('mutePrayer')} style={styles.box}>
      {willSound(coming, prayers, mutePrayer) ? (
        <>
          <Text role="heading" style={styles.title}>
            {t('mutePrayer')}
          </Text>
          <TimeWheel picked={picked} />
          <View style={styles.buttons}>
            <Button title={t('cancel')} look="text" onPress={close} />
            <Button title={t('set')} look="text" onPress={set} />
          </View>
        </>
      ) : (
        <Button title={t('turnOff')} onPress={turnOff} />
      )}
    </Overlay>
  );
}

/** A wheel for a time of today. */
function TimeWheel({ picked }: { picked: Turned<Date | undefined> }) {
  const t = useText('app');
  const [opened] = useState(() => new Date());
  const time = picked.shown ?? opened;
  const pick = ({ hour, minute }: { hour?: number; minute?: number }) => {
    const before = picked.newest() ?? opened;
    const next = new Date();
    next.setHours(hour ?? before.getHours(), minute ?? before.getMinutes(), 0, 0);
    picked.turn(next);
  };
  return (
    <View style={styles.wheels}>
      <Wheel label={t('hour')} options={hours} selected={time.getHours()} onSelect={hour => pick({ hour })} />
      <Text style={styles.colon}>:</Text>
      <Wheel label={t('minute')} options={minutes} selected={time.getMinutes()} onSelect={minute => pick({ minute })} />
    </View>
  );
}

const styles = StyleSheet.create({
  box: { width: '80%', maxWidth: 340, padding: space.l, borderRadius: 16 },
  title: { ...type.heading, color: color.text, textAlign: 'center', marginBottom: space.s },
  wheels: { flexDirection: 'row', alignItems: 'center' },
  colon: { ...type.heading, color: color.text },
  buttons: { flexDirection: 'row', justifyContent: 'flex-end', marginTop: space.s },
});
