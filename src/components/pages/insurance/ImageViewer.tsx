import { Image, StyleSheet } from 'react-native';
import { color } from '@/config/theme';

export type ImageParams = {
  image: string;
  /** For those who can't see it. */
  name?: string;
};

/** One attached picture, as wide as the page. */
export const ImageViewer = ({ route }: { route: { params: ImageParams } }) => (
  <Image source={{ uri: route.params.image }} resizeMode="contain" style={styles.image} alt={route.params.name ?? ''} />
);

const styles = StyleSheet.create({ image: { flex: 1, width: '100%', backgroundColor: color.ground } });
