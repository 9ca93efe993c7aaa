import { useEffect, useState } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { text } from '@/api/read';
import { FormPage } from '@/components/Layout/FormPage';
import { DrawnCode } from '@/components/organism/scan/DrawnCode';
import { Text } from '@/components/organism/Text';
import { color, radius, space, type } from '@/config/theme';
import { reportEvent } from '@/platform/analytics';
import { store, useAppSelector } from '@/store/store';

/** The contents of the user's own code, for others to scan. */
function ownCode() {
  const { userData, sentrova } = store.getState();
  const { username, name } = userData.user;
  return JSON.stringify({
    ovraId: text(userData.ovraId),
    username,
    blueToothId: sentrova.uuidv4 || 'Sentrova',
    name: name || undefined,
    type: 'user',
  });
}

export function MyQRCode() {
  useEffect(() => void reportEvent('open_myqr'), []);
  // The user's name comes a moment after the sign-in, and without it the code would be useless.
  const isKnown = useAppSelector(state => Boolean(state.userData.user.username));
  return (
    <FormPage style={styles.page}>
      <Text style={styles.caption}>'Have friends scan to transfer money or initiate chat'</Text>
      <View style={styles.card}>{isKnown ? <OwnCode /> : <ActivityIndicator />}</View>
    </FormPage>
  );
}

/** The code doesn't change while the page is open, so that it can't change just as somebody scans it. */
function OwnCode() {
  const [code] = useState(ownCode);
  return <DrawnCode text={code} label="My QR Code" />;
}

const styles = StyleSheet.create({
  page: { alignItems: 'center', gap: space.xl },
  caption: { ...type.body, width: 200, fontWeight: '700', color: color.text, textAlign: 'center' },
  card: {
    minWidth: 200,
    minHeight: 200,
    justifyContent: 'center',
    padding: space.m,
    borderRadius: radius.l,
    backgroundColor: color.white,
    boxShadow: '0 2px 12px rgba(0, 0, 0, 0.12)',
  },
});
