/*
 * Lays out one product as a picture beside its title, price and notes, and builds two notes that
 * the cart and the confirmation share. The callers format the price and choose the notes, so the
 * row needs no knowledge of the market's halves.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import type { CartItem } from '@/components/organism/market/cart';
import { pickUpText } from '@/components/organism/market/items';
import { Text } from '@/components/organism/Text';
import { color, radius, space, type } from '@/config/theme';

type Props = {
  /** A picture in the size of `goodsPicture`. */
  picture: ReactNode;
  /**
   * Also labels the whole row for screen readers.
   */
  title: string;
  price: string;
  /**
   * A false entry draws nothing, so callers can write a condition in place. The text is the key
   * too, so notes in one row should differ.
   */
  notes: readonly (string | false)[];
};

/** A row for something that is about to be bought. */
export const GoodsRow = ({ picture, title, price, notes }: Props) => (
  <View role="group" aria-label={title} style={styles.row}>
    {picture}
    <View style={styles.texts}>
      <Text style={styles.title}>{title}</Text>
      <Text style={styles.price}>{price}</Text>
      {notes.map(
        note =>
          note && (
            <Text key={note} style={styles.note}>
              {note}
            </Text>
          ),
      )}
    </View>
  </View>
);

/**
 * Without an account type the empty value itself is returned, which keeps the prefix from standing
 * alone.
 */
export const sellerNote = ({ shop }: CartItem) =>
  shop.shop_account_type && `Product from : ${shop.shop_account_type}Seller`;

/**
 * Gives the note two lines, the heading and then the place. Without a place there is no heading
 * either.
 */
export function pickUpNote(item: CartItem) {
  const place = pickUpText(item);
  return place && `Pickup address:\n${place}`;
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: space.m },
  picture: { width: 90, height: 90, borderRadius: radius.s, backgroundColor: color.ground },
  texts: { flex: 1, gap: 2 },
  title: { ...type.body, fontWeight: '600', color: color.text },
  price: { ...type.body, fontWeight: '600', color: color.danger },
  note: { ...type.label, color: color.muted },
});

/**
 * The row doesn't size the picture it is given. Callers put this style on their own image, which
 * keeps the pictures equal in size.
 */
export const goodsPicture = styles.picture;
