/*
 * Searches places by name and writes the chosen one to the post's draft, then goes back. Typed
 * text goes straight to the search. The button for the current position takes a longer way: it
 * locates the phone, asks for the name of the nearest place and searches for that name, so both
 * ways fill the same list.
 */
import { useRef, useState } from 'react';
import { call } from '@/api/call';
import { at, isRecord, list, text } from '@/api/read';
import { useSearch } from '@/components/organism/loading/useSearch';
import { mapsKey } from '@/components/organism/mapsKey';
import { PlacePicker } from '@/components/organism/PlacePicker';
import { locateWithReason } from '@/components/organism/prayer/places';
import { useBusy } from '@/components/organism/useBusy';
import { settings } from '@/config/settings';
import { goBack } from '@/navigation/go';
import { toast } from '@/platform/notices';
import { textOf, useText } from '@/translations/useText';
import { changeDraft, type PlacePrediction } from './draft';

/** Places whose names begin with this text. */
async function suggestions(input: string, signal: AbortSignal): Promise<PlacePrediction[]> {
  const query = { input, key: await mapsKey(), sessiontoken: settings.placesSession };
  const reply = await call('social.placesByName', { query, signal }).catch(error => {
    // A search that was aborted ends without a message, as its failure means nothing to the user.
    // The error is thrown on either way, so the caller doesn't take it for an empty result.
    if (!signal.aborted) toast(textOf('app', 'noLine'), 'long');
    throw error;
  });
  return list(at(reply, 'predictions'))
    .filter(isRecord)
    .map(place => ({
      description: text(place.description),
      structured_formatting: {
        main_text: text(at(place, 'structured_formatting', 'main_text')),
        secondary_text: text(at(place, 'structured_formatting', 'secondary_text')),
      },
    }));
}

/** The name of the place nearest to a position. */
async function nearest({ latitude, longitude }: { latitude: number; longitude: number }): Promise<string> {
  const query = { location: `${latitude},${longitude}`, radius: 1000, key: await mapsKey() };
  return text(at(await call('social.currentLocation', { query }), 'results', 0, 'name'));
}

/** Finds the place that the post is tagged with. */
export function TagLocation() {
  const t = useText('kavela');
  const { isBusy, busy } = useBusy();
  const [written, setWritten] = useState('');
  const { found = [], isSearching, seek } = useSearch(suggestions);
  /** While the user types on, the places around the phone don't replace their text. */
  const turn = useRef(0);

  const write = (text: string) => {
    turn.current += 1;
    setWritten(text);
  };
  const lookAround = () =>
    busy(async () => {
      write(t('currentLocation'));
      // Read after write, which has just raised the counter. If turn goes from 0 to 1 here and the
      // user then types a letter, it becomes 2; own is still 1, and the name that arrives later is
      // dropped.
      const own = turn.current;
      try {
        const position = await locateWithReason({ title: t('alertMsg1'), message: t('alertMsg2') });
        const name = position && (await nearest(position));
        // Calls seek without write, so the field keeps saying "current location" in the user's
        // language while the list shows places for the name found. Without a position or a name
        // there is no search.
        if (name && own === turn.current) seek(name);
      } catch {
        toast(textOf('app', 'noLine'), 'long');
      }
    });
  return (
    <PlacePicker
      label={t('search')}
      sought={written}
      onType={text => {
        write(text);
        seek(text);
      }}
      isSearching={isBusy || isSearching}
      here={t('currentLocation')}
      onHere={lookAround}
      places={found}
      nameOf={({ description }) => description}
      onChoose={tagLocation => {
        changeDraft({ tagLocation });
        goBack();
      }}
    />
  );
}
