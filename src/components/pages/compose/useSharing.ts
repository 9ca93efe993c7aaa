import { useRef } from 'react';
import { useArrivedLate } from '@/api/once/useArrivedLate';
import type { Watch } from '@/api/request';
import { type PostMedia, sharePost } from '@/components/organism/posts/sharePost';
import { ownVariant } from '@/config/edition';
import { toast } from '@/platform/notices';
import { wordOf } from '@/translations/words';
import { type Draft, usePostDraft } from './draft';
import { type NewPostParams, prepareMedia } from './postMedia';
import { useSending } from './useSending';
import { words } from './words';

const subjectOf = (id: number) => `draft ${id}`;

/** Half of the way: getting the pictures ready, or sending the post. */
const half = ({ signal, onProgress }: Required<Watch>, start: 0 | 0.5) => ({
  signal,
  onProgress: (part: number) => onProgress(start + part / 2),
});

/**
 * Shares a post. Its pictures are made ready once, however often it is sent. `onArrivedLate`: it is there as it stands on
 * the page, after all.
 */
export function useSharing(params: NewPostParams, onArrivedLate: () => void) {
  const sending = useSending();
  const ready = useRef<PostMedia>(undefined);
  const { id, caption } = usePostDraft();
  // What was written since is still to be shared, in its place.
  useArrivedLate(sharePost, said => {
    if (said.subject === subjectOf(id) && said.post.caption === caption) onArrivedLate();
  });

  async function send({ id, caption, tagPeople, tagLocation, showComments }: Draft, watch: Required<Watch>) {
    if (!ready.current) {
      const prepared = await prepareMedia(params, half(watch, 0));
      if (prepared.is !== 'done') return prepared;
      ready.current = prepared.found;
    }
    const post = {
      shows: ready.current,
      caption,
      taggedUser: tagPeople.map(({ _id }) => _id),
      showComments,
      location: tagLocation?.description ?? '',
      appName: ownVariant,
      postType: params.from === 'dua' ? 'dua' : 'normal',
    } as const;
    return sharePost(subjectOf(id), post, half(watch, 0.5));
  }
  /** How it ended; nothing when the user cancelled it, or left the page. */
  const share = (draft: Draft) =>
    sending.send(async watch => {
      const outcome = await send(draft, watch);
      if (!watch.signal.aborted || outcome.is === 'done') return outcome;
      toast(wordOf(words, 'notShared'), 'long');
      return undefined;
    });
  return { sending, share };
}
