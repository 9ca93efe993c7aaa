/*
 * A fixed title and picture for a list without products.
 */
import { EmptyState } from '../EmptyState';

export const NoProducts = () => (
  <EmptyState title="No Products Found" image={require('@/resource/icons/error_yellow.png')} />
);
