/*
 * Lets a buyer send a price for a product or enter a chat with its seller. The product is read
 * from the route once, and then its chat room is looked up and its earlier offers are loaded.
 * `negotiate` enters the room that was found, or opens one. `send` checks the amount, asks for a
 * confirmation, makes the offer, reads the cart again and closes the page. Both run under one
 * `busy`, which shows the loading window.
 */
import dayjs from 'dayjs';
import advancedFormat from 'dayjs/plugin/advancedFormat';
import { useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { unlessLeft } from '@/api/asker';
import { messageOf } from '@/api/call';
import { useArrivedLate } from '@/api/once/useArrivedLate';
import { record } from '@/api/read';
import { FormPage } from '@/components/Layout/FormPage';
import { Button } from '@/components/organism/Button';
import { wholeNumber } from '@/components/organism/forms/numbers';
import { IconButton } from '@/components/organism/IconButton';
import { useReply } from '@/components/organism/loading/useReply';
import { ModaLoading } from '@/components/organism/ModaLoading';
import { readCart } from '@/components/organism/market/cart';
import { ProductPicture } from '@/components/organism/market/ProductPicture';
import { priceOf } from '@/components/organism/market/price';
import { type Product, readProduct } from '@/components/organism/market/product';
import { Overlay } from '@/components/organism/Overlay';
import { Text } from '@/components/organism/Text';
import { TextField } from '@/components/organism/TextField';
import { useBusy } from '@/components/organism/useBusy';
import { inRupiah } from '@/components/organism/wallet/rupiah';
import { useEdition } from '@/config/edition';
import { color, radius, space, type } from '@/config/theme';
import { type ScreenProps, usePage } from '@/navigation/go';
import { alert } from '@/platform/notices';
import { inSentence } from '@/translations/inSentence';
import { wordOf } from '@/translations/words';
import { findRoom, openRoomFor, roomPicture } from './negotiation';
import { makeOffer, readOffers, sendOffer } from './offer';
import { words } from './words';

// The `Do` in the format of the bidding history needs this plugin: it gives `March 3rd, 2:05 pm`.
// Without it, the day would come out as `3o`.
dayjs.extend(advancedFormat);

const failed = () => alert('Error', 'Something went wrong', 'okay');

/** Offers the seller a price, or opens a chat about it first. */
export function MakeOffer({ route }: ScreenProps<'MakeOffer'>) {
  const page = usePage();
  // Kept in state, so the product is the same object at each render. Read anew each time, it would
  // make the effect below look up the room after every render.
  const [product] = useState(() => readProduct(record(route.params.item)));
  const { themeColor } = useEdition();
  const [offer, setOffer] = useState('');
  const [showsInfo, setShowsInfo] = useState(false);
  const { isBusy, busy } = useBusy();
  // Until the reply is there, `offers` is an empty list and the history stays hidden.
  const { data: offers = [], reload } = useReply(signal => readOffers(product._id, signal));
  // When an offer turns out to have arrived late, the history is loaded again so that it includes
  // it.
  useArrivedLate(sendOffer, reload);
  /** The room is looked up at once, so that a tap rarely has to wait. */
  const lookUp = useRef<ReturnType<typeof findRoom>>(undefined);
  useEffect(() => {
    lookUp.current = findRoom(product);
    // Only marks a failure as handled, so that it isn't reported as an unhandled rejection before
    // any tap. The promise in `lookUp` still rejects, and `negotiate` deals with that.
    lookUp.current.catch(() => undefined);
  }, [product]);

  const negotiate = async () => {
    // An empty title makes `name` empty too. That doesn't matter for a room that exists, but a new
    // one can't be opened without it.
    const name = product.title && `Make offer ${product.title}`;
    // A failed early lookup is tried once more, and a second failure gives null. So there are
    // three cases: null for a failure, another empty value for no room yet, and otherwise the
    // room's id.
    const known = await (lookUp.current ?? findRoom(product)).catch(() => findRoom(product)).catch(() => null);
    if (known === null) return alert('There was an error while creating Negotiation channel');
    // The chat takes the place of this page, so going back from it doesn't lead to the offer form.
    const enter = (rid: string) =>
      page.replace('ChatPage', { ProfileName: name, rid, roomType: 'p', image: roomPicture(rid) });
    if (known) return enter(known);
    // A new room needs both a name and the seller's user name. This is checked only after the
    // lookup, so that neither is required for a room that exists.
    if (!name || !product.shop.username) return failed();
    const made = await openRoomFor(product, name);
    if (made.is === 'done') return enter(made.group.rid);
    // Only a refusal is told here. Other outcomes end without a message from this method.
    if (made.is === 'refused') alert(made.reason || 'There was an error while creating Negotiation channel');
  };

  const send = async () => {
    // Turns the typed text into the amount that is both shown in the question and sent, so the
    // user confirms exactly what goes out.
    const price = wholeNumber(offer);
    if (!price) return alert('Enter Amount', 'please enter offer amount');
    const text = `Are you sure you want to make offer?\n“${inSentence(product.title)}”: ${inRupiah(price)}`;
    // Nothing has been sent up to here, so a no leaves the typed amount in place for another try.
    if (!(await page.ask({ title: 'Make Offer', text, yes: 'Yes', no: 'No' }))) return;
    const outcome = await makeOffer(product, price);
    if (outcome.is === 'refused') return alert('Error', outcome.text || 'Something went wrong', 'okay');
    // An offer that is neither refused nor done leaves the page open, with its amount still in the
    // field.
    if (outcome.is !== 'done') return;
    await alert('Success', messageOf(outcome.reply) || wordOf(words, 'offerSent'), 'okay');
    // The offer is already made at this point. A failure to read the cart goes to `unlessLeft`,
    // and the page closes as long as that doesn't throw.
    await readCart().catch(unlessLeft);
    page.close();
  };

  return (
    <FormPage>
      <ProductHead product={product} />
      <TextField
        label="Make Offer"
        placeholder="Enter Offer amount"
        keyboardType="number-pad"
        returnKeyType="done"
        value={offer}
        onChangeText={setOffer}
        right={
          <IconButton icon="information-outline" label="Info" color={themeColor} onPress={() => setShowsInfo(true)} />
        }
      />
      {offers.length > 0 && (
        <View style={styles.history}>
          <Text role="heading" style={styles.heading}>
            Bidding History
          </Text>
          {offers.map(({ price, at: moment }) => (
            <View key={`${moment} ${price}`} style={styles.offer}>
              <Text style={styles.text}>{dayjs(moment).isValid() ? dayjs(moment).format('MMMM Do, h:mm a') : ''}</Text>
              <Text style={styles.text}>{`Rp.${price}`}</Text>
            </View>
          ))}
        </View>
      )}
      <View style={styles.buttons}>
        <Button
          title="Negotiate with seller"
          look="outlined"
          onPress={() => void busy(negotiate)}
          style={styles.button}
        />
        <Button title="Make Offer" onPress={() => void busy(send)} style={styles.button} />
      </View>
      <Overlay isVisible={showsInfo} label="Info" onDismiss={() => setShowsInfo(false)} style={styles.info}>
        <Text role="heading" style={styles.heading}>
          Info
        </Text>
        <Text style={styles.text}>{INFO}</Text>
      </Overlay>
      <ModaLoading isVisible={isBusy} />
    </FormPage>
  );
}

/**
 * Declared below the component, which works because it is read only at rendering, after the module
 * has run.
 */
const INFO =
  'This is the amount you want to offer the seller for the product.First negotiate the amount with the seller and procced. Seller has all rights to cancel the order with incorrect negotiated amount.';

/**
 * The original price goes before the present one from `priceOf`. As `??` passes over only null and
 * undefined, a price of 0 is shown as `Price: 0`, and with no price at all the text is just
 * `Price: `.
 */
const ProductHead = ({ product }: { product: Product }) => (
  <View style={styles.head}>
    <ProductPicture product={product} style={styles.picture} />
    <View style={styles.texts}>
      <Text numberOfLines={3} style={styles.name}>
        {product.title}
      </Text>
      <Text style={styles.text}>{`Price: ${product.original_price ?? priceOf(product).now ?? ''}`}</Text>
      {product.shop.business_name !== '' && (
        <Text style={styles.small}>{`Product from: ${product.shop.business_name}`}</Text>
      )}
    </View>
  </View>
);

/**
 * The two buttons share the width equally through `flex: 1`, as does the text beside the picture,
 * which takes what the picture's 110 leaves.
 */
const styles = StyleSheet.create({
  head: { flexDirection: 'row', gap: space.m },
  picture: { width: 110, height: 110, borderRadius: radius.m },
  texts: { flex: 1, gap: space.xs },
  name: { ...type.heading, color: color.text },
  text: { ...type.body, color: color.text },
  small: { ...type.label, color: color.muted },
  history: { gap: space.s },
  heading: { ...type.heading, color: color.text },
  offer: { flexDirection: 'row', justifyContent: 'space-between', gap: space.m },
  buttons: { flexDirection: 'row', gap: space.m },
  button: { flex: 1 },
  info: { width: 340, gap: space.m, padding: space.xl },
});
