import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { chooseLanguage } from './appLanguage';
import { Button } from './components/organism/Button';
import { Text } from './components/organism/Text';
import { color, space, type } from './config/theme';
import { hideSplash } from './platform/splash';
import { unreadable } from './platform/storage';
import { useWords, type Words } from './translations/words';

const words = {
  title: { en: 'Your data can’t be opened yet', id: 'Data Anda belum dapat dibuka' },
  help: {
    en: 'Please wait a moment. If this page stays, restart your phone.',
    id: 'Mohon tunggu sebentar. Jika halaman ini tidak hilang, mulai ulang ponsel Anda.',
  },
  last: {
    en: 'If that doesn’t help either, you can sign in again. Drafts and settings on this phone are then deleted.',
    id: 'Jika itu juga tidak membantu, Anda dapat masuk kembali. Draf dan pengaturan di ponsel ini lalu dihapus.',
  },
  signIn: { en: 'Delete and sign in again', id: 'Hapus dan masuk kembali' },
} satisfies Words;

/** Shown in place of the app while the phone's storage can't be read for long; it disappears once that works. */
export function UnreadableNote() {
  const w = useWords(words);
  const [isShown, setShown] = useState(false);
  useEffect(
    () =>
      unreadable.listen(() => {
        chooseLanguage();
        setShown(true);
        void hideSplash();
      }),
    [],
  );
  if (!isShown) return null;
  return (
    <View style={styles.page}>
      <Text role="heading" style={styles.title}>
        {w('title')}
      </Text>
      <Text style={styles.text}>{w('help')}</Text>
      <Text style={styles.text}>{w('last')}</Text>
      <Button title={w('signIn')} look="text" onPress={unreadable.giveUp} />
    </View>
  );
}

const styles = StyleSheet.create({
  page: {
    flex: 1,
    backgroundColor: color.white,
    alignItems: 'center',
    justifyContent: 'center',
    gap: space.l,
    padding: space.xl,
  },
  title: { ...type.heading, color: color.text, textAlign: 'center' },
  text: { ...type.body, color: color.text, textAlign: 'center' },
});
