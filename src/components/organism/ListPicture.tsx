import { StyleSheet } from 'react-native';
import { Picture } from './Picture';

export type ListPictureProps = {
  uri: string;
  /** A small form of it, which stands in until it is there. */
  small?: string;
  fit?: 'cover' | 'contain';
  /** How the small form fills the box, where that differs. */
  smallFit?: 'cover' | 'contain';
  onLoad?: () => void;
};

/** A picture in a row that says already what is on it. It fills the box around it. */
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
