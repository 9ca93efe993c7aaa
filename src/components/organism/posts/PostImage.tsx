import { StyleSheet, View } from 'react-native';
import { color } from '@/config/theme';
import { Picture } from '../Picture';
import { smallPhoto } from './media';
import { isPortrait, type Media } from './post';

type Props = {
  item: Media;
  width: number;
  height: number;
  /** It fills its box whatever its shape. */
  isCropped: boolean;
};

/** A photo in a box whose size is known before it comes; its small form stands in until then. */
export function PostImage({ item, width, height, isCropped }: Props) {
  const fit = isPortrait(item) ? 'cover' : 'contain';
  return (
    <View style={[styles.box, { width, height }]}>
      {item.url !== '' && (
        <Picture
          source={item.url}
          placeholder={smallPhoto(item.url)}
          placeholderContentFit={fit}
          contentFit={isCropped ? 'cover' : fit}
          transition={300}
          alt=""
          style={styles.photo}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({ box: { backgroundColor: color.line }, photo: { width: '100%', height: '100%' } });
