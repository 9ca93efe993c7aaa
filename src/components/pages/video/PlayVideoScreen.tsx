/*
 * Plays the video at the route's uri and lets it be downloaded, as two processes that don't touch
 * each other. The player's callbacks move the state from loading to there or failed, while save
 * can be started in each of these states. A failed player is taken off the page, and the retry
 * sets the state back to loading, which mounts a new player that loads the same uri again.
 */
import { useState } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { IconButton } from '@/components/organism/IconButton';
import { mayStore, stampedName } from '@/components/organism/savingFiles';
import { useDownload } from '@/components/organism/useDownload';
import { color } from '@/config/theme';
import { type ScreenProps, usePage } from '@/navigation/go';
import { useIsTurned } from '@/platform/isTurned';
import { alert } from '@/platform/notices';
import { saveFile } from '@/platform/saveFile';
import { BesideBars } from '@/platform/systemBars';
import { Video } from '@/platform/video';
import { PageFailed } from '@/platform/webPage/PageState';
import { useText } from '@/translations/useText';
import { useWords } from '@/translations/words';
import { words } from './words';

/** Plays a video over the whole page, again and again. It can be saved on the phone. */
export function PlayVideoScreen({ route }: ScreenProps<'PlayVideoScreen'>) {
  const { uri } = route.params;
  const page = usePage();
  const t = useText('app');
  const w = useWords(words);
  const isTurned = useIsTurned();
  const [state, setState] = useState<'loading' | 'there' | 'failed'>('loading');
  const { run, dialog } = useDownload();

  // Calls itself again after a failure if the user agrees, so each attempt asks mayStore anew and
  // makes a new name.
  const save = async () => {
    // Comes before the download, so that a refusal ends the attempt with nothing begun.
    if (!(await mayStore())) return;
    const name = stampedName('QX', 'mp4');
    const ended = await run(watch => saveFile({ url: uri, method: 'POST', name, ...watch }));
    if (ended === 'done') alert('Success', 'Video saved locally!');
    // An outcome that is neither 'done' nor 'failed' ends here without a message. The question
    // below is for failures alone.
    if (ended !== 'failed') return;
    const question = { title: 'Failed', text: w('notSaved'), yes: t('tryAgain'), no: t('cancel') };
    if (await page.ask(question, { waits: true })) await save();
  };

  return (
    <View style={styles.page}>
      <BesideBars>
        {state === 'failed' ? (
          <View style={styles.film}>
            <PageFailed isDark isRefused refusal={w('noFilm')} onRetry={() => setState('loading')} />
          </View>
        ) : (
          <Video
            source={uri}
            isPlaying
            repeats
            hasControls
            onLoad={() => setState('there')}
            onError={() => setState('failed')}
            style={styles.film}
          />
        )}
        {state === 'loading' && <ActivityIndicator size="large" color={color.white} style={styles.waiting} />}
        <View style={isTurned ? styles.corner : styles.strip}>
          <IconButton icon="download" label={t('download')} color={color.white} onPress={() => void save()} />
        </View>
        {dialog}
      </BesideBars>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: 'black' },
  film: { flex: 1 },
  waiting: { ...StyleSheet.absoluteFill, pointerEvents: 'none' },
  strip: { alignItems: 'flex-end', paddingHorizontal: 8, paddingBottom: 8 },
  /** In the upper corner: the video's own buttons are at the bottom. */
  corner: { position: 'absolute', top: 8, right: 8, borderRadius: 22, backgroundColor: color.shade },
});
