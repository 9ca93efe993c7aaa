import { Image, type ImageProps } from 'expo-image';

type Props = Omit<ImageProps, 'accessibilityLabel' | 'accessible'> & {
  /** What the picture says; empty where the text beside it says the same. */
  alt: string;
};

const addressOf = (source: ImageProps['source']) => {
  if (typeof source === 'string') return source;
  return source && typeof source === 'object' && 'uri' in source ? source.uri : undefined;
};

/** Pictures of chats can be private, and a phone keeps what it has shown. A browser looks after its own. */
export const forgetPictures = () => Promise.all([Image.clearMemoryCache(), Image.clearDiskCache()]);

/** A picture from a service. In a browser its package keeps an `alt` to itself, but tells a label. */
export const Picture = ({ alt, ...props }: Props) => (
  <Image
    // A row that a list uses again doesn't show the picture that it had before.
    recyclingKey={addressOf(props.source)}
    {...props}
    accessible={alt !== ''}
    accessibilityLabel={alt}
  />
);
