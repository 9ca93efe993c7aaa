/*
 * Holds the form for a new or changed listing, from restoring a draft to sending the entries. On
 * opening, `goOn` settles whether the kept draft is used, then takes in a photo or video that was
 * picked for it. `send` waits for the files to be copied, checks the entries and submits them with
 * progress and a way to stop. Success, reported at once or late, goes through `finish`, which ends
 * the draft before closing the page. The form's id ties a new listing to its late reply.
 */
import { useEffect, useEffectEvent, useState } from 'react';
import { StyleSheet } from 'react-native';
import { useArrivedLate } from '@/api/once/useArrivedLate';
import { at, text } from '@/api/read';
import { ownShopOf } from '@/api/shopToken';
import { FormPage } from '@/components/Layout/FormPage';
import { addressOf } from '@/components/organism/addresses/address';
import { Button } from '@/components/organism/Button';
import { drafts } from '@/components/organism/drafts/drafts';
import { dropFilesOf } from '@/components/organism/drafts/files';
import { pickedFor } from '@/components/organism/drafts/picking';
import { useFormDraft } from '@/components/organism/drafts/useDraft';
import { FormFields } from '@/components/organism/forms/FormFields';
import { useForm } from '@/components/organism/forms/useForm';
import { ModaLoading } from '@/components/organism/ModaLoading';
import type { Category } from '@/components/organism/market/catalogue';
import { Text } from '@/components/organism/Text';
import { useBusy } from '@/components/organism/useBusy';
import { useLate } from '@/components/organism/useLate';
import { color, type } from '@/config/theme';
import { openPage, usePage } from '@/navigation/go';
import { alert } from '@/platform/notices';
import { store, useAppSelector } from '@/store/store';
import { useText } from '@/translations/useText';
import { useWords } from '@/translations/words';
import { ExpiryField } from './ExpiryField';
import { FilmRow } from './FilmRow';
import {
  CategoryFields,
  ConditionField,
  FormNote,
  PickUpField,
  PriceField,
  ShippingField,
  SizeField,
  SwitchField,
} from './fields';
import { checksFor, filesOf, isUntouched, type ListingEntries, withDraft } from './listingEntries';
import type { Listing } from './ownListings';
import { PhotoRow } from './PhotoRow';
import { addListing, changeIn, changeListing, isListingAsSent } from './submitListing';
import { useTaking } from './useTaking';
import { words } from './words';

type Props = {
  /** The listing to change; left out for a new one. */
  listing?: Listing;
  start: ListingEntries;
  categories: readonly Category[];
  draft: string;
  /** The entries that were typed at an earlier visit. */
  kept: Record<string, unknown>;
};

/** Whether the user has a shop. If not, they are asked to open one. */
function canSell(): boolean {
  // Returns at once, without waiting for the answer to the question. A user who says yes is sent
  // to another page, and the action that asked doesn't go on.
  if (store.getState().userData.shopToken) return true;
  alert(
    '',
    'Please become a merchant to sell items',
    [
      { text: 'NO', style: 'cancel' },
      { text: 'YES', onPress: () => openPage('SellerOptions', { hide: false, fromHamburger: 'listingDetails' }) },
    ],
    { cancelable: false },
  );
  return false;
}

