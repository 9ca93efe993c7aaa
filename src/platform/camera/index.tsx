import { CameraView } from 'expo-camera';
import { useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { ScannerFrame } from './ScannerFrame';
import type { CodeScannerProps } from './scanner';

export type { CodeScannerProps } from './scanner';

/** The camera tells the same code many times a second. */
const REPEATS = 2000;

/** Fills its space with the camera and reads QR codes. Ask for the camera's permission first. */
export function CodeScanner({ onCode, reading = true, torch = false }: CodeScannerProps) {
  const last = useRef({ text: '', at: 0 });
  const read = (text: string) => {
    const now = Date.now();
    const repeated = text === last.current.text && now - last.current.at < REPEATS;
    last.current = { text, at: now };
    if (!repeated) onCode(text);
  };
  return (
    <View style={styles.space}>
      <CameraView
        style={StyleSheet.absoluteFill}
        facing="back"
        enableTorch={torch}
        barcodeScannerSettings={{ barcodeTypes: ['qr'] }}
        onBarcodeScanned={reading ? ({ data }) => read(data) : undefined}
      />
      <ScannerFrame />
    </View>
  );
}

const styles = StyleSheet.create({ space: { flex: 1, overflow: 'hidden', backgroundColor: 'black' } });
