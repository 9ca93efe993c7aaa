import { StyleSheet, View } from 'react-native';
import { color } from '@/config/theme';
import { ListPicture } from '../ListPicture';
import { smallPhoto } from './media';
import { isPortrait, type MediaItem } from './post';

type Props = {
  item: MediaItem;
  width: number;
  height: number;
  /** Whether the picture fills its box, whatever its shape. */
  isCropped: boolean;
};

/** A photo in a box whose size is known before the photo comes. A small version is shown until then. */
export function PostImage({ item, width, height, isCropped }: Props) {
  const fit = isPortrait(item) ? 'cover' : 'contain';
  return (
    <View style={[styles.box, { width, height }]}>
      {item.url !== '' && (
        <ListPicture uri={item.url} small={smallPhoto(item.url)} smallFit={fit} fit={isCropped ? 'cover' : fit} />
      )}
    </View>
  );
}

const styles = StyleSheet.create({ box: { backgroundColor: color.line } });
