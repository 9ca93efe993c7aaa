import { type ImageProps, Image as PlainImage } from 'react-native';

/** A picture of the app itself. A screen reader says its `alt`, and isn't stopped by one without words. */
export const Image = ({ alt, ...props }: ImageProps) =>
  alt ? <PlainImage {...props} role="img" alt={alt} /> : <PlainImage {...props} aria-hidden />;
