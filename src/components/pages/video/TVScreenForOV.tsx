/*
 * Shows groups of videos that are loaded page by page, once the gate lets them through. The
 * service finds a following page by a token, while the list counts pages, so ask keeps the token
 * from each reply under the number of the next page. read turns a reply into groups, and isLast
 * ends the list when a reply has no groups or no further token. The rows share one chosen video,
 * which decides whose descriptions are whole.
 */
import { useRef, useState } from 'react';
import { call } from '@/api/call';
import { at, list, text } from '@/api/read';
import { EmptyNote } from '@/components/organism/EmptyNote';
import { PagedList } from '@/components/organism/loading/PagedList';
import { usePagedList } from '@/components/organism/loading/usePagedList';
import { useEdition } from '@/config/edition';
import { navigate } from '@/navigation/go';
import { useAppSelector } from '@/store/store';
import { useWords } from '@/translations/words';
import { ClipRow } from './ClipRow';
import { Group } from './Group';
import { TelevisionGate } from './TelevisionGate';
import { groupsOf, type TelevisionChannel } from './television';
import { words } from './words';

/** The edition's own lectures and films. */
export const TVScreenForOV = () => (
  <TelevisionGate>
    <Films />
  </TelevisionGate>
);

const SIZE = 5;

function Films() {
  const w = useWords(words);
  const { variant } = useEdition();
  const { country_code: countryCode, language } = useAppSelector(state => state.prefrences.language);
  const [whole, setWhole] = useState<Pick<TelevisionChannel, 'name' | 'videoId'>>();
  /** The token for each page of the list, as the page before has told it. */
  const tokens = useRef(new Map<number, string>());

  const films = usePagedList<TelevisionChannel[]>(
    {
      ask: async (page, _held, signal) => {
        // Page 1 goes without a token even if the map holds some. A missing or empty token is left
        // out of the query, since spreading a falsy value adds nothing.
        const pageToken = page > 1 && tokens.current.get(page);
        const reply = await call('social.getTVListByCountryCode', {
          query: { countryCode, forApp: variant, pageLimit: SIZE, ...(pageToken && { pageToken }) },
          token: '',
          versions: ['3.0.0', '1.1.6'],
          signal,
        });
        // Stored before the reply is returned, so that it is there when the next page is asked
        // for: a token 'abc' from page 1 is kept under 2 and sent with the request for page 2.
        tokens.current.set(page + 1, text(at(reply, 'nextPageToken')));
        return reply;
      },
      read: reply => (at(reply, 'success') === true ? groupsOf(reply) : undefined),
      // Groups without videos don't end the list.
      isLast: (_, reply) => list(at(reply, 'tv')).length === 0 || !text(at(reply, 'nextPageToken')),
      // A group has no id of its own, so its videos in their order make up the key.
      key: group => JSON.stringify(group.map(({ videoId, name }) => [videoId, name])),
      size: SIZE,
    },
    language,
  );

  const row = (videos: TelevisionChannel[]) => (
    <Group>
      {videos.map(({ name, videoId, image, description }) => {
        // Sharing the name or the id is enough to be whole, but only the row that matches in both
        // can shorten it. If 'A' with id '1' is chosen, a row 'A' with id '2' is whole too, but
        // has no link.
        const isSameName = name === whole?.name;
        const isSameVideo = videoId === whole?.videoId;
        return (
          <ClipRow
            key={videoId}
            name={name}
            picture={image}
            description={description}
            isWhole={isSameName || isSameVideo}
            canShorten={isSameName && isSameVideo}
            onWhole={isWhole => setWhole(isWhole ? { name, videoId } : undefined)}
            onPress={() => navigate('PlayYouTubeTV', { name, id: videoId })}
          />
        );
      })}
    </Group>
  );
  return (
    <PagedList
      list={films}
      row={row}
      extraData={whole}
      onEndReachedThreshold={0.8}
      empty={<EmptyNote text={w('noVideos')} />}
    />
  );
}
