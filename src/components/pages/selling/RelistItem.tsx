/*
 * Opens a form for the quantity and expiry date of a listing that is to be sold again, starting
 * from the values of a stored draft. The outer component finds the listing and waits for the
 * draft, and the inner one checks and sends the entries. Success can be learnt in two ways, from
 * the answer to the request or from news that arrives later, and both end the draft and close the
 * page.
 */
import { useState } from 'react';
import { useArrivedLate } from '@/api/once/useArrivedLate';
import { at, text } from '@/api/read';
import { FormPage } from '@/components/Layout/FormPage';
import { Waiting } from '@/components/Layout/Waiting';
import { Button } from '@/components/organism/Button';
import { useFormDraft } from '@/components/organism/drafts/useDraft';
import { useKept } from '@/components/organism/drafts/useKept';
import { FormField } from '@/components/organism/forms/FormField';
import { useForm } from '@/components/organism/forms/useForm';
import { ModaLoading } from '@/components/organism/ModaLoading';
import { NoProducts } from '@/components/organism/market/NoProducts';
import { useBusy } from '@/components/organism/useBusy';
import { type ScreenProps, usePage } from '@/navigation/go';
import { alert } from '@/platform/notices';
import { useText } from '@/translations/useText';
import { ExpiryField } from './ExpiryField';
import { type Listing, listingOf } from './ownListings';
import { relist, relistChecks } from './relist';
import { changeListing } from './submitListing';

/** Puts something that was sold or has expired up for sale again. */
export function RelistItem({ route }: ScreenProps<'RelistItem'>) {
  // Worked out on the first render and then kept, so the page stays with one listing while it is
  // open.
  const [listing] = useState(() => listingOf(route.params.item));
  // Hooks have to run on every render, so this stands before the check for a missing listing and
  // needs the `?.`.
  const kept = useKept(`relist-${listing?._id}`);
  if (!listing) return <NoProducts />;
  return kept ? <RelistForm listing={listing} kept={kept} /> : <Waiting />;
}

type Props = { listing: Listing; kept: Record<string, unknown> };

function RelistForm({ listing, kept }: Props) {
  const page = usePage();
  const t = useText('ListingDetails');
  // The spelling `quantiy` ties the stored draft to this form and its field, so it has to change
  // everywhere or nowhere.
  const form = useForm(() => ({ quantiy: text(at(kept, 'quantiy')), expiryDate: text(at(kept, 'expiryDate')) }));
  // Must be the same key that `useKept` reads above, or the draft wouldn't be found again.
  const draft = useFormDraft(`relist-${listing._id}`, form);
  const { isBusy, busy } = useBusy();

  // Wrong entries stop it before any request. After an end other than 'done', the form and its
  // draft stay for another try. It also waits for `finish`, so the page remains busy until the
  // draft has ended.
  const send = async () => {
    const wrong = form.check(relistChecks(listing));
    if (wrong) return alert('', wrong);
    const outcome = await relist(listing, form.values());
    if (outcome.is === 'refused') alert('Failed', outcome.text);
    if (outcome.is !== 'done') return;
    alert(listing.title, 'Item relisted successfully.');
    await finish();
  };
  const finish = async () => {
    await draft.end();
    page.close(2);
  };
  // The news may concern another listing, hence the comparison of ids.
  useArrivedLate(changeListing, ({ id }) => {
    if (id === listing._id) void finish();
  });

  return (
    <FormPage>
      <FormField
        form={form}
        name="quantiy"
        label={t('quantiy')}
        isRequired
        placeholder="Add quantiy"
        keyboardType="number-pad"
        returnKeyType="done"
      />
      <ExpiryField form={form} />
      <Button title="Relist" busy={isBusy} onPress={() => void busy(send)} />
      <ModaLoading isVisible={isBusy} desc="Requesting..." />
    </FormPage>
  );
}
