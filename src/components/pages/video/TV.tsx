/*
 * Shows the channels for the stored country code, in groups, once the gate lets them through. One
 * reply is loaded, groupsOf turns it into groups and leaves out empty ones, and a press on a row
 * hands that channel's addresses to the player page. All rows share one piece of state, the name
 * of the open channel, so opening a description closes the one before.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { call } from '@/api/call';
import { RefreshScroll } from '@/components/Layout/RefreshScroll';
import { Waiting } from '@/components/Layout/Waiting';
import { EmptyNote } from '@/components/organism/EmptyNote';
import { LoadFailure } from '@/components/organism/LoadFailure';
import { useReply } from '@/components/organism/loading/useReply';
import { useEdition } from '@/config/edition';
import { navigate } from '@/navigation/go';
import { useAppSelector } from '@/store/store';
import { useWords } from '@/translations/words';
import { ClipRow } from './ClipRow';
import { Group } from './Group';
import { TelevisionGate } from './TelevisionGate';
import { groupsOf, type TelevisionChannel } from './television';
import { words } from './words';

/** The live channels of a country. */
export const TV = () => (
  <TelevisionGate>
    <Channels />
  </TelevisionGate>
);

function Channels() {
  const w = useWords(words);
  const { variant } = useEdition();
  const { country_code: countryCode, language } = useAppSelector(state => state.prefrences.language);
  // The name of the channel whose description is whole, or an empty string for none. Channels with
  // the same name open and close together, and one without a name stays shortened.
  const [whole, setWhole] = useState('');
  const { data, hasFailed, reload } = useReply(async signal => {
    const query = { countryCode, forApp: variant };
    return groupsOf(await call('social.getTVListByCountryCode', { query, signal }));
  }, language);
  // Failure or waiting takes the whole page only while there is no data. With data, a failure is
  // shown above the channels and they stay in sight.
  if (!data) return hasFailed ? <LoadFailure ground="light" onRetry={reload} /> : <Waiting />;

  // tvURL goes along even when it is empty, because the player page takes its presence as the sign
  // of a channel when it words a refusal.
  const open = ({ url, name, tvURL, webUrl }: TelevisionChannel) =>
    navigate('PlayYouTubeTV', { url, name, tvURL, webUrl });
  return (
    <RefreshScroll onRefresh={reload} contentContainerStyle={styles.content}>
      {hasFailed && (
        <View style={styles.failure}>
          <LoadFailure ground="light" onRetry={reload} />
        </View>
      )}
      {data.length === 0 && <EmptyNote text={w('noChannels')} />}
      {data.map((channels, place) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: groups have nothing else, and are replaced together
        <Group key={place}>
          {channels.map((channel, index) => (
            <ClipRow
              // biome-ignore lint/suspicious/noArrayIndexKey: names can be there twice
              key={index}
              name={channel.name}
              picture={channel.image}
              description={channel.description}
              isWhole={whole === channel.name && whole !== ''}
              onWhole={isWhole => setWhole(isWhole ? channel.name : '')}
              onPress={() => open(channel)}
            />
          ))}
        </Group>
      ))}
    </RefreshScroll>
  );
}

const styles = StyleSheet.create({ content: { flexGrow: 1 }, failure: { minHeight: 160 } });
