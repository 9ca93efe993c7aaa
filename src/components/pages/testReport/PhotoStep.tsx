/*
 * Runs one photo step of a test report, with the route name deciding which camera is used and
 * which report field is filled. A live camera and a shutter button are shown until there is a
 * photo, then the photo itself and a retake button. The shutter works once the camera has called
 * back and while no shot is in progress. The photo is merged into the report of the earlier steps,
 * and that whole report is handed to TestStep.
 */
import { useRef, useState } from 'react';
import { ActivityIndicator, Pressable, StyleSheet, View } from 'react-native';
import { Button } from '@/components/organism/Button';
import { CameraGate } from '@/components/organism/CameraGate';
import { Icon } from '@/components/organism/Icon';
import { Picture } from '@/components/organism/Picture';
import { useBusy } from '@/components/organism/useBusy';
import { useEdition } from '@/config/edition';
import { color, space } from '@/config/theme';
import type { ScreenProps } from '@/navigation/go';
import { PhotoCamera, type Shutter } from '@/platform/camera';
import { toast } from '@/platform/notices';
import { copyPhotoWithText, dropPhoto } from '@/platform/photos';
import { useText } from '@/translations/useText';
import { useWords } from '@/translations/words';
import { useOwnFile } from './ownFile';
import { TestStep } from './TestStep';
import type { ReportPhoto } from './testReport';
import { words } from './words';

/**
 * The keys are route names, and PhotoStep takes its allowed routes from them, so a new photo page
 * starts with a row here. The `field` value is both the key in the report and the key of the alt
 * text: on ScanBarStep4 the photo lands in `report.qrImage` and is described by `w('qrImage')`.
 */
const pages = {
  ScanBarStep3: { field: 'faceImage', facing: 'front', hasFlash: false, also: 'storage' },
  ScanBarStep4: { field: 'qrImage', facing: 'back', hasFlash: true, also: undefined },
} as const;

const reason = { title: 'Permission to use camera', message: 'We need your permission to use your camera' };

/** Takes a photo: upright, without its place, and small enough for a slow line. */
async function photoFrom(camera: Shutter): Promise<ReportPhoto> {
  const taken = await camera.take(1);
  try {
    // The `await` matters: without it the `finally` block would start dropping the source file
    // while it is still being copied.
    return await copyPhotoWithText(taken.uri, { longest: 1600, quality: 0.5 });
  } finally {
    // Runs whether the copy worked or failed, so the full-size shot is dropped either way. It
    // isn't awaited, so the caller gets the copy without waiting for this.
    void dropPhoto(taken.uri);
  }
}

/** The steps that take a selfie, and a photo of the kit or the document. */
export function PhotoStep({ route }: ScreenProps<keyof typeof pages>) {
  const { field, facing, hasFlash, also } = pages[route.name];
  const t = useText('testResult');
  const w = useWords(words);
  const { themeColor } = useEdition();
  const camera = useRef<Shutter>(null);
  const [photo, setPhoto] = useOwnFile<ReportPhoto>();
  const [isOn, setOn] = useState(false);
  const { isBusy, busy } = useBusy();

  const take = () =>
    busy(async () => {
      // No camera and a failed shot or copy both end as a falsy value, so the step stays as it
      // was, with no photo and no toast.
      const taken = camera.current && (await photoFrom(camera.current).catch(() => undefined));
      if (!taken) return;
      setPhoto(taken);
      toast(t('imageCapturedMsg'), 'long');
    });
  // Clearing the photo mounts a new camera, so `isOn` goes back to false as well. Otherwise the
  // shutter would be enabled before the new camera has called `onCamera`.
  const retake = () => {
    setOn(false);
    setPhoto(undefined);
  };
  return (
    <TestStep
      name={route.name}
      report={{ ...route.params, [field]: photo }}
      fills
      middle={
        photo ? (
          <Button title={t('retake')} look="outlined" onPress={retake} style={styles.retake} />
        ) : (
          <Pressable
            role="button"
            aria-label={w('takePhoto')}
            aria-disabled={!isOn || isBusy}
            disabled={!isOn || isBusy}
            onPress={() => void take()}
            style={[styles.shutter, { backgroundColor: themeColor }, !isOn && styles.off]}
          >
            {isBusy ? <ActivityIndicator color={color.white} /> : <Icon name="camera" color={color.white} />}
          </Pressable>
        )
      }
    >
      {photo ? (
        <View style={styles.photo}>
          <Picture source={{ uri: photo.uri }} alt={w(field)} contentFit="contain" style={StyleSheet.absoluteFill} />
        </View>
      ) : (
        <CameraGate also={also} reason={reason} text={t('pleaseEnableCamera')}>
          <PhotoCamera ref={camera} facing={facing} hasFlash={hasFlash} onCamera={() => setOn(true)} />
        </CameraGate>
      )}
    </TestStep>
  );
}

const styles = StyleSheet.create({
  photo: { flex: 1, backgroundColor: '#1c1f23' },
  shutter: { width: 56, height: 56, borderRadius: 28, alignItems: 'center', justifyContent: 'center' },
  off: { opacity: 0.4 },
  retake: { paddingHorizontal: space.s },
});
