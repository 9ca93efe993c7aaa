/*
 * Fills a page with a centred title, a line of text and a picture of the app's own. `ComingSoon`
 * is the same page with fixed words.
 */
import { StyleSheet, View } from 'react-native';
import { color, type } from '@/config/theme';
import { Image } from './Image';
import { Text } from './Text';

/** Says that a page is yet to come, in English. */
export const ComingSoon = () => <UnderConstruction title="COMING SOON" text="This page is under Construction" />;

/**
 * Both texts are drawn as they come, so a caller that wants them translated passes them
 * translated. The picture's empty `alt` marks it as decoration.
 */
export const UnderConstruction = ({ title, text }: { title: string; text: string }) => (
  <View style={styles.page}>
    <Text role="heading" style={styles.title}>
      {title}
    </Text>
    <Text style={styles.text}>{text}</Text>
    <Image source={require('@/resource/images/develop.png')} style={styles.picture} resizeMode="contain" alt="" />
  </View>
);

const styles = StyleSheet.create({
  page: { flex: 1, alignItems: 'center', paddingTop: 10 },
  title: { ...type.heading, fontWeight: 'bold', color: color.text },
  text: { ...type.body, color: color.muted, marginBottom: 50 },
  picture: { width: 300, height: 300 },
});
