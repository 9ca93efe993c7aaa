import { unlessLeft } from '@/api/asker';
import { change, type Outcome } from '@/api/call';
import { onlyOnce } from '@/api/onlyOnce';
import { isRecord, text } from '@/api/read';
import type { Watch } from '@/api/request';
import { formFileOf } from '@/components/organism/drafts/files';
import { formOf } from '@/components/organism/forms/formOf';
import { localDateText } from '@/components/organism/forms/localDateText';
import { measure, wholeNumber } from '@/components/organism/forms/numbers';
import { edition } from '@/config/edition';
import { entries as stored } from '@/store/storage';
import type { Entries } from './entries';
import { endsAt, type Listing, listingNow, newestListings, withdraw } from './listings';

type Field = Parameters<typeof formOf>[0][number];

/** A listing as the marketplace takes it. One that is changed tells which it is, and keeps its photos. */
export function fieldsOf(entries: Entries, usualAddressId: string, listing?: Listing): Field[] {
  const { color, size, minimumPurchase, price, quantiy, photos, film } = entries;
  const variant = {
    color,
    minimum_purchase: wholeNumber(minimumPurchase),
    status: true,
    size,
    base_price: wholeNumber(price),
    quantity: wholeNumber(quantiy),
    discount_price: 0,
  };
  const measures = (['weight', 'length', 'width', 'height'] as const).map(
    (name): Field => [name, measure(entries[name]) ?? ''],
  );
  return [
    ['title', entries.title],
    ['category', entries.category],
    ['subCategory', entries.subCategoryName],
    ['condition', entries.condition],
    ['expiryDate', localDateText(new Date(entries.expiryDate))],
    ['description', entries.description],
    ...measures,
    // The marketplace reads this field as JSON.
    ['appName', JSON.stringify(edition().variant)],
    ['productsFrom', 'minimart'],
    ['pickUpAddressId', entries.address?._id || usualAddressId],
    ['variants', JSON.stringify([variant])],
    ['shipping', JSON.stringify(entries.shippingType)],
    ['makeOffer', String(entries.makeOffer)],
    ['sellToMerchant', String(entries.sellToMerchant)],
    ...(listing
      ? [['productId', listing._id] as const]
      : photos.map((photo): Field => ['productImages', formFileOf(photo)])),
    ...(film ? [['productVideos', formFileOf(film)] as const] : []),
  ];
}

/** What tells a listing from others until it is known to be there, and what else was in its form. */
type Attempt = { title: string; expiryDate: string; said: string };

const attemptOf = ({ title, expiryDate, photos, ...others }: Entries): Attempt => ({
  title: title.trim(),
  expiryDate,
  said: JSON.stringify([others, photos.map(({ kept }) => kept)]),
});
const nameOf = ({ title, expiryDate }: Attempt) => `${expiryDate} ${title}`;

/** Attempts outlive the app, as the form does. */
function memory(entry: string) {
  return {
    async get(): Promise<Attempt | undefined> {
      const kept: unknown = JSON.parse((await stored.get(entry)) ?? 'null');
      if (!isRecord(kept)) return undefined;
      return { title: text(kept.title), expiryDate: text(kept.expiryDate), said: text(kept.said) };
    },
    set: (attempt: Attempt) => stored.set(entry, JSON.stringify(attempt)),
    delete: () => stored.remove(entry),
  };
}
/** Sent without an answer. */
const unanswered = memory('draft.sentListing');
/** Sent again since, because it wasn't there. It can still arrive. */
const late = memory('draft.lateListing');

const sendOnce = onlyOnce<Attempt>({
  async get(name) {
    const last = await unanswered.get();
    return last && nameOf(last) === name ? last : undefined;
  },
  set: (_name, attempt) => unanswered.set(attempt),
  delete: unanswered.delete,
});

const LOOKS = 3;
const PAUSE = 2000;
const pause = () => new Promise(resolve => setTimeout(resolve, PAUSE));

/** What is on sale under this name until this second. */
async function copiesOf({ title, expiryDate }: Attempt): Promise<Listing[]> {
  const end = new Date(expiryDate);
  return (await newestListings('selling')).filter(listing => listing.title === title && endsAt(listing, end));
}

/** What was sent may still be on its way, so there are a few looks. */
async function find(attempt: Attempt): Promise<Listing | undefined> {
  for (let look = 1; ; look += 1) {
    const [found] = await copiesOf(attempt);
    if (found || look === LOOKS) return found;
    await pause();
  }
}

/** Withdraws what came after all, although it had been sent again. */
export async function withdrawLate(): Promise<void> {
  const attempt = await late.get();
  if (!attempt) return;
  for (let look = 1; look <= LOOKS; look += 1) {
    const [, ...others] = await copiesOf(attempt);
    for (const other of others) await withdraw(other);
    await pause();
  }
  await late.delete();
}

/** Whether the listing that got no answer is there after all, for a form that opens again. */
export async function hasArrived(): Promise<boolean> {
  const former = await unanswered.get();
  if (!former || !(await find(former))) return false;
  await unanswered.delete();
  return true;
}

export type Published =
  Outcome | { is: 'found' /** It is there as it was before the last changes. */; isOlder: boolean };

/** Puts a listing up for sale, once, whatever becomes of the answer and of the app. */
export async function publish(entries: Entries, usualAddressId: string, watch: Watch = {}): Promise<Published> {
  const attempt = attemptOf(entries);
  try {
    const former = await unanswered.get();
    // It may have got another name since.
    if (former && nameOf(former) !== nameOf(attempt) && (await hasArrived())) return { is: 'found', isOlder: true };
    const outcome = await sendOnce(nameOf(attempt), {
      begin: () => attempt,
      send: async () => {
        if (former) await late.set(former);
        const body = await formOf(fieldsOf(entries, usualAddressId));
        return change('market.createProductVariant', { body, ...watch });
      },
      find,
    });
    if (outcome.is === 'unclear') return outcome;
    void withdrawLate().catch(() => undefined);
    return outcome.is === 'found' ? { is: 'found', isOlder: (former?.said ?? attempt.said) !== attempt.said } : outcome;
  } catch (error) {
    return unlessLeft(error) ?? { is: 'unclear' };
  }
}

const isAs = (listing: Listing, { title, description, expiryDate, price }: Entries) =>
  listing.title === title.trim() &&
  listing.description === description.trim() &&
  listing.piece.base_price === wholeNumber(price)?.trim() &&
  endsAt(listing, new Date(expiryDate));

/** Changes a listing. What was sold meanwhile stays sold: a quantity that the seller left alone goes as it stands now. */
export async function update(listing: Listing, entries: Entries, watch: Watch = {}): Promise<Outcome> {
  try {
    const isTouched = entries.quantiy !== listing.piece.quantity;
    const quantiy = (!isTouched && (await listingNow(listing._id))?.piece.quantity) || entries.quantiy;
    const body = await formOf(fieldsOf({ ...entries, quantiy }, '', listing));
    const outcome = await change('market.updateProductVariant', { body, ...watch });
    if (outcome.is !== 'unclear') return outcome;
    const now = await listingNow(listing._id);
    return now && isAs(now, entries) ? { is: 'done', reply: undefined } : outcome;
  } catch (error) {
    return unlessLeft(error) ?? { is: 'unclear' };
  }
}
