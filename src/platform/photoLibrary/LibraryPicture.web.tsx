import { Image } from 'expo-image';
import { View } from 'react-native';
import { isVideoItem } from './item';
import type { LibraryPictureProps } from './LibraryPicture';

/** A photo of the library, or the first picture of a video. */
export function LibraryPicture({ item, alt, fit = 'cover', style }: LibraryPictureProps) {
  const { uri } = item.node.image;
  if (!isVideoItem(item)) return <Image source={uri} accessibilityLabel={alt} contentFit={fit} style={style} />;
  return (
    <View style={style} aria-label={alt || undefined} role={alt ? 'img' : undefined}>
      <video
        key={uri}
        // Without a time, browsers may show nothing until the video plays.
        src={`${uri}#t=0.1`}
        preload="metadata"
        muted
        playsInline
        style={{ width: '100%', height: '100%', objectFit: fit === 'contain' ? fit : 'cover' }}
      />
    </View>
  );
}
