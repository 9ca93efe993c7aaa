/*
 * Shows the camera with its tools and hands each text it gets to `useScan`, whose `isBusy`,
 * `error` and `user` decide what lies over the page. A code from the camera goes through `see`,
 * one from a chosen picture straight to `take`, and both end in `read`. The camera reports itself
 * through `setCamera`; the torch and "Activate" wait for that report. A scanned user takes the
 * place of the camera and the tools until the sheet is closed.
 */
import { useState } from 'react';
import { ActivityIndicator, Pressable, StyleSheet, View } from 'react-native';
import { Button } from '@/components/organism/Button';
import { CameraGate, NoCamera } from '@/components/organism/CameraGate';
import { Icon, type IconName } from '@/components/organism/Icon';
import { IconButton } from '@/components/organism/IconButton';
import { Text } from '@/components/organism/Text';
import { useEdition } from '@/config/edition';
import { color, radius, space, type } from '@/config/theme';
import { type Camera, CodeScanner } from '@/platform/camera';
import { useText } from '@/translations/useText';
import { useWords } from '@/translations/words';
import { pickCode } from './pickCode';
import { ScannedUserSheet } from './ScannedUserSheet';
import { ScanTitle } from './ScanTitle';
import { type ScannerHost, useScan } from './useScan';
import { words } from './words';

/** The scanner. It reads one code at a time and does what it says; "Activate" begins anew. */
export function QRCode(host: ScannerHost) {
  // Without `closeModal` the bar offers no way back, and closing the user's sheet only clears
  // `user`, which brings the camera back. `fullUI` leaves the bar out.
  const { closeModal, fullUI = false } = host;
  const t = useText('common');
  const w = useWords(words);
  const { isBusy, error, setError, user, setUser, read } = useScan(host);
  // Grows by one with each "Activate", from 0 to 1 to 2, so that `CodeScanner` gets a new value
  // each time.
  const [round, setRound] = useState(0);
  // True from a code seen by the camera until "Activate". It only colours that tool, and a chosen
  // picture doesn't set it.
  const [isResting, setResting] = useState(false);
  // Undefined until the camera reports. Once it is `missing`, the picture button replaces
  // `CodeScanner`, so no further report comes while this scanner stays open.
  const [camera, setCamera] = useState<Camera>();
  const [isLit, setLit] = useState(false);

  // Both sources meet here. The torch goes out before the text is read; nobody waits for `read`,
  // since its outcome arrives through the hook's state.
  const take = (text: string) => {
    setLit(false);
    void read(text);
  };
  const see = (text: string) => {
    setResting(true);
    take(text);
  };
  // The error goes as well, or the message about the last code would still lie over the camera
  // while the next one is sought.
  const again = () => {
    setError('');
    setResting(false);
    setRound(round + 1);
  };
  const choosePicture = async () => {
    const picked = await pickCode();
    // A picture without a code gives an error, but `undefined`, when no picture was chosen, leaves
    // everything as it was.
    if (picked?.text) take(picked.text);
    else if (picked) setError(w('noCode'));
  };
  return (
    <View style={styles.page}>
      {!fullUI && <ScanTitle onBack={closeModal} />}
      <View style={styles.camera}>
        {!user && (
          <CameraGate>
            {camera?.is === 'missing' ? (
              <NoCamera text={w('noCamera')}>
                <Button title={w('choosePicture')} icon="image-outline" onPress={() => void choosePicture()} />
              </NoCamera>
            ) : (
              <CodeScanner onCode={see} round={round} torch={isLit} onCamera={setCamera} />
            )}
          </CameraGate>
        )}
        {error !== '' && (
          <View role="alert" style={styles.error}>
            <Icon name="alert-circle-outline" color={color.white} />
            <View style={styles.errorTexts}>
              <Text style={[styles.errorText, styles.errorTitle]}>Error</Text>
              <Text style={styles.errorText}>{error}</Text>
            </View>
            <IconButton icon="close" label={w('close')} color={color.white} onPress={() => setError('')} />
          </View>
        )}
      </View>
      {!user && (
        <View style={styles.tools}>
          {camera?.is === 'on' && camera.hasTorch && (
            <Tool icon="flashlight" label={t('flashlight')} isOn={isLit} onPress={() => setLit(!isLit)} />
          )}
          {camera?.is === 'on' && <Tool icon="qrcode-scan" label={t('activate')} isNext={isResting} onPress={again} />}
          <Tool icon="image-outline" label={w('picture')} onPress={() => void choosePicture()} />
        </View>
      )}
      {isBusy && (
        <View style={styles.cover}>
          <ActivityIndicator size="large" color={color.white} />
        </View>
      )}
      {user && <ScannedUserSheet data={user} closeModal={closeModal ?? (() => setUser(undefined))} />}
    </View>
  );
}

type ToolProps = {
  icon: IconName;
  label: string;
  /**
   * Left out for a tool that doesn't switch: `aria-pressed` is then undefined, which makes it a
   * plain button and not one that is off.
   */
  isOn?: boolean;
  /** The tool to press next. */
  isNext?: boolean;
  onPress: () => void;
};

function Tool({ icon, label, isOn, isNext, onPress }: ToolProps) {
  const { themeColor } = useEdition();
  // `isNext` wins over `isOn`. The icon turns white for either, to stand out from the coloured
  // disc.
  const ground = isNext ? themeColor : isOn ? color.text : color.ground;
  return (
    <Pressable
      role="button"
      aria-label={label}
      aria-pressed={isOn}
      onPress={onPress}
      style={({ pressed }) => [styles.tool, pressed && styles.pressed]}
    >
      <View style={[styles.disc, { backgroundColor: ground }]}>
        <Icon name={icon} color={isOn || isNext ? color.white : color.text} />
      </View>
      <Text style={styles.toolText}>{label}</Text>
    </Pressable>
  );
}

/**
 * `error` floats over the camera, so its coming and going doesn't resize the picture. `cover`
 * fills the whole page, tools included.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: color.surface },
  camera: { flex: 1, backgroundColor: '#1c1f23' },
  tools: { flexDirection: 'row', justifyContent: 'space-evenly', padding: space.m },
  tool: { minWidth: 88, alignItems: 'center', gap: space.xs },
  pressed: { opacity: 0.6 },
  disc: {
    width: 52,
    height: 52,
    borderRadius: 26,
    alignItems: 'center',
    justifyContent: 'center',
  },
  toolText: { ...type.label, color: color.text },
  error: {
    position: 'absolute',
    top: space.s,
    left: space.s,
    right: space.s,
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.m,
    paddingLeft: space.m,
    paddingVertical: space.s,
    borderRadius: radius.l,
    backgroundColor: '#4a5057',
  },
  errorTexts: { flex: 1 },
  errorTitle: { fontWeight: '700' },
  errorText: { ...type.body, color: color.white },
  cover: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: color.shade,
  },
});
