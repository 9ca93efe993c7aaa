import { type ReactNode, useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button } from '@/components/organism/Button';
import { color } from '@/config/theme';
import { alert } from '@/platform/notices';
import { isIOS } from '@/platform/os';
import { ask, openSettings } from '@/platform/permissions';

/** Shows its content once the camera may be used, and until then the way to allow it. */
export function CameraGate({ children }: { children: ReactNode }) {
  const [answer, setAnswer] = useState<Awaited<ReturnType<typeof ask>>>();

  const request = async () => {
    try {
      setAnswer(await ask('camera'));
    } catch (error) {
      alert('Error', error instanceof Error ? error.message : String(error));
    }
  };
  // Asked once, when the page opens; after that only the button asks.
  // biome-ignore lint/correctness/useExhaustiveDependencies: see above
  useEffect(() => void request(), []);

  if (answer === 'granted') return children;
  // An iPhone asks only once.
  const settled = answer === 'never' || (isIOS && answer === 'denied');
  return (
    <View style={styles.panel}>
      {settled ? (
        <Button title="Go To Settings" onPress={() => void openSettings()} />
      ) : (
        answer === 'denied' && <Button title="Request Permission" onPress={() => void request()} />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  panel: { flex: 1, alignItems: 'center', justifyContent: 'center', backgroundColor: color.surface },
});
