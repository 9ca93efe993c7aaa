import { unlessLeft } from '@/api/asker';
import type { Outcome } from '@/api/call';
import { formOf } from '@/api/formOf';
import { onlyOnce } from '@/api/onlyOnce';
import { at, list, number, text } from '@/api/read';
import type { Watch } from '@/api/request';
import { formFileOf } from '@/components/organism/drafts/files';
import { measure, wholeNumber } from '@/components/organism/forms/numbers';
import { edition } from '@/config/edition';
import { longDate } from '@/platform/days';
import { queue } from '@/platform/queue';
import { entries as stored } from '@/store/storage';
import { wordOf } from '@/translations/words';
import { entriesOf, type ListingEntries } from './entries';
import { changeGoods, discountAt, endsAt, type Listing, listingNow, newestListings, withdraw } from './listings';
import { words } from './words';

type Field = Parameters<typeof formOf>[0][number];

/** A listing as the marketplace takes it. One that is changed tells which it is, and keeps its photos. */
export function listingFields(entries: ListingEntries, usualAddressId: string, listing?: Listing): Field[] {
  const { color, size, minimumPurchase, price, quantiy, photos, film } = entries;
  const variant = {
    color,
    minimum_purchase: wholeNumber(minimumPurchase),
    status: true,
    size,
    base_price: wholeNumber(price),
    quantity: wholeNumber(quantiy),
    discount_price: listing ? discountAt(price, listing) : 0,
  };
  const measures = (['weight', 'length', 'width', 'height'] as const).map(
    (name): Field => [name, measure(entries[name]) ?? ''],
  );
  return [
    ['title', entries.title],
    ['category', entries.category],
    ['subCategory', entries.subCategoryName],
    ['condition', entries.condition],
    ['expiryDate', longDate(new Date(entries.expiryDate))],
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

/** What tells a listing from others until it is known to be there. */
type Name = { title: string; expiryDate: string };
/** What was sent and got no answer, with all else that was in its form. */
type Attempt = Name & { said: string };
/** One that wasn't there when its form was sent again, and what was sent `instead`. It can still arrive. */
type Late = Name & { since: number; instead: Name };

const nameOf = ({ title, expiryDate }: Name) => `${expiryDate} ${title}`;

const attemptOf = ({ title, expiryDate, photos, ...others }: ListingEntries): Attempt => ({
  title: title.trim(),
  expiryDate,
  said: JSON.stringify([others, photos.map(({ kept }) => kept)]),
});

const readName = (value: unknown): Name => ({
  title: text(at(value, 'title')),
  expiryDate: text(at(value, 'expiryDate')),
});

/** These outlive the app, as the form does. */
function keptIn<Kept>(entry: string, read: (value: unknown) => Kept) {
  const get = async () => list(JSON.parse((await stored.get(entry)) ?? '[]')).map(read);
  const set = (all: readonly Kept[]) => stored.set(entry, JSON.stringify(all));
  const inTurn = queue();
  return { get, set, change: (step: (all: Kept[]) => Kept[]) => inTurn(async () => set(step(await get()))) };
}
const unanswered = keptIn(
  'draft.sentListing',
  (value): Attempt => ({
    ...readName(value),
    said: text(at(value, 'said')),
  }),
);
const late = keptIn(
  'draft.lateListings',
  (value): Late => ({
    ...readName(value),
    since: number(at(value, 'since')) ?? 0,
    instead: readName(at(value, 'instead')),
  }),
);

const former = async () => (await unanswered.get())[0];

/** A new form has nothing to do with what was sent before it. */
export const forgetSent = () => unanswered.set([]);

const sendOnce = onlyOnce<Attempt>({
  async get(name) {
    const last = await former();
    return last && nameOf(last) === name ? last : undefined;
  },
  set: (_name, attempt) => unanswered.set([attempt]),
  delete: forgetSent,
});

const LOOKS = 3;
const PAUSE = 2000;
const pause = () => new Promise(resolve => setTimeout(resolve, PAUSE));

/** What is on sale under this name until this second. */
const copiesIn = (onSale: readonly Listing[], { title, expiryDate }: Name) =>
  onSale.filter(listing => listing.title === title && endsAt(listing, new Date(expiryDate)));

/** What was sent may still be on its way, so there are a few looks. */
async function find(attempt: Name): Promise<Listing | undefined> {
  for (let look = 1; ; look += 1) {
    const [found] = copiesIn(await newestListings('selling'), attempt);
    if (found || look === LOOKS) return found;
    await pause();
  }
}

/** For so long, a request can be on its way. */
const LATEST = 10 * 60_000;

/** More than anybody lists meanwhile. */
const MANY = 100;

/** Withdraws what came after all, although its form had been sent again. */
export async function withdrawLate(): Promise<void> {
  const attempts = await late.get();
  if (attempts.length === 0) return;
  const [onSale, sold] = await Promise.all([newestListings('selling', MANY), newestListings('sold', MANY)]);
  for (const attempt of attempts) {
    // One that was sold already has done its work.
    const [wanted] = copiesIn([...sold, ...onSale], attempt.instead);
    if (!wanted) continue;
    for (const other of copiesIn(onSale, attempt)) if (other._id !== wanted._id) await withdraw(other);
  }
  await late.change(all => all.filter(({ since }) => Date.now() - since < LATEST));
}

/** All that a form has sent before gives way to what it sends now. */
const replace = (last: Name, instead: Name) =>
  late.change(all => [
    ...all.map(each => (nameOf(each.instead) === nameOf(last) ? { ...each, instead } : each)),
    { ...last, since: Date.now(), instead },
  ]);

/** The listing that got no answer, if it is there after all, for a form that opens again. */
export async function hasArrived(): Promise<Attempt | undefined> {
  const last = await former();
  if (!last || !(await find(last))) return undefined;
  await forgetSent();
  return last;
}

export type Published =
  Outcome | { is: 'found' /** It is there as it was before the last changes. */; isOlder: boolean };

/** Puts a listing up for sale, once, whatever becomes of the answer and of the app. */
export async function publish(entries: ListingEntries, usualAddressId: string, watch: Watch = {}): Promise<Published> {
  const attempt = attemptOf(entries);
  let isSent = false;
  try {
    const last = await former();
    // It may have got another name since.
    if (last && nameOf(last) !== nameOf(attempt) && (await hasArrived())) return { is: 'found', isOlder: true };
    const outcome = await sendOnce(nameOf(attempt), {
      begin: () => attempt,
      send: async () => {
        if (last) await replace(last, attempt);
        isSent = true;
        const body = await formOf(listingFields(entries, usualAddressId));
        return changeGoods('market.createProductVariant', { body, ...watch });
      },
      find,
    });
    // The one before can still arrive, and may be the very reason.
    if (outcome.is === 'refused' && last) await unanswered.set([last]);
    if (outcome.is === 'done' || outcome.is === 'found') void withdrawLate().catch(() => undefined);
    return outcome.is === 'found' ? { is: 'found', isOlder: !isSent && last?.said !== attempt.said } : outcome;
  } catch (error) {
    return unlessLeft(error) ?? { is: 'unclear' };
  }
}

/** Forms send each new line with a carriage return. */
const plain = (said: string) => said.replaceAll('\r\n', '\n').trim();

/** Whether a listing has become what was sent. */
function isAs(now: Listing, entries: ListingEntries, before: Listing): boolean {
  const said = ({ title, description, ...others }: ListingEntries) =>
    JSON.stringify(
      listingFields({ ...others, title: plain(title), description: plain(description), film: undefined }, '', before),
    );
  return said(entriesOf(now)) === said(entries) && (!entries.film || now.videos[0] !== before.videos[0]);
}

/** Changes a listing. What was sold meanwhile stays sold: a quantity that the seller left alone goes as it stands now. */
export async function update(listing: Listing, entries: ListingEntries, watch: Watch = {}): Promise<Outcome> {
  try {
    const isTouched = entries.quantiy !== listing.piece.quantity;
    const quantiy = (!isTouched && (await listingNow(listing._id))?.piece.quantity) || entries.quantiy;
    if (Number(quantiy) === 0) return { is: 'refused', text: wordOf(words, 'soldMeanwhile'), reply: undefined };
    const wanted = { ...entries, quantiy };
    const body = await formOf(listingFields(wanted, '', listing));
    const outcome = await changeGoods('market.updateProductVariant', { body, ...watch });
    if (outcome.is !== 'unclear') return outcome;
    const now = await listingNow(listing._id);
    return now && isAs(now, wanted, listing) ? { is: 'done', reply: undefined } : outcome;
  } catch (error) {
    return unlessLeft(error) ?? { is: 'unclear' };
  }
}
