import { Image, type ImageProps } from 'expo-image';

type Props = Omit<ImageProps, 'accessibilityLabel'> & {
  /** What the picture says; empty where the text beside it says the same. */
  alt: string;
};

/** A picture from a service. In a browser its package keeps an `alt` to itself, but tells a label. */
export const Picture = ({ alt, ...props }: Props) => <Image {...props} accessibilityLabel={alt} />;
