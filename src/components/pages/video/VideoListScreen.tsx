/*
 * Lists the edition's videos by page number, each in a group of its own. The records stay as they
 * were received, because playVideo takes the whole item; only the row turns the fields it shows
 * into text. The open description is shared by all rows, so there is one at a time unless texts
 * are equal.
 */
import { useState } from 'react';
import { call } from '@/api/call';
import { at, isRecord, text } from '@/api/read';
import { CurvedSheet } from '@/components/Layout/CurvedSheet';
import { EmptyNote } from '@/components/organism/EmptyNote';
import { PagedList } from '@/components/organism/loading/PagedList';
import { usePagedList } from '@/components/organism/loading/usePagedList';
import { playVideo } from '@/components/organism/news';
import { useEdition } from '@/config/edition';
import { useWords } from '@/translations/words';
import { ClipRow } from './ClipRow';
import { Group } from './Group';
import { words } from './words';

const SIZE = 6;

/** The edition's videos. */
export function VideoListScreen() {
  const w = useWords(words);
  const { variant } = useEdition();
  // The text of the open description serves as its id, so videos with equal descriptions open
  // together. An empty string means that none is open.
  const [whole, setWhole] = useState('');
  const list = usePagedList<Record<string, unknown>>({
    ask: (page, _held, signal) =>
      call('social.videosList', { body: { page, pageLimit: SIZE, appName: variant }, signal }),
    read: reply => {
      const videos = at(reply, 'videos');
      // Entries that aren't records are dropped, so that row and key can read fields from what
      // remains. A reply without success or without an array gives undefined, not an empty page.
      return at(reply, 'success') === true && Array.isArray(videos) ? videos.filter(isRecord) : undefined;
    },
    key: ({ video_url, thumbnail_url, description }) => JSON.stringify([video_url, thumbnail_url, description]),
    size: SIZE,
  });
  const row = (item: Record<string, unknown>) => {
    const description = text(item.description);
    return (
      <Group>
        <ClipRow
          picture={text(item.thumbnail_url)}
          description={description}
          isWhole={description !== '' && description === whole}
          onWhole={isWhole => setWhole(isWhole ? description : '')}
          onPress={() => playVideo({ item })}
        />
      </Group>
    );
  };
  return (
    <CurvedSheet>
      <PagedList
        list={list}
        row={row}
        extraData={whole}
        onEndReachedThreshold={0.1}
        empty={<EmptyNote text={w('noVideos')} />}
      />
    </CurvedSheet>
  );
}
