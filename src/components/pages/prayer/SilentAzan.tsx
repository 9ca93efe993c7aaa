/*
 * Warns that azans can't ring, but only while `azanFails` is on. Its button opens the phone's
 * settings and calls `tryAgain` once the promise of `openSettings` is fulfilled.
 */
import { StyleSheet, View } from 'react-native';
import { Button } from '@/components/organism/Button';
import { azanFails, tryAgain } from '@/components/organism/prayer/scheduleNotification';
import { Text } from '@/components/organism/Text';
import { color, radius, space, type } from '@/config/theme';
import { openSettings } from '@/platform/permissions';
import { useWords } from '@/translations/words';
import { words } from './words';

/** Says that no azan can ring, whatever the rows below show, and opens the settings that change it. */
export function SilentAzan() {
  const w = useWords(words);
  // `useIsOn` is a hook, though it stands in a condition: it runs on every render. Any further
  // hook belongs above this return, or the order of hooks would change with the state.
  if (!azanFails.useIsOn()) return null;
  return (
    <View style={styles.note}>
      <Text role="alert" style={styles.text}>
        {w('azanFails')}
      </Text>
      <Button title={w('phoneSettings')} look="outlined" onPress={() => void openSettings().then(tryAgain)} />
    </View>
  );
}

const styles = StyleSheet.create({
  note: {
    gap: space.m,
    margin: space.l,
    marginBottom: 0,
    padding: space.l,
    borderRadius: radius.m,
    backgroundColor: color.surface,
  },
  text: { ...type.body, color: color.text },
});
