import { useRef } from 'react';
import type { Watch } from '@/api/request';
import { sharePost } from '@/components/organism/posts/sharePost';
import { ownVariant } from '@/config/edition';
import type { Draft } from './draft';
import { type NamedMedia, type NewPostParams, prepareMedia } from './postMedia';
import { useSending } from './useSending';

/** Half of the way: getting the pictures ready, or sending the post. */
const half = ({ signal, onProgress }: Required<Watch>, start: 0 | 0.5) => ({
  signal,
  onProgress: (part: number) => onProgress(start + part / 2),
});

/** Shares a post. Its pictures are made ready once, however often it is sent. */
export function useSharing(params: NewPostParams) {
  const sending = useSending();
  const ready = useRef<NamedMedia>(undefined);

  /** How it ended; nothing when the user cancelled it in time. */
  const share = ({ id, caption, tagPeople, tagLocation, showComments }: Draft) =>
    sending.send(async watch => {
      if (!ready.current) {
        const prepared = await prepareMedia(params, half(watch, 0));
        if (prepared.is !== 'done') return watch.signal.aborted ? undefined : prepared;
        ready.current = prepared.found;
      }
      const media = ready.current;
      const outcome = await sharePost(
        `draft ${id}`,
        time => ({
          ...media(time),
          caption,
          taggedUser: tagPeople.map(({ _id }) => _id),
          showComments,
          location: tagLocation?.description ?? '',
          appName: ownVariant,
          postType: params.from === 'dua' ? 'dua' : 'normal',
        }),
        half(watch, 0.5),
      );
      return watch.signal.aborted && outcome.is !== 'done' ? undefined : outcome;
    });
  return { sending, share };
}
