/*
 * Shows the user's picture in a circle, or an account icon when there is no address or the picture
 * didn't load. The whole circle is one button that calls `onEdit`; the badge is only a sign for
 * it. A failure is remembered by address and not as a flag, so a new `image` is tried at once,
 * while the failed one isn't asked for again as long as this stays mounted.
 */
import { useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { useEdition } from '@/config/edition';
import { color } from '@/config/theme';
import { useText } from '@/translations/useText';
import { Icon } from './Icon';
import { Image } from './Image';

/**
 * Shared by the frame and the picture, so the badge stays at the circle's edge. Half of it, 45, is
 * the radius that makes the picture round.
 */
const SIZE = 90;

/** The user's round picture, with the badge that changes it. */
export function ProfilePicture({ image, onEdit }: { image: string; onEdit: () => void }) {
  const t = useText('app');
  const { themeColor } = useEdition();
  // The address that couldn't be loaded: new users have no picture on the server yet.
  const [failed, setFailed] = useState('');
  return (
    <Pressable role="button" aria-label={t('changePhoto')} onPress={onEdit} style={styles.frame}>
      {image && failed !== image ? (
        <Image source={{ uri: image }} alt="" style={styles.picture} onError={() => setFailed(image)} />
      ) : (
        <View style={styles.picture}>
          <Icon name="account" size={64} color={color.faint} />
        </View>
      )}
      <View style={[styles.badge, { backgroundColor: themeColor }]}>
        <Icon name="pencil" size={16} color={color.white} />
      </View>
    </Pressable>
  );
}

/**
 * The icon is centred by `picture` too, so the circle looks the same with and without a photo.
 * `badge` hangs 2 points over the frame's corner.
 */
const styles = StyleSheet.create({
  frame: { width: SIZE, height: SIZE, alignSelf: 'center' },
  picture: {
    width: SIZE,
    height: SIZE,
    borderRadius: SIZE / 2,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: color.line,
  },
  badge: {
    position: 'absolute',
    right: -2,
    bottom: -2,
    width: 30,
    height: 30,
    borderRadius: 15,
    borderWidth: 2,
    borderColor: color.white,
    alignItems: 'center',
    justifyContent: 'center',
  },
});
