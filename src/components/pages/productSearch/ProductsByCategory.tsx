/*
 * Shows a grid of products, loaded page by page and narrowed by what the route asks for. The
 * route's values become one query, `productPages` adds the page number to it for each request, and
 * the list from `usePagedList` feeds the tiles. The half of the market goes along to the opened
 * product and to the heart button, too.
 */
import { PagedList } from '@/components/organism/loading/PagedList';
import { usePagedList } from '@/components/organism/loading/usePagedList';
import { askProducts } from '@/components/organism/market/catalogue';
import { HeartButton } from '@/components/organism/market/HeartButton';
import type { Half } from '@/components/organism/market/halves';
import { NoProducts } from '@/components/organism/market/NoProducts';
import { openProduct } from '@/components/organism/market/openProduct';
import { ProductTile } from '@/components/organism/market/ProductTile';
import { productPages } from '@/components/organism/market/productPages';
import { useTrait } from '@/config/traits';

export type ProductsAskedFor = {
  from: Half;
  /** The category's name; empty for all categories. */
  name: string;
  subCategory?: string;
  /** One of the partner malls. */
  mallName?: string;
  /**
   * Without it, the products are asked for as 'products'.
   */
  desc?: 'products' | 'topRated';
};

/** The products of a category or of a whole half of the market, two in a row. */
export function ProductsByCategory({ route }: { route: { params: ProductsAskedFor } }) {
  const { from, name, mallName = '', subCategory = '', desc } = route.params;
  const isNarrowed = useTrait('goodsBySubCategory');
  // If the trait is off, a subcategory in the route is sent as an empty text, so the query names
  // the category alone.
  const query = { productsFrom: from, mallName, category: name, subCategory: isNarrowed ? subCategory : '' };
  const list = usePagedList(
    productPages((page, signal) =>
      askProducts({ ...query, page }, signal, desc === 'topRated' ? 'topRated' : 'products'),
    ),
  );
  return (
    <PagedList
      list={list}
      numColumns={2}
      onEndReachedThreshold={0.8}
      empty={<NoProducts />}
      row={product => (
        <ProductTile
          product={product}
          onPress={() => openProduct('list', product, from)}
          heart={<HeartButton product={product} productsFrom={from} />}
        />
      )}
    />
  );
}
