import { Image, StyleSheet, View } from 'react-native';
import { color, type } from '@/config/theme';
import { Text } from './Text';

/** Says that a page is yet to come. */
export const ComingSoon = () => (
  <View style={styles.page}>
    <Text role="heading" style={styles.title}>
      COMING SOON
    </Text>
    <Text style={styles.text}>This page is under Construction</Text>
    <Image source={require('@/resource/images/develop.png')} style={styles.picture} resizeMode="contain" alt="" />
  </View>
);

const styles = StyleSheet.create({
  page: { flex: 1, alignItems: 'center', paddingTop: 10 },
  title: { ...type.heading, fontWeight: 'bold', color: color.text },
  text: { ...type.body, color: color.muted, marginBottom: 50 },
  picture: { width: 300, height: 300 },
});
