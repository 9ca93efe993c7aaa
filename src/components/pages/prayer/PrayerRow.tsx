/*
 * Draws a prayer with the icon of its alarm, its name and, if there is one, its time, and opens
 * the choice of its tone when pressed. The alarm's state comes from the store and not from the
 * parent, so the row follows a change made on another page.
 */
import { Pressable, StyleSheet, View } from 'react-native';
import { Icon } from '@/components/organism/Icon';
import type { Prayer } from '@/components/organism/prayer/prayers';
import { toneLabel } from '@/components/organism/prayer/tones';
import { Text } from '@/components/organism/Text';
import { color, space, type } from '@/config/theme';
import { openPage } from '@/navigation/go';
import { useAppSelector } from '@/store/store';
import { useText } from '@/translations/useText';
import { ToneIcon } from './ToneIcon';

/** A prayer with the state of its alarm; it leads to the choice of its tone. */
export function PrayerRow({ prayer: { name, api }, time = '' }: { prayer: Prayer; time?: string }) {
  const t = useText('app');
  // The store knows a prayer by two keys: the list of alarms holds its `api`, the tones are kept
  // under its `name`. Subuh, for example, is `Fajr` in the list.
  const isOn = useAppSelector(state => state.prefrences.prayers.includes(api));
  const tone = useAppSelector(state => state.prefrences.customChannel[name]);
  // The tone stays in the store while the alarm is off, so the label has to look at `isOn` first;
  // otherwise a screen reader would name a tone that won't ring.
  return (
    <Pressable
      role="button"
      onPress={() => openPage('ChannelAudio', { channel: name })}
      style={({ pressed }) => [styles.row, pressed && styles.pressed]}
    >
      <View role="img" aria-label={isOn ? toneLabel(tone) : t('alarmOff')}>
        <ToneIcon tone={tone} isOn={isOn} />
      </View>
      <Text style={styles.name}>{name}</Text>
      {time !== '' && <Text style={styles.time}>{time}</Text>}
      <Icon name="chevron-right" size={22} color={color.faint} />
    </Pressable>
  );
}

const styles = StyleSheet.create({
  row: {
    minHeight: 52,
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.m,
    paddingHorizontal: space.l,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderColor: color.line,
  },
  pressed: { backgroundColor: color.ground },
  name: { ...type.body, flex: 1, color: color.text },
  time: { ...type.heading, color: color.text, fontVariant: ['tabular-nums'] },
});
