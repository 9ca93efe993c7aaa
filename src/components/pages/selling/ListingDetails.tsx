/*
 * Decides from the route's parameters whether the form starts a new listing or changes one, and
 * loads the kept draft before it shows the form. The form takes its start values once, so it
 * mustn't be mounted before the draft is there.
 */
import { useState } from 'react';
import { record, text } from '@/api/read';
import { Waiting } from '@/components/Layout/Waiting';
import { useKept } from '@/components/organism/drafts/useKept';
import { categoriesOf } from '@/components/organism/market/catalogue';
import { NoProducts } from '@/components/organism/market/NoProducts';
import type { ScreenProps } from '@/navigation/go';
import { ListingForm } from './ListingForm';
import { blankListing, entriesOf } from './listingEntries';
import { listingOf } from './ownListings';

export type ListingFormParams =
  | {
      /** The category that a new listing begins with. */
      item?: unknown;
      categories?: unknown;
      /** The listing to change. */
      data?: unknown;
    }
  | undefined;

/** The page that puts something up for sale, or changes a listing. */
export function ListingDetails({ route }: ScreenProps<'ListingDetails'>) {
  const { item, categories, data } = route.params ?? {};
  // Missing or empty `data` means a new listing. Data that has keys but can't be read as a listing
  // leads to `NoProducts`, not to a blank form.
  const isChange = Object.keys(record(data)).length > 0;
  const [listing] = useState(() => (isChange ? listingOf(data) : undefined));
  // Each changed listing has a draft of its own, such as `change-42` for the id 42, while new
  // listings share the one called `listing`.
  const draft = listing ? `change-${listing._id}` : 'listing';
  const kept = useKept(draft);
  if (isChange && !listing) return <NoProducts />;
  if (!kept) return <Waiting />;
  return (
    <ListingForm
      listing={listing}
      start={listing ? entriesOf(listing) : blankListing(text(record(item).name))}
      categories={categoriesOf([...categoriesOf(categories), ...(item ? [item] : [])])}
      draft={draft}
      kept={kept}
    />
  );
}