export function ListingForm({ listing, start, categories, draft, kept }: Props) {
  const page = usePage();
  const t = useText('ListingDetails');
  const w = useWords(words);
  // `start` is only the beginning. A kept draft is laid over it later, in `goOn`, once the user
  // has agreed.
  const form = useForm(() => start);
  /** The draft of a change counts only if the listing itself is still the same. */
  const from = listing && JSON.stringify(start);
  /**
   * The form's id. It stays the same when the form opens again, so that a listing that was sent from it still belongs
   * to it.
   */
  const [id, setId] = useState(() => text(kept.form) || `${Date.now()}`);
  // `from` and the id are stored along with the entries. `goOn` compares `from` at the next visit,
  // and the id is read back as `kept.form`.
  const { end } = useFormDraft(draft, form, values => ({ ...values, from, form: id }));
  const taking = useTaking(form, draft);
  const { isBusy, busy } = useBusy();
  /** Waiting for photos and the video that are still being copied. */
  const [isWaiting, setWaiting] = useState(false);
  const [sending, setSending] = useState<{ part: number; stop: () => void }>();
  const isMerchant = useAppSelector(state => ownShopOf(state)?.shop_account_type === 'merchant');

  // As an effect event, it sees the latest props and state without being a dependency of the
  // effect below. Changes to the entries therefore don't start it again.
  const goOn = useEffectEvent(async () => {
    const draftNow = withDraft(start, kept);
    // For a new listing `from` is undefined and is compared as an empty text. For a change, any
    // difference in the listing's start entries makes the draft outdated. A draft that equals the
    // start isn't worth a question either.
    const hasDraft = text(kept.from) === (from ?? '') && !isUntouched(draftNow, start);
    const wanted =
      hasDraft &&
      (await page.ask({ title: w('goOn'), text: text(kept.title), yes: w('yes'), no: w('no') }, { waits: true }));
    // The page may have been closed while the question was open. Nothing is restored or dropped
    // then, so the draft stays for the next visit.
    if (!page.isOpen()) return;
    if (wanted) form.set(draftNow);
    else {
      // Reached when the user declines, and also when there was no usable draft. The entries then
      // count as a new form, so a late reply to the old id no longer matches it.
      setId(`${Date.now()}`);
      await drafts.end(draft);
    }
    // Has to come after `form.set`, because the files are taken from the present entries. Any
    // earlier, the files of an accepted draft would be missing from that list.
    await dropFilesOf(draft, filesOf(form.values()));
    const { photo, film } = await pickedFor(draft);
    // What was picked belonged to the draft that the user has just declined, so it isn't added.
    // Without any draft to ask about, it still is.
    if (hasDraft && !wanted) return;
    // A picked photo is added only to a new listing, but a video also to one that is changed. They
    // are added one after the other.
    if (photo && !listing) await taking.addPhoto(photo);
    if (film) await taking.addFilm(film);
  });
  // Running under the same `busy` as the send button ties the button's busy state to the restoring
  // too. `void` keeps the promise from being returned to React as a cleanup.
  useEffect(() => void busy(() => goOn()), [busy]);

  const send = async () => {
    if (!canSell()) return;
    // The listing isn't sent without all photos and the video that its seller has added.
    setWaiting(true);
    // Taken before the entries are checked and read, so that files which finish copying during the
    // wait are part of both.
    const hasAll = await taking.hasAll();
    setWaiting(false);
    if (!hasAll) return;
    // Read from the store after the wait, not from the render, so that the shop and the address
    // are the present ones.
    const state = store.getState();
    if (ownShopOf(state)?.shopFor === 'mall') return alert('Error', t('cannotSellOnMinimart'));
    const usual = addressOf(state.marketplace.selectedAddress);
    // The checks differ between a new listing and a change, and get the user's selected address. A
    // result is the text to show, and ends the sending.
    const wrong = form.check(checksFor(listing, usual));
    if (wrong) return alert('', wrong);

    // A new controller for each attempt, since an aborted one stays aborted and would stop the
    // next attempt at once.
    const stopping = new AbortController();
    const show = (part: number) => setSending({ part, stop: () => stopping.abort() });
    const watch = { signal: stopping.signal, onProgress: show };
    // Shows the progress window before the first report of progress comes in.
    show(0);
    // Read once, so that the request and the title in the notice come from the same entries.
    const entries = form.values();
    const sent = listing
      ? changeListing(changeIn(listing, entries), watch)
      : addListing({ form: id, entries, usualAddressId: usual?._id ?? '' }, watch);
    // `finally` closes the progress window on failure too. A rejection still goes on to the
    // caller, and the lines below are skipped.
    const { is, ...more } = await sent.finally(() => setSending(undefined));
    if (is === 'refused') alert('Alert', text(at(more, 'text')));
    // Any outcome other than `done` leaves the page and the draft as they are, so the user can try
    // again.
    if (is !== 'done') return;
    alert(entries.title.trim(), listing ? 'Updated successfully' : 'Added successfully');
    await finish();
  };
  const finish = async () => {
    await end();
    page.close();
  };
  // If the form was changed since, its entries are still to be sent.
  useArrivedLate(addListing, said => {
    // The id alone isn't enough: entries edited after sending would be lost if the page closed on
    // the old reply.
    if (said.form === id && isListingAsSent(said, form.values())) void finish();
  });
  useArrivedLate(changeListing, said => {
    // The change is worked out again from the present entries and compared as JSON text. That
    // comparison depends on the order of the keys, so `changeIn` has to build them in a steady
    // order.
    if (listing && JSON.stringify(said) === JSON.stringify(changeIn(listing, form.values()))) void finish();
  });

  return (
    <FormPage>
      {isMerchant && <SwitchField form={form} name="sellToMerchant" label={t('merchantSwitch')} />}
      <SwitchField form={form} name="makeOffer" label={t('biddingText')} />
      <PhotoRow
        form={form}
        images={listing?.images}
        coming={taking.photosComing}
        onAdd={() => openPage('TakePhoto', { addMedia: photo => void taking.addPhoto(photo) })}
      />
      <FormNote>{t('tip')}</FormNote>
      <FilmRow form={form} stored={listing?.videos[0]} coming={taking.filmComing} onPick={taking.chooseFilm} />
      <CategoryFields form={form} given={categories} />
      <FormFields
        form={form}
        rows={[
          { name: 'title', label: t('title'), isRequired: true, placeholder: t('addTitle') },
          {
            name: 'description',
            label: t('description'),
            isRequired: true,
            placeholder: t('writeDescription'),
            hint: t('descriptionNote'),
            multiline: true,
          },
        ]}
      />
      <ExpiryField form={form} />
      <ConditionField form={form} />
      <Text role="heading" style={styles.heading}>
        Product Variant
      </Text>
      <FormFields form={form} rows={[{ name: 'color', label: 'Color', placeholder: 'Type product color' }]} />
      <SizeField form={form} />
      <FormFields
        form={form}
        rows={[
          {
            ...numeric,
            name: 'minimumPurchase',
            label: 'Minimum Purchase',
            placeholder: 'Type minmum product purchase',
          },
        ]}
      />
      <PriceField form={form} listing={listing} />
      <FormFields
        form={form}
        rows={[{ ...numeric, name: 'quantiy', label: t('quantiy'), placeholder: t('addQuantity') }]}
      />
      <ShippingField form={form} />
      <PickUpField form={form} isChange={listing !== undefined} canSell={canSell} />
      <FormNote>{t('dimensionNote')}</FormNote>
      <FormFields
        form={form}
        rows={[
          { ...numeric, name: 'width', label: t('Width'), placeholder: t('widthCm') },
          { ...numeric, name: 'length', label: t('Length'), placeholder: t('lengthCm') },
          { ...numeric, name: 'height', label: t('Height'), placeholder: t('heightCm') },
          { ...numeric, name: 'weight', label: t('Weight'), placeholder: t('weightKg') },
        ]}
      />
      <Button title={t(listing ? 'updatePost' : 'post')} busy={isBusy} onPress={() => void busy(send)} />
      <ModaLoading
        isVisible={useLate(isWaiting, 300)}
        desc="Requesting..."
        part={taking.filmComing?.part}
        onCancel={taking.filmComing?.stop}
      />
      <ModaLoading
        isVisible={sending !== undefined}
        desc="Requesting..."
        part={sending?.part}
        onCancel={sending?.stop}
      />
    </FormPage>
  );
}

/**
 * Shared by the numeric rows above. It may stand below the component, as it is read only at
 * rendering, when the module has already run.
 */
const numeric = { isRequired: true, keyboardType: 'numeric' } as const;

const styles = StyleSheet.create({ heading: { ...type.heading, color: color.text } });
