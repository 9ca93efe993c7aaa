import { useEffect, useEffectEvent, useState } from 'react';
import { Contacts } from '@/components/organism/chat/Contacts';
import { embedPage, filmId } from '@/components/organism/posts/media';
import { useLoginGate } from '@/components/organism/session/useLoginGate';
import type { ScreenProps } from '@/navigation/go';
import { WebPage } from '@/platform/webPage';

/** An article on another web site. Its news item can be shared into a chat. */
export function NewsWebView({ navigation, route }: ScreenProps<'NewsWebView'>) {
  const { url, news, noShareIcon } = route.params;
  const { requireLogin, loginPrompt } = useLoginGate();
  const [isSharing, setSharing] = useState(false);

  const share = useEffectEvent(() => requireLogin(() => setSharing(true)));
  // The film site doesn't allow its pages inside others, only its films.
  const film = news ? filmId(url) : '';
  const canShare = !!news && !noShareIcon;
  // The share button is in the header, which gets the function here.
  useEffect(() => {
    if (canShare) navigation.setParams({ handleThis: () => share() });
  }, [navigation, canShare]);

  return (
    <>
      <WebPage url={film ? embedPage(film) : url} isEmbedded={film !== ''} />
      <Contacts post={isSharing ? news : undefined} hideModal={() => setSharing(false)} />
      {loginPrompt}
    </>
  );
}
