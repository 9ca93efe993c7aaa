import { StyleSheet, View } from 'react-native';
import { Image } from '@/components/organism/Image';
import { color } from '@/config/theme';

export type ImageParams = {
  image: string;
  /** The picture's name for screen readers. */
  name?: string;
};

/** One attached picture, as wide as the page. */
export const ImageViewer = ({ route: { params } }: { route: { params: ImageParams } }) => (
  <View role="img" aria-label={params.name} style={styles.page}>
    <Image source={{ uri: params.image }} resizeMode="contain" style={styles.image} alt="" />
  </View>
);

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: color.ground },
  image: { flex: 1, width: '100%' },
});
