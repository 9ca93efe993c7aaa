/*
 * Draws the key as a code and saves the same code as a picture. The code is built once from the
 * route's parameters, so the drawn one and the saved one are identical. Saving goes through
 * permission, writing the file, recording in the store that the key was saved, and telling the
 * user, and only then leaves the page.
 */
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { at, text } from '@/api/read';
import { FormPage } from '@/components/Layout/FormPage';
import { Button } from '@/components/organism/Button';
import { codePicture } from '@/components/organism/scan/codePicture';
import { DrawnCode } from '@/components/organism/scan/DrawnCode';
import { Text } from '@/components/organism/Text';
import { useBusy } from '@/components/organism/useBusy';
import { color, radius, space, type } from '@/config/theme';
import { type ScreenProps, usePage } from '@/navigation/go';
import { reportEvent } from '@/platform/analytics';
import { useHiddenPage } from '@/platform/capture';
import { alert } from '@/platform/notices';
import { askPermission } from '@/platform/permissions';
import { savePicture } from '@/platform/saveFile';
import { keySaved } from '@/store/sentrova';
import { store } from '@/store/store';
import { useWords } from '@/translations/words';
import { words } from './words';

const reason = { title: 'Storage Permission', message: 'App needs access to memory to download media file' };

/** The key as a code for another phone to scan, and as a picture to save. */
export function PrivateKeyQRCode({ route }: ScreenProps<'PrivateKeyQRCode'>) {
  const page = usePage();
  const w = useWords(words);
  const { isBusy, busy } = useBusy();
  // bufferKey gets a default because JSON.stringify leaves out undefined fields, and the code
  // would then lack privateKey.
  const { key, bufferKey = '', from } = route.params;
  // The code stays as it is while the page is open.
  const [code] = useState(() => JSON.stringify({ key, privateKey: bufferKey }));
  useHiddenPage();
  // The empty list reports the event once per mount, and void keeps the effect from returning a
  // value that React would take for a cleanup.
  useEffect(() => void reportEvent('open_myqr'), []);

  const save = async () => {
    if ((await askPermission('storage', reason)) !== 'granted') return alert('', w('notSaved'));
    // Both outcomes become a boolean, so a failed write ends in the same message as a refused
    // permission.
    const isSaved = await savePicture(codePicture(code), 'key.png').then(
      () => true,
      () => false,
    );
    if (!isSaved) return alert('', w('notSaved'));
    // Must come after the check above, or a key whose picture was never written would count as
    // saved.
    store.dispatch(keySaved(text(at(key, 'address'))));
    await alert('Downloaded Succesfully', '', 'Okay');
    // From 'mainScreen' or 'TestKit' the user returns to where they were. Any other origin goes on
    // to StartSentroService.
    if (from === 'mainScreen' || from === 'TestKit') page.close();
    else page.replace('StartSentroService');
  };
  return (
    <FormPage style={styles.page}>
      <Text style={styles.text}>Private Key encoded in QR code.</Text>
      <View style={styles.card}>
        <DrawnCode text={code} label={w('keyCode')} />
      </View>
      <Button title="Download" icon="download" busy={isBusy} onPress={() => void busy(save)} style={styles.button} />
    </FormPage>
  );
}

const styles = StyleSheet.create({
  page: { alignItems: 'center', gap: space.xl },
  text: { ...type.body, fontWeight: '700', color: color.text, textAlign: 'center' },
  card: {
    padding: space.m,
    borderRadius: radius.l,
    backgroundColor: color.white,
    boxShadow: '0 2px 12px rgba(0, 0, 0, 0.12)',
  },
  button: { minWidth: 200 },
});
