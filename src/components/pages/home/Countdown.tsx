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
  /** The figures stand out from the words. */
  smallWords?: boolean;
};

/** The time that is left, the only part of the home that is drawn anew as it passes. */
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
