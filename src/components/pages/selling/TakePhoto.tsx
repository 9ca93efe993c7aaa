/*
 * Gets one photo from the camera or the gallery, shows it for approval and hands it to the page
 * that asked. Whether `photo` is set decides what is on screen: without it the camera with the
 * choice of source, with it the picture with Retake and Next. Both sources fill that same state,
 * so the steps afterwards don't depend on where the photo came from.
 */
import { useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button } from '@/components/organism/Button';
import { CameraGate, NoCamera } from '@/components/organism/CameraGate';
import { picking } from '@/components/organism/drafts/picking';
import { IconButton } from '@/components/organism/IconButton';
import { ModaLoading } from '@/components/organism/ModaLoading';
import { Picture } from '@/components/organism/Picture';
import { useBusy } from '@/components/organism/useBusy';
import { useEdition } from '@/config/edition';
import { color, space } from '@/config/theme';
import { type ScreenProps, usePage } from '@/navigation/go';
import { type Camera, PhotoCamera, type Shutter } from '@/platform/camera';
import { pickWholePhoto } from '@/platform/imagePicker';
import { toast } from '@/platform/notices';
import { dropPhoto, type Photo } from '@/platform/photos';
import { useText } from '@/translations/useText';
import { useWords } from '@/translations/words';
import { words } from './words';

/**
 * Applies to shots from the camera; a photo from the gallery doesn't pass through it.
 */
const QUALITY = 0.5;

/** Takes or chooses one photo for a listing. */
export function TakePhoto({ route }: ScreenProps<'TakePhoto'>) {
  const page = usePage();
  const t = useText('app');
  const w = useWords(words);
  const { themeColor } = useEdition();
  // Decides whether the shutter button is shown. The camera view itself stays in both modes.
  const [mode, setMode] = useState<'photo' | 'gallery'>('photo');
  const [photo, hold] = useState<Photo>();
  // What the camera last reported about itself. The shutter button is disabled until there is a
  // report.
  const [camera, setCamera] = useState<Camera>();
  // Empty while no camera view is mounted, as during the preview, which is why `take` calls it
  // with `?.`.
  const shutter = useRef<Shutter>(null);
  // Kept apart from `choosing` because only taking a photo covers the page with the loading
  // overlay.
  const taking = useBusy();
  const choosing = useBusy();

  /** If no photo could be taken, the camera stays open. */
  const take = async () => hold(await shutter.current?.take(QUALITY).catch(() => undefined));
  // The mode changes before the picker opens and isn't set back afterwards, not even after a
  // failure. Pressing Photo brings the shutter button back.
  const choose = async () => {
    setMode('gallery');
    try {
      hold(await picking('listing', pickWholePhoto));
    } catch {
      toast(t('badPhoto'), 'long');
    }
  };
  const retake = () => {
    // Has to come before the state is cleared, since `photo` holds the address of the file. It
    // isn't awaited, so the camera returns without delay.
    if (photo) void dropPhoto(photo.uri);
    hold(undefined);
    // Starts the camera again.
    setCamera(undefined);
  };
  // The photo now belongs to the receiver of `addMedia`, so unlike `retake` this doesn't drop the
  // file.
  const next = () => {
    if (!photo) return;
    route.params.addMedia(photo);
    page.close();
  };

  // The titles serve as React keys below, so they must differ within a set. `isOn` changes only
  // the look: the button that isn't filled can be pressed as well.
  const buttons = photo
    ? [
        { title: 'Retake', isOn: false, press: retake },
        { title: 'Next', isOn: true, press: next },
      ]
    : [
        { title: 'Gallery', isOn: mode === 'gallery', press: () => void choosing.busy(choose) },
        { title: 'Photo', isOn: mode === 'photo', press: () => setMode('photo') },
      ];
  return (
    <View style={styles.page}>
      <View style={styles.view}>
        {photo ? (
          <Picture
            source={{ uri: photo.uri }}
            alt={w('photo', { n: '' }).trim()}
            contentFit="contain"
            style={styles.fill}
          />
        ) : (
          <CameraGate>
            <PhotoCamera ref={shutter} hasFlash onCamera={setCamera} />
            {camera?.is === 'missing' && (
              <View style={styles.fill}>
                <NoCamera text={w('noCamera')} />
              </View>
            )}
          </CameraGate>
        )}
      </View>
      {!photo && mode === 'photo' && (
        <IconButton
          icon="camera"
          label={w('takePhoto')}
          size={32}
          color={color.white}
          disabled={!camera}
          onPress={() => void taking.busy(take)}
          style={[styles.shutter, { backgroundColor: themeColor }]}
        />
      )}
      <View style={styles.buttons}>
        {buttons.map(({ title, isOn, press }) => (
          <Button key={title} title={title} look={isOn ? 'filled' : 'outlined'} onPress={press} style={styles.button} />
        ))}
      </View>
      <ModaLoading isVisible={taking.isBusy} />
    </View>
  );
}

/**
 * `fill` covers the nearest enclosing view and not the whole page, so the buttons below stay free.
 * The shutter is round because 34 is half of 68.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: color.surface },
  view: { flex: 1 },
  fill: StyleSheet.absoluteFill,
  shutter: { alignSelf: 'center', width: 68, height: 68, borderRadius: 34, marginTop: space.l },
  buttons: { flexDirection: 'row', gap: space.m, padding: space.l },
  button: { flex: 1 },
});
