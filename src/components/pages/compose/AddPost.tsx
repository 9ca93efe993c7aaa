import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { Waiting } from '@/components/Layout/Waiting';
import { Button } from '@/components/organism/Button';
import { LoginRequiredPrompt } from '@/components/organism/session/LoginRequiredPrompt';
import { color, space } from '@/config/theme';
import type { ScreenProps } from '@/navigation/go';
import { reportEvent } from '@/platform/analytics';
import { useAppSelector } from '@/store/store';
import { useText } from '@/translations/useText';
import { beginPost } from './draft';
import { Gallery } from './Gallery';
import { useLibraryAccess } from './useLibraryAccess';

/** The first step of a post: which photos, or which video. */
export function AddPost({ route }: ScreenProps<'AddPost'>) {
  const t = useText('kavela');
  const isLoggedIn = useAppSelector(state => state.auth.isLoggedIn);
  const { answer, isLimited, request, goToSettings } = useLibraryAccess();
  useEffect(() => {
    reportEvent('open_kavela_add_post');
    return beginPost();
  }, []);
  return (
    <View style={styles.page}>
      {!answer && <Waiting />}
      {answer === 'denied' && <Button title={t('requestPermission')} onPress={request} style={styles.ask} />}
      {answer === 'never' && <Button title={t('gotToSetting')} onPress={goToSettings} style={styles.ask} />}
      {answer === 'granted' && <Gallery from={route.params?.from ?? ''} isLimited={isLimited} />}
      {!isLoggedIn && <LoginRequiredPrompt />}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: color.surface },
  ask: { margin: space.l },
});
