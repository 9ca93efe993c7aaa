/*
 * Holds two steps of reporting a test with a kit: scanning the kit's code, then showing how to
 * take the sample. A code from the camera or from a picture goes through the same function, which
 * opens the second step with the report so far plus the code. Both steps hand their report to
 * TestStep, which frames them.
 */
import { useIsFocused } from '@react-navigation/native';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button } from '@/components/organism/Button';
import { CameraGate, NoCamera } from '@/components/organism/CameraGate';
import { pickCode } from '@/components/organism/scan/pickCode';
import { words as scanWords } from '@/components/organism/scan/words';
import { Text } from '@/components/organism/Text';
import { settings } from '@/config/settings';
import { color, radius, space, type } from '@/config/theme';
import { openPage, type ScreenProps } from '@/navigation/go';
import { type Camera, CodeScanner } from '@/platform/camera';
import { alert } from '@/platform/notices';
import { Video } from '@/platform/video';
import { useText } from '@/translations/useText';
import { useWords } from '@/translations/words';
import { TestStep } from './TestStep';

/** The step that scans the kit's code. */
export function ScanBarStep1({ route }: ScreenProps<'ScanBarStep1'>) {
  const t = useText('testResult');
  const w = useWords(scanWords);
  const isFocused = useIsFocused();
  // Goes up with each press of "scan again", so the scanner gets a value it hasn't had before. It
  // lives outside the scanner and therefore survives when that is removed.
  const [round, setRound] = useState(0);
  const [camera, setCamera] = useState<Camera>();

  // An empty code is ignored and the page stays. Otherwise the code joins the earlier entries of
  // the report, which must be passed on because the next page reads them from its own parameters.
  const read = (qrData: string) => {
    if (qrData) openPage('ScanBarStep2', { ...route.params, qrData });
  };
  const choosePicture = async () => {
    // Three outcomes: a picture with a code goes on like a scan, one without a code brings a
    // message, and no result at all ends quietly.
    const picked = await pickCode();
    if (picked?.text) read(picked.text);
    else if (picked) alert(w('noCode'));
  };
  return (
    <TestStep name="ScanBarStep1" report={route.params ?? {}} fills buttons={null}>
      {/* The scanner stops on other pages, so that they get the camera, and starts anew when the user comes back. */}
      {isFocused && (
        <CameraGate>
          <CodeScanner onCode={read} round={round} onCamera={setCamera} />
          <View style={styles.again}>
            <Button title={t('scanAgain')} icon="qrcode-scan" look="text" onPress={() => setRound(round + 1)} />
          </View>
          {camera?.is === 'missing' && (
            <View style={StyleSheet.absoluteFill}>
              <NoCamera text={w('noCamera')}>
                <Button title={w('choosePicture')} icon="image-outline" onPress={() => void choosePicture()} />
              </NoCamera>
            </View>
          )}
        </CameraGate>
      )}
    </TestStep>
  );
}

/** The step that shows how to take the sample. */
export function ScanBarStep2({ route }: ScreenProps<'ScanBarStep2'>) {
  // The code arrives in the parameters and is passed on with the rest of the report. Without a
  // configured number, trimEnd removes the blank that an empty one would leave after the caption.
  return (
    <TestStep name="ScanBarStep2" report={route.params ?? {}}>
      <View style={styles.film}>
        <Text style={styles.caption}>
          {`Instructional Video for test COVID-19 ${settings.testKits.videoNumber}`.trimEnd()}
        </Text>
        <Video source={settings.links.testKitVideo ?? ''} isPlaying repeats fit="contain" style={styles.video} />
      </View>
      <Text style={styles.heading}>COVID-19 Virus Test, Nasal Fluid Sample</Text>
      <Text style={styles.text}>
        Collect the sample as specified in the test kit instructions. After the sample is collected, please continue.
      </Text>
    </TestStep>
  );
}

const styles = StyleSheet.create({
  again: { paddingVertical: space.m, backgroundColor: color.surface },
  film: { borderRadius: radius.m, overflow: 'hidden', backgroundColor: '#1c1f23' },
  caption: { ...type.label, color: color.white, padding: space.m },
  video: { width: '100%', height: 200 },
  heading: { ...type.heading, fontWeight: '700', color: color.text },
  text: { ...type.body, color: color.text },
});
