import { useEffect, useState } from 'react';
import { ScrollView } from 'react-native';
import { type Prayer, prayers } from '@/components/organism/prayer/prayers';
import { tones } from '@/components/organism/prayer/tones';
import { space } from '@/config/theme';
import type { ScreenProps } from '@/navigation/go';
import { useAppSelector } from '@/store/store';
import { chooseTone, replaceLostTone, silence } from './chooseTone';
import { ToneRow } from './ToneRow';
import { usePreview } from './usePreview';

/** Chooses the tone of a prayer's alarm, or switches it off. */
export function ChannelAudio({ route }: ScreenProps<'ChannelAudio'>) {
  const prayer = prayers.find(({ name }) => name === route.params.channel);
  return prayer ? <ToneList prayer={prayer} /> : null;
}

function ToneList({ prayer }: { prayer: Prayer }) {
  const isOn = useAppSelector(state => state.prefrences.prayers.includes(prayer.api));
  const chosen = useAppSelector(state => state.prefrences.customChannel[prayer.name]);
  const [fetching, setFetching] = useState('');
  const preview = usePreview();

  useEffect(() => void replaceLostTone(prayer).catch(() => undefined), [prayer]);

  const choose = async (key: string) => {
    setFetching(key);
    await chooseTone(prayer, key);
    // Another tone may be loading by now.
    setFetching(current => (current === key ? '' : current));
  };
  const turnOff = () => {
    setFetching('');
    silence(prayer);
  };
  return (
    <ScrollView contentContainerStyle={{ paddingBottom: space.xl }}>
      <ToneRow label="Disable Notificaiton" isChosen={!isOn} onPress={turnOff} />
      {tones.map(({ key, label, icon }) => (
        <ToneRow
          key={key}
          tone={key}
          label={label.trim()}
          isChosen={isOn && key === chosen}
          isFetching={key === fetching}
          onPress={() => void choose(key)}
          preview={icon === 'volume-up' ? preview : undefined}
        />
      ))}
    </ScrollView>
  );
}
