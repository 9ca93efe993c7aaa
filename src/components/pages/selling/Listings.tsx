/*
 * Serves three routes with one list of the user's listings, and `lists` holds what differs between
 * them. Rows on sale can be shared, withdrawn or opened for a change; the others offer only
 * `Relist`. The list is brought up to date on a visit and when news of orders or goods comes in. A
 * successful withdrawal removes its row directly.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { tellFailure } from '@/api/tellFailure';
import { Contacts } from '@/components/organism/chat/Contacts';
import { PagedList } from '@/components/organism/loading/PagedList';
import { usePagedList } from '@/components/organism/loading/usePagedList';
import { goodsChanged } from '@/components/organism/market/goodsEvents';
import { NoProducts } from '@/components/organism/market/NoProducts';
import { ProductCard } from '@/components/organism/market/ProductCard';
import { ProductRow } from '@/components/organism/market/ProductRow';
import { orderChanged } from '@/components/organism/orders/orderChanged';
import { Text } from '@/components/organism/Text';
import { useBusy } from '@/components/organism/useBusy';
import { useNewsInFront } from '@/components/organism/useNewsInFront';
import { useOnVisit } from '@/components/organism/useOnVisit';
import { color, type } from '@/config/theme';
import { openPage, type ScreenProps, usePage } from '@/navigation/go';
import { type Listing, listingPages } from './ownListings';
import { withdrawListing } from './submitListing';

/** The categories are passed on to the form that changes a listing. */
export type ListingsParams = { categories?: unknown } | undefined;

/**
 * For listings on sale or expired the price is that of the piece, while the sold list reads the
 * listing's own `base_price`.
 */
const ofPiece = ({ piece }: Listing) => piece.base_price;

/** The differences between the lists. */
const lists = {
  Selling: {
    standing: 'selling',
    price: ofPiece,
    note: ({ piece }: Listing) => `Quantity left: ${piece.quantity}`,
    isOnSale: true,
  },
  Expired: {
    standing: 'expired',
    price: ofPiece,
    note: ({ piece }: Listing) => `Quantity: ${piece.quantity}`,
    isOnSale: false,
  },
  Sold: {
    standing: 'sold',
    // Without a price the row shows just `Rp ` and no number.
    price: ({ base_price }: Listing) => base_price ?? '',
    note: ({ subtitle }: Listing) => subtitle,
    isOnSale: false,
  },
} as const;

/** A list of the user's listings: for sale, expired or sold. */
export function Listings({ route }: ScreenProps<keyof typeof lists>) {
  // The route's name is the key into `lists`, so a route for this page needs an entry of the same
  // name there.
  const { standing, price, note, isOnSale } = lists[route.name];
  const list = usePagedList(listingPages(standing));
  const { busyWith, busy } = useBusy();
  const page = usePage();
  // The listing being shared. Setting it hands a product to `Contacts`, and `hideModal` clears it
  // again.
  const [shared, share] = useState<Listing>();
  const { loading, refresh, renew, remove } = list;
  // Another page may have changed any of the listings.
  useOnVisit(() => void list.visit());
  // A changed order always leads to `renew`, whereas changed goods start over with `refresh` if
  // the first load is still running.
  useNewsInFront(orderChanged, () => void renew());
  // The running load may be older than the change, so it begins again.
  useNewsInFront(goodsChanged, () => void (loading === 'first' ? refresh() : renew()));

  const cancelSale = async (listing: Listing) => {
    const text = `Do you want to cancel sell of ${listing.title}?`;
    if (!(await page.ask({ title: 'Are you sure?', text, yes: 'YES', no: 'NO' }))) return;
    const outcome = await withdrawListing(listing);
    // The row goes without loading the list again. After any other outcome the list is renewed,
    // because the listing may no longer be as shown.
    if (outcome.is === 'done') return remove(listing._id);
    tellFailure(outcome);
    void renew();
  };
  // Built for each row at rendering, from the route's `isOnSale`.
  const buttonsOf = (listing: Listing) =>
    isOnSale
      ? [
          { title: 'Share', tint: color.muted, run: () => share(listing) },
          {
            title: 'CANCEL SALE',
            tint: color.danger,
            isBusy: busyWith.includes(listing._id),
            // The listing's id is the key for `busy`, so only the row being withdrawn shows as
            // busy and the others stay usable.
            run: () => busy(() => cancelSale(listing), listing._id),
          },
        ]
      : [{ title: 'Relist', run: () => openPage('RelistItem', { item: listing.received }) }];
  // Passes on the listing as it was received, not the one read from it, since the form's page
  // reads the raw data itself with `listingOf`.
  const edit = ({ received }: Listing) =>
    openPage('ListingDetails', { data: received, categories: route.params?.categories });

  return (
    <View style={styles.page}>
      <PagedList
        list={list}
        onEndReachedThreshold={0.8}
        empty={<NoProducts />}
        row={listing => (
          <ProductCard buttons={buttonsOf(listing)}>
            <ProductRow
              product={listing}
              look="favourite"
              price={`Rp ${price(listing)}`}
              onPress={isOnSale ? () => edit(listing) : undefined}
            >
              {note(listing) !== '' && (
                <Text numberOfLines={2} style={styles.note}>
                  {note(listing)}
                </Text>
              )}
            </ProductRow>
          </ProductCard>
        )}
      />
      <Contacts product={shared} hideModal={() => share(undefined)} />
    </View>
  );
}

/**
 * `flex: 1` gives the list the height of the page to scroll in.
 */
const styles = StyleSheet.create({
  page: { flex: 1 },
  note: { ...type.label, color: color.muted },
});
