/*
 * Opens the making of a post and lets the state of the photo permission decide what is on the
 * page: a waiting sign until there is an answer, a notice with a button after a refusal, or the
 * gallery once access is granted. The login prompt doesn't depend on that answer and is added for
 * a user who isn't logged in.
 */
import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { Waiting } from '@/components/Layout/Waiting';
import { Button } from '@/components/organism/Button';
import { NotAllowed } from '@/components/organism/NotAllowed';
import { LoginRequiredPrompt } from '@/components/organism/session/LoginRequiredPrompt';
import { color } from '@/config/theme';
import type { ScreenProps } from '@/navigation/go';
import { reportEvent } from '@/platform/analytics';
import { useAppSelector } from '@/store/store';
import { useText } from '@/translations/useText';
import { useWords } from '@/translations/words';
import { beginPost } from './draft';
import { Gallery } from './Gallery';
import { useLibraryAccess } from './useLibraryAccess';
import { words } from './words';

/** The first step of a post: choosing photos, or a video. */
export function AddPost({ route }: ScreenProps<'AddPost'>) {
  const t = useText('kavela');
  const w = useWords(words);
  const isLoggedIn = useAppSelector(state => state.auth.isLoggedIn);
  const { answer, isLimited, request, goToSettings } = useLibraryAccess();
  // What `beginPost` returns becomes the cleanup of the effect, which React runs when the page is
  // removed; without the `return` it would be lost. The empty list ties both to the life of the
  // page, not to its renders.
  useEffect(() => {
    reportEvent('open_kavela_add_post');
    return beginPost();
  }, []);
  // After 'denied' the app can still ask again, so the button repeats the request. After 'never'
  // it leads to the settings instead.
  return (
    <View style={styles.page}>
      {!answer && <Waiting />}
      {(answer === 'denied' || answer === 'never') && (
        <NotAllowed icon="image" text={w('notAllowed')}>
          {answer === 'denied' ? (
            <Button title={t('requestPermission')} onPress={request} />
          ) : (
            <Button title={t('gotToSetting')} onPress={goToSettings} />
          )}
        </NotAllowed>
      )}
      {answer === 'granted' && <Gallery from={route.params?.from ?? ''} isLimited={isLimited} />}
      {!isLoggedIn && <LoginRequiredPrompt />}
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: color.surface } });
