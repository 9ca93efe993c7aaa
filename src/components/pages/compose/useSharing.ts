import { useRef } from 'react';
import { isSame } from '@/api/once/same';
import { useArrivedLate } from '@/api/once/useArrivedLate';
import type { Watch } from '@/api/request';
import { type NewPost, type PostMedia, sharePost } from '@/components/organism/posts/sharePost';
import { ownVariant } from '@/config/edition';
import { toast } from '@/platform/notices';
import { wordOf } from '@/translations/words';
import { type Draft, usePostDraft } from './draft';
import { type NewPostParams, prepareMedia } from './postMedia';
import { useSending } from './useSending';
import { words } from './words';

const nameOf = ({ id }: Draft) => `draft ${id}`;

/** The progress of one half of the way: preparing the pictures, or sending the post. */
const half = ({ signal, onProgress }: Required<Watch>, start: 0 | 0.5) => ({
  signal,
  onProgress: (part: number) => onProgress(start + part / 2),
});

/**
 * Shares a post. Its pictures are prepared once, even if it is sent several times. `onArrivedLate` is called if the
 * post arrives after all, just as it stands on the page.
 */
export function useSharing(params: NewPostParams, onArrivedLate: () => void) {
  const sending = useSending();
  const ready = useRef<PostMedia>(undefined);
  const draft = usePostDraft();
  // If the user has changed the post since, the new version is still to be shared in its place.
  useArrivedLate(sharePost, said => {
    const isIt = said.draft === nameOf(draft) && ready.current && isSame(said.post, postOf(draft, ready.current));
    if (isIt) onArrivedLate();
  });
  const postOf = ({ caption, tagPeople, tagLocation, showComments }: Draft, shows: PostMedia): NewPost => ({
    shows,
    caption,
    taggedUser: tagPeople.map(({ _id }) => _id),
    showComments,
    location: tagLocation?.description ?? '',
    appName: ownVariant,
    postType: params.from === 'dua' ? 'dua' : 'normal',
  });

  async function send(draft: Draft, watch: Required<Watch>) {
    if (!ready.current) {
      const prepared = await prepareMedia(params, half(watch, 0));
      if (prepared.is !== 'done') return prepared;
      ready.current = prepared.found;
    }
    return sharePost(nameOf(draft), postOf(draft, ready.current), half(watch, 0.5));
  }
  /** Shares the post, and returns how that ended; `undefined` if the user has cancelled it or left the page. */
  const share = (draft: Draft) =>
    sending.send(async watch => {
      const outcome = await send(draft, watch);
      if (!watch.signal.aborted || outcome.is === 'done') return outcome;
      toast(wordOf(words, 'notShared'), 'long');
      return undefined;
    });
  return { sending, share };
}
