/*
 * Shows the price of the product or its variant, with the old price struck through if it is
 * reduced, and a row of buttons beside it. Which buttons appear depends on the half of the market,
 * on a trait of the edition and on who is looking. Chatting and sharing first go through
 * requireAccount. While a chat is being opened, `isBusy` disables the whole row, so a second chat
 * can't be started meanwhile.
 */
import { StyleSheet, View } from 'react-native';
import { initChat } from '@/components/organism/chat/initChat';
import { IconButton } from '@/components/organism/IconButton';
import type { Half } from '@/components/organism/market/halves';
import { priceOf } from '@/components/organism/market/price';
import type { Product, ProductVariant } from '@/components/organism/market/product';
import { requireAccount } from '@/components/organism/session/requireAccount';
import { Text } from '@/components/organism/Text';
import { useBusy } from '@/components/organism/useBusy';
import { inRupiah } from '@/components/organism/wallet/rupiah';
import { edition, useEdition } from '@/config/edition';
import { settings } from '@/config/settings';
import { color, space, type } from '@/config/theme';
import { useTrait } from '@/config/traits';
import { openPage } from '@/navigation/go';
import { toast } from '@/platform/notices';
import { share } from '@/platform/share';
import { useAppSelector } from '@/store/store';
import { useText } from '@/translations/useText';
import { useWords, wordOf } from '@/translations/words';
import { words } from './words';

type Props = { product: Product; variant?: ProductVariant; half: Half };

/**
 * Opens the chat with the shop's owner. The chat server knows people by their number, which shops write with another
 * character before it.
 */
async function chatWith(phone: string, givenName: string) {
  // Serves both cases: a shop without a usable number, and a number that initChat reports as
  // unknown.
  const sayNobody = () => toast(wordOf(words, 'nobodyToAsk'), 'long');
  // "0812" becomes "812". An empty text or a single character leaves nothing, and then the chat
  // isn't tried.
  const userName = phone.slice(1);
  if (userName) await initChat(userName, { givenName, whenUnknown: sayNobody });
  else sayNobody();
}

function shareProduct({ _id }: Product) {
  // The address carries the edition's variant in its path. The id is encoded below, so that
  // special characters in it can't break the query.
  const page = `${settings.publicSite}/marketplace/${edition().variant}`;
  return share({ title: 'Share product', message: '', url: `${page}?productId=${encodeURIComponent(_id)}` });
}

/** The product's price, with ways to chat about it or share it. */
export function PriceBar({ product, variant, half }: Props) {
  const t = useText('app');
  const w = useWords(words);
  const { themeColor } = useEdition();
  const asksSeller = useTrait('chatWithSeller');
  const isGuest = !useAppSelector(({ auth }) => auth.isLoggedIn);
  // Compares user names, to keep owners from making an offer for their own product.
  const isOwn = useAppSelector(({ userData }) => userData.user.username === product.shop.username);
  const { isBusy, busy } = useBusy();
  // `now` is undefined when there is no price, which is then said in words. `before` is shown only
  // together with a reduction.
  const { now, before, isReduced } = priceOf(product, variant);
  const { shop, pickUpAddress } = product;
  // The first address counts. With an empty list this is undefined, and the chat then falls back
  // to its empty defaults and says that there is nobody to ask.
  const [pickUp] = pickUpAddress;
  const isMinimart = half === 'minimart';

  // The account comes first and the busy state after it, so the buttons aren't disabled while the
  // user is still being asked to log in.
  const chat = (phone = '', name = '') => requireAccount(() => void busy(() => chatWith(phone, name)));
  // The order here is the order on the screen. Two entries share an icon and can both be there in
  // the minimart, so the label serves as the key. `as const` keeps the icons' names as exact types
  // instead of plain strings.
  const buttons = [
    {
      icon: 'percent-outline',
      label: w('makeOffer'),
      isThere: isMinimart && product.makeOffer && !isGuest && !isOwn,
      // Hands over the whole product, not just its id.
      press: () => openPage('MakeOffer', { item: product }),
    },
    {
      icon: 'message-outline',
      label: w('askPickUp'),
      isThere: isMinimart,
      press: () => chat(pickUp?.phone, pickUp?.fullName),
    },
    { icon: 'message-outline', label: w('askSeller'), isThere: asksSeller, press: () => chat(shop.phone, shop.name) },
    {
      icon: 'share-variant',
      label: t('share'),
      isThere: true,
      press: () => requireAccount(() => void shareProduct(product)),
    },
  ] as const;
  return (
    <View style={[styles.bar, { backgroundColor: themeColor }]}>
      <View style={styles.prices}>
        <Text style={styles.now}>{now === undefined ? w('noPrice') : inRupiah(now)}</Text>
        {isReduced && before !== undefined && <Text style={styles.before}>{inRupiah(before)}</Text>}
      </View>
      {buttons.map(
        ({ icon, label, isThere, press }) =>
          isThere && (
            <IconButton key={label} icon={icon} label={label} color={color.white} disabled={isBusy} onPress={press} />
          ),
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  bar: { minHeight: 60, flexDirection: 'row', alignItems: 'center', paddingLeft: space.l, paddingRight: space.xs },
  prices: { flex: 1, paddingVertical: space.s },
  now: { ...type.title, color: color.white },
  before: { ...type.label, color: color.white, textDecorationLine: 'line-through' },
});
