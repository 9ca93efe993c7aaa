/*
 * Lists the favourite products of one half of the market, page by page, with buttons to share a
 * product or take it out. Changes reach the list in two ways: a visit has it check itself, and
 * news of a turned heart either checks it again or removes that one product. The product being
 * shared is kept by the screen and not by its row, so a single Contacts dialog serves the whole
 * list.
 */
import { useState } from 'react';
import { Contacts } from '@/components/organism/chat/Contacts';
import { PagedList } from '@/components/organism/loading/PagedList';
import { usePagedList } from '@/components/organism/loading/usePagedList';
import { askFavourites } from '@/components/organism/market/catalogue';
import type { Half } from '@/components/organism/market/halves';
import { pressHeart, useHeart } from '@/components/organism/market/hearts';
import { heartTurned } from '@/components/organism/market/knownHearts';
import { NoProducts } from '@/components/organism/market/NoProducts';
import { openProduct } from '@/components/organism/market/openProduct';
import { ProductCard } from '@/components/organism/market/ProductCard';
import { ProductRow } from '@/components/organism/market/ProductRow';
import type { Product } from '@/components/organism/market/product';
import { productPages } from '@/components/organism/market/productPages';
import { useOnVisit } from '@/components/organism/useOnVisit';
import { color } from '@/config/theme';
import { useNews } from '@/platform/useNews';

/** The user's favourite products of one half of the market. */
export function FavouritesScreen({ route }: { route: { params: { from: Half } } }) {
  const { from } = route.params;
  const list = usePagedList(productPages((page, signal) => askFavourites(from, page, signal)));
  // Undefined means that nothing is being shared; closing the dialog sets it back to that.
  const [shared, share] = useState<Product>();
  const { check, remove } = list;
  useOnVisit(() => void list.visit(check));
  // Hearts that were pressed on other pages count too.
  useNews(heartTurned, ({ productId, isOn }) => void (isOn ? check() : remove(productId)));

  return (
    <>
      <PagedList
        list={list}
        onEndReachedThreshold={0.8}
        empty={<NoProducts />}
        row={product => <Favourite product={product} from={from} onShare={() => share(product)} />}
      />
      <Contacts product={shared} productsFrom={shared?.productsFrom} hideModal={() => share(undefined)} />
    </>
  );
}

function Favourite({ product, from, onShare }: { product: Product; from: Half; onShare: () => void }) {
  // Pressing Remove doesn't take the row out here. The row goes when heartTurned reports to the
  // screen that the heart is off.
  const { isBusy } = useHeart(product);
  return (
    <ProductCard
      buttons={[
        { title: 'Share', tint: color.muted, run: onShare },
        { title: 'Remove', tint: color.danger, isBusy, run: () => pressHeart(product, from) },
      ]}
    >
      <ProductRow product={product} look="favourite" onPress={() => openProduct('list', product)} />
    </ProductCard>
  );
}
