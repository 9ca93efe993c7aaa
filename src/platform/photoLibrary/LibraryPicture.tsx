import { Image, type ImageContentFit, type ImageStyle } from 'expo-image';
import type { StyleProp } from 'react-native';
import type { GalleryItem } from './item';

export type LibraryPictureProps = {
  item: GalleryItem;
  /** The text for screen readers; empty if something around the picture says the same. */
  alt: string;
  fit?: ImageContentFit;
  style?: StyleProp<ImageStyle>;
};

/** A photo of the library, or the first picture of a video. */
export const LibraryPicture = ({ item, alt, fit = 'cover', style }: LibraryPictureProps) => (
  <Image
    source={item.node.image.uri}
    accessibilityLabel={alt}
    contentFit={fit}
    recyclingKey={item.node.image.uri}
    style={style}
  />
);
