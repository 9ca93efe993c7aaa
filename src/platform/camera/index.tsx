import { CameraView, scanFromURLAsync } from 'expo-camera';
import { StyleSheet, View } from 'react-native';
import type { FileAddress } from '@/platform/address';
import { ScannerFrame } from './ScannerFrame';
import { type CodeScannerProps, useRounds } from './scanner';

export { PhotoCamera } from './PhotoCamera';
export type { Camera, CodeScannerProps } from './scanner';
export type { Shutter } from './shutter';

/** Fills its space with the camera and reads QR codes. Ask for the camera's permission first. */
export function CodeScanner(props: CodeScannerProps) {
  const { torch = false, onCamera } = props;
  const { read, isResting } = useRounds(props);
  return (
    <View style={styles.space}>
      <CameraView
        style={StyleSheet.absoluteFill}
        facing="back"
        enableTorch={torch}
        barcodeScannerSettings={{ barcodeTypes: ['qr'] }}
        onBarcodeScanned={({ data }) => read(data)}
        onCameraReady={() => onCamera?.({ is: 'on', hasTorch: true })}
        onMountError={() => onCamera?.({ is: 'missing' })}
      />
      {!isResting && <ScannerFrame />}
    </View>
  );
}

/** The text of the QR code in a picture; undefined when none can be read. */
export async function codeIn(picture: FileAddress): Promise<string | undefined> {
  const [code] = await scanFromURLAsync(picture, ['qr']);
  return code?.data;
}

const styles = StyleSheet.create({ space: { flex: 1, overflow: 'hidden', backgroundColor: 'black' } });
