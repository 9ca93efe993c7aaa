import { type ImageProps, Image as PlainImage } from 'react-native';

/** A picture of the app itself. Screen readers say its `alt`, and skip a picture without one. */
export const Image = ({ alt, ...props }: ImageProps) =>
  alt ? <PlainImage {...props} role="img" alt={alt} /> : <PlainImage {...props} aria-hidden />;
