/*
 * Takes the target of a message's link to the place that shows it. A photo's address goes into
 * state and fills the viewer until that closes, a file goes to `openAttachment`, and the other
 * kinds become navigation. The page must draw `viewer`, or photos and the loading notice stay
 * invisible.
 */
import { useState } from 'react';
import { ModaLoading } from '@/components/organism/ModaLoading';
import { PhotoViewer } from '@/components/organism/PhotoViewer';
import { useBusy } from '@/components/organism/useBusy';
import { navigate } from '@/navigation/go';
import type { MessageTarget } from './message';
import { openAttachment } from './openAttachment';
import { savePhoto } from './savePhoto';

/** Opens what messages link to. The page draws `viewer` over itself. */
export function useOpen(rid: string) {
  const [photo, setPhoto] = useState<string>();
  const [isFetching, setFetching] = useState(false);
  const { busyWith, busy } = useBusy();

  const open = (target: MessageTarget) => {
    if (target.to === 'photo') setPhoto(target.address);
    if (target.to === 'film') navigate('PlayVideoScreen', { uri: target.address });
    // The key is the same for every file, whichever message it belongs to. `openAttachment`
    // receives the switch for the loading notice.
    if (target.to === 'file') void busy(() => openAttachment(target, setFetching), 'file');
    if (target.to === 'page') navigate('WebViewScreen', { url: target.address, title: '' });
    if (target.to === 'thread') navigate('DetailedReplyMessage', { title: 'Reply Message', tmid: target.id, rid });
    if (target.to === 'product') {
      navigate('PoductScreen', { item: target.id, productsFrom: target.productsFrom });
    }
    if (target.to === 'post') {
      navigate(target.isNews ? 'SingleNewsFeed' : 'UserPostsScreen', { postId: target.postId, fromChat: true });
    }
  };

  // While a save runs, `busyWith` contains `photo` and the viewer gets no `onSave`, so a second
  // save can't be started from it.
  const viewer = (
    <>
      {photo && (
        <PhotoViewer
          photos={[{ url: photo }]}
          onClose={() => setPhoto(undefined)}
          onSave={busyWith.includes('photo') ? undefined : shown => void busy(() => savePhoto(shown), 'photo')}
        />
      )}
      <ModaLoading isVisible={isFetching} desc="Downloading file..." />
    </>
  );
  return { open, viewer };
}
