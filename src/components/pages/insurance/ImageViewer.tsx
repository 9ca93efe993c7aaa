import { Image, StyleSheet } from 'react-native';
import { color } from '@/config/theme';

/** One attached picture, as wide as the page. */
export const ImageViewer = ({ route }: { route: { params: { image: string } } }) => (
  <Image source={{ uri: route.params.image }} resizeMode="contain" style={styles.image} alt="" />
);

const styles = StyleSheet.create({ image: { flex: 1, width: '100%', backgroundColor: color.ground } });
