/*
 * Shows the phone's camera through expo-camera and gives the parent a single method, take, by way
 * of the ref. The parent hears through onCamera when the camera is ready or can't be mounted, and
 * should wait for the first before it takes a photo.
 */
import { CameraView } from 'expo-camera';
import { type ComponentRef, useImperativeHandle, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { fileAt } from '@/platform/address';
import type { PhotoCameraProps } from './shutter';

/** Fills its space with the camera's live picture. Ask for the camera's permission first. */
export function PhotoCamera({ ref, facing = 'back', hasFlash = false, onCamera }: PhotoCameraProps) {
  const camera = useRef<ComponentRef<typeof CameraView>>(null);
  useImperativeHandle(ref, () => ({
    async take(quality) {
      // Without a mounted view the optional call gives undefined. The throw turns that into a
      // rejection, so a caller gets either a photo or an error.
      const taken = await camera.current?.takePictureAsync({ quality });
      if (!taken) throw new Error('The camera has gone');
      const { uri, width, height } = taken;
      return { uri: fileAt(uri), width, height };
    },
  }));
  return (
    <View style={styles.space}>
      <CameraView
        ref={camera}
        style={StyleSheet.absoluteFill}
        facing={facing}
        flash={hasFlash ? 'on' : 'off'}
        onCameraReady={() => onCamera?.({ is: 'on', hasTorch: hasFlash })}
        onMountError={() => onCamera?.({ is: 'missing' })}
      />
    </View>
  );
}

const styles = StyleSheet.create({ space: { flex: 1, overflow: 'hidden', backgroundColor: 'black' } });
