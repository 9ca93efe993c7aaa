import { unlessLeft } from '@/api/asker';
import type { Outcome } from '@/api/call';
import { onlyOnce } from '@/api/onlyOnce';
import { at, list, text } from '@/api/read';
import type { Watch } from '@/api/request';
import { formFileOf } from '@/components/organism/drafts/files';
import { formOf } from '@/components/organism/forms/formOf';
import { localDateText } from '@/components/organism/forms/localDateText';
import { measure, wholeNumber } from '@/components/organism/forms/numbers';
import { edition } from '@/config/edition';
import { entries as stored } from '@/store/storage';
import type { Entries } from './entries';
import { changeGoods, endsAt, type Listing, listingNow, newestListings, withdraw } from './listings';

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

const read = (value: unknown): Attempt => ({
  title: text(at(value, 'title')),
  expiryDate: text(at(value, 'expiryDate')),
  said: text(at(value, 'said')),
});

/** Attempts outlive the app, as the form does. */
const attemptsIn = (entry: string) => ({
  get: async () => list(JSON.parse((await stored.get(entry)) ?? '[]')).map(read),
  set: (attempts: readonly Attempt[]) => stored.set(entry, JSON.stringify(attempts)),
});
/** The one without an answer. */
const unanswered = attemptsIn('draft.sentListing');
/** Sent again since, because they weren't there. They can still arrive. */
const late = attemptsIn('draft.lateListings');

const former = async () => (await unanswered.get())[0];
const forget = () => unanswered.set([]);

const sendOnce = onlyOnce<Attempt>({
  async get(name) {
    const last = await former();
    return last && nameOf(last) === name ? last : undefined;
  },
  set: (_name, attempt) => unanswered.set([attempt]),
  delete: forget,
});

const LOOKS = 3;
const PAUSE = 2000;
const pause = () => new Promise(resolve => setTimeout(resolve, PAUSE));

/** What is on sale under this name until this second. */
const copiesIn = (onSale: readonly Listing[], { title, expiryDate }: Attempt) =>
  onSale.filter(listing => listing.title === title && endsAt(listing, new Date(expiryDate)));

/** What was sent may still be on its way, so there are a few looks. */
async function find(attempt: Attempt): Promise<Listing | undefined> {
  for (let look = 1; ; look += 1) {
    const [found] = copiesIn(await newestListings('selling'), attempt);
    if (found || look === LOOKS) return found;
    await pause();
  }
}

/** For so long, a request can be on its way. */
const LATEST = 10 * 60_000;

/** Withdraws what came after all, although it had been sent again. */
export async function withdrawLate(): Promise<void> {
  const attempts = await late.get();
  if (attempts.length === 0) return;
  const onSale = await newestListings('selling');
  for (const attempt of attempts) {
    for (const other of copiesIn(onSale, attempt).slice(1)) await withdraw(other);
  }
  const isOpen = ({ said }: Attempt) => Date.now() - Number(said) < LATEST;
  await late.set((await late.get()).filter(isOpen));
}

/** The listing that got no answer, if it is there after all, for a form that opens again. */
export async function hasArrived(): Promise<Attempt | undefined> {
  const last = await former();
  if (!last || !(await find(last))) return undefined;
  await forget();
  return last;
}

export type Published =
  Outcome | { is: 'found' /** It is there as it was before the last changes. */; isOlder: boolean };

/** Puts a listing up for sale, once, whatever becomes of the answer and of the app. */
export async function publish(entries: Entries, usualAddressId: string, watch: Watch = {}): Promise<Published> {
  const attempt = attemptOf(entries);
  try {
    const last = await former();
    // It may have got another name since.
    if (last && nameOf(last) !== nameOf(attempt) && (await hasArrived())) return { is: 'found', isOlder: true };
    const outcome = await sendOnce(nameOf(attempt), {
      begin: () => attempt,
      send: async () => {
        if (last) await late.set([...(await late.get()), { ...last, said: String(Date.now()) }]);
        const body = await formOf(fieldsOf(entries, usualAddressId));
        return changeGoods('market.createProductVariant', { body, ...watch });
      },
      find,
    });
    if (outcome.is === 'unclear') return outcome;
    void withdrawLate().catch(() => undefined);
    return outcome.is === 'found' ? { is: 'found', isOlder: (last?.said ?? attempt.said) !== attempt.said } : outcome;
  } catch (error) {
    return unlessLeft(error) ?? { is: 'unclear' };
  }
}

/** Forms send each new line with a carriage return. */
const plain = (said: string) => said.replaceAll('\r\n', '\n').trim();

const isAs = (listing: Listing, { title, description, expiryDate, price }: Entries) =>
  listing.title === title.trim() &&
  plain(listing.description) === plain(description) &&
  listing.piece.base_price === wholeNumber(price)?.trim() &&
  endsAt(listing, new Date(expiryDate));

/** Changes a listing. What was sold meanwhile stays sold: a quantity that the seller left alone goes as it stands now. */
export async function update(listing: Listing, entries: Entries, watch: Watch = {}): Promise<Outcome> {
  try {
    const isTouched = entries.quantiy !== listing.piece.quantity;
    const quantiy = (!isTouched && (await listingNow(listing._id))?.piece.quantity) || entries.quantiy;
    const body = await formOf(fieldsOf({ ...entries, quantiy }, '', listing));
    const outcome = await changeGoods('market.updateProductVariant', { body, ...watch });
    if (outcome.is !== 'unclear') return outcome;
    const now = await listingNow(listing._id);
    return now && isAs(now, entries) ? { is: 'done', reply: undefined } : outcome;
  } catch (error) {
    return unlessLeft(error) ?? { is: 'unclear' };
  }
}
