/*
 * Shows a product page made of fixed paragraphs, with the title and picture taken from the route's
 * parameters. The paragraphs scroll, while the bar with the order button stays over the bottom of
 * the page. Pressing the button goes through `requireAccount` to the cart page, which gets the
 * same title and picture along with a fixed amount.
 */
import { type ImageSourcePropType, ScrollView, StyleSheet, View } from 'react-native';
import { Button } from '@/components/organism/Button';
import { Image } from '@/components/organism/Image';
import { requireAccount } from '@/components/organism/session/requireAccount';
import { Text } from '@/components/organism/Text';
import { color, radius, space, type } from '@/config/theme';
import { openPage, type ScreenProps } from '@/navigation/go';

export type DemoParams = { titleText: string; productImg?: ImageSourcePropType };

/**
 * Each paragraph is also its own React key, so the texts must differ from one another.
 */
const about = [
  'Hot-rolled steel is rolled at more than 900 °C, above the temperature at which the metal forms new grains. It is then easy to shape, and long sheets and coils can be made at low cost.',
  'While it cools it shrinks a little, so its sizes are less exact than those of cold-rolled steel. Its surface is slightly rough, with a bluish grey layer of scale, and its edges are rounded.',
  'It is used where strength counts more than looks and exact measures: for beams and rails, frames of vehicles, tanks, pipes and farm machines.',
  'Sheets are available from 1.6 to 25 mm in thickness and up to 2,000 mm in width. They can be cut to length, pickled and oiled, and every coil comes with the certificate of its mill.',
];

/** A sample product that shows how the shop edition sells. */
export function VendaroProductInfo({ route }: ScreenProps<'VendaroProductInfo'>) {
  const { titleText: title, productImg } = route.params;
  // The cart is opened inside the callback, so `requireAccount` decides whether and when that
  // happens. The amount is finished text and doesn't depend on the title or picture.
  const order = () =>
    requireAccount(() =>
      openPage('Cart', { buyNow: true, title, productImg, totalAmount: 'Rp 1000000', checkOut: 'mall' }),
    );
  return (
    <View style={styles.page}>
      <ScrollView contentContainerStyle={styles.content}>
        <View style={styles.row}>
          <Image source={productImg} style={styles.picture} resizeMode="contain" alt={title} />
          <View style={styles.file}>
            <Image source={require('@/resource/icons/dummyPdf.png')} style={styles.icon} resizeMode="contain" alt="" />
            <Text style={styles.text}>Download Detailed Specificaiton</Text>
          </View>
        </View>
        {about.map(paragraph => (
          <Text key={paragraph} style={styles.text}>
            {paragraph}
          </Text>
        ))}
      </ScrollView>
      <View style={styles.bar}>
        <Button title="Place Order" onPress={order} />
      </View>
    </View>
  );
}

/**
 * The bar is positioned absolutely and takes no room in the layout. The content's bottom padding
 * of 96 lets the last paragraph scroll clear of it, so a taller bar needs more padding there.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: color.surface },
  content: { padding: space.l, gap: space.l, paddingBottom: 96 },
  row: { flexDirection: 'row', gap: space.l },
  picture: { width: '40%', aspectRatio: 1, borderRadius: radius.s, backgroundColor: color.ground },
  file: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: space.s },
  icon: { width: 48, height: 48 },
  text: { ...type.body, color: color.text },
  bar: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 0,
    padding: space.l,
    backgroundColor: 'rgba(255, 255, 255, 0.5)',
  },
});
