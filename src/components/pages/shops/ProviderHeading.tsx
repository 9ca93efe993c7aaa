/*
 * Draws a logo with a text beside it and a line underneath, as the top of a form or page.
 */
import { StyleSheet, View } from 'react-native';
import { Image } from '@/components/organism/Image';
import { Text } from '@/components/organism/Text';
import { color, space, type } from '@/config/theme';

/** A heading with the logo of the payment provider. */
export const ProviderHeading = ({ text }: { text: string }) => (
  <View style={styles.row}>
    <Image source={require('@/resource/icons/ovra.png')} style={styles.logo} resizeMode="contain" alt="OVRA" />
    <Text style={styles.text}>{text}</Text>
  </View>
);

/**
 * The logo keeps its 48 by 48, and `flex: 1` gives the text the remaining width, so a long heading
 * wraps instead of running out of the row.
 */
const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.m,
    paddingBottom: space.l,
    borderBottomWidth: 1,
    borderColor: color.line,
  },
  logo: { width: 48, height: 48 },
  text: { ...type.label, flex: 1, color: color.text },
});
