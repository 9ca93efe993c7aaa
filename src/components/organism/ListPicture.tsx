import { StyleSheet } from 'react-native';
import { Picture } from './Picture';

export type ListPictureProps = {
  uri: string;
  /** A small version of the picture, shown until the full one has loaded. */
  small?: string;
  fit?: 'cover' | 'contain';
  /** How the small version fills the box, if not like the full one. */
  smallFit?: 'cover' | 'contain';
  onLoad?: () => void;
};

/** A picture in a row whose text already says what is on it. It fills the box around it. */
export const ListPicture = ({ uri, small, fit = 'cover', smallFit = fit, onLoad }: ListPictureProps) => (
  <Picture
    source={uri}
    placeholder={small}
    placeholderContentFit={smallFit}
    contentFit={fit}
    transition={small ? 300 : 0}
    onLoad={onLoad}
    alt=""
    style={StyleSheet.absoluteFill}
  />
);
