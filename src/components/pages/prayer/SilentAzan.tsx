import { StyleSheet, View } from 'react-native';
import { Button } from '@/components/organism/Button';
import { azanFails, tryAgain } from '@/components/organism/prayer/scheduleNotification';
import { Text } from '@/components/organism/Text';
import { color, radius, space, type } from '@/config/theme';
import { openSettings } from '@/platform/permissions';
import { useWords } from '@/translations/words';
import { words } from './words';

/** Says that no azan rings, whatever the rows below promise, and leads to where that can be changed. */
export function SilentAzan() {
  const w = useWords(words);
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
