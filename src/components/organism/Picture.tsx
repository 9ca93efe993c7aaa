import { Image, type ImageProps } from 'expo-image';

type Props = Omit<ImageProps, 'accessibilityLabel' | 'accessible'> & {
  /** A description of the picture; empty where the text beside it says the same. */
  alt: string;
};

const addressOf = (source: ImageProps['source']) => {
  if (typeof source === 'string') return source;
  return source && typeof source === 'object' && 'uri' in source ? source.uri : undefined;
};

/** Deletes the pictures that the phone has kept, since those of chats can be private. Browsers look after their own. */
export const forgetPictures = () => Promise.all([Image.clearMemoryCache(), Image.clearDiskCache()]);

/** A picture from a service. Its `alt` is also its label: in browsers the package doesn't pass the `alt` on. */
export const Picture = ({ alt, ...props }: Props) => (
  <Image
    // Without this, a row that a list uses again would first show its former picture.
    recyclingKey={addressOf(props.source)}
    {...props}
    accessible={alt !== ''}
    accessibilityLabel={alt}
  />
);
