import { useSyncExternalStore } from 'react';
import { StyleSheet, View } from 'react-native';
import { timeLeft } from '@/components/organism/prayer/prayerClock';
import { Text } from '@/components/organism/Text';
import { type } from '@/config/theme';
import { useText } from '@/translations/useText';
import type { HomeEngine } from './homeEngine';

type Props = {
  engine: HomeEngine;
  ink: string;
  /** Makes the words smaller than the numbers. */
  smallWords?: boolean;
};

/** The time until the next prayer. As it passes, only this part of the home is drawn anew. */
export function Countdown({ engine, ink, smallWords = false }: Props) {
  const t = useText('novaren');
  const minutes = useSyncExternalStore(engine.subscribe, engine.minutesLeft, engine.minutesLeft);
  const left = timeLeft(minutes * 60);
  const word = smallWords && styles.word;
  return (
    <View role="timer">
      <Text style={[styles.text, { color: ink }]}>
        {left ? (
          <>
            {left.hours}
            <Text style={word}> {t('hours')} </Text>
            {left.minutes}
            <Text style={word}> {t('minutes')}</Text>
          </>
        ) : (
          t('lessThan1')
        )}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  text: { ...type.heading, fontWeight: '700', fontVariant: ['tabular-nums'], textAlign: 'center' },
  word: { ...type.label, fontWeight: '400' },
});
