import { unlessLeft } from '@/api/asker';
import { change } from '@/api/call';
import { formOf } from '@/api/formOf';
import { once } from '@/api/once/once';
import { isTyped } from '@/api/once/same';
import { list, record, text } from '@/api/read';
import { drafts } from '@/components/organism/drafts/drafts';
import { type DraftFile, formFileOf, isKept } from '@/components/organism/drafts/files';
import { measure, wholeNumber } from '@/components/organism/forms/numbers';
import { goodsChanged } from '@/components/organism/market/goodsEvents';
import { priceOf } from '@/components/organism/market/price';
import { edition } from '@/config/edition';
import { longDate } from '@/platform/days';
import { textOf } from '@/translations/useText';
import { wordOf } from '@/translations/words';
import { blankListing, entriesOf, type ListingEntries, withDraft } from './listingEntries';
import { discountAt, type Listing, listingNow, newestListings } from './ownListings';
import { words } from './words';

type Text = readonly [name: string, value: string];

/** The texts of a listing, as the marketplace takes them. */
function textsOf(entries: ListingEntries, usualAddressId = '', discount = 0): Text[] {
  const { color, size, minimumPurchase, price, quantiy } = entries;
  const variant = {
    color,
    minimum_purchase: wholeNumber(minimumPurchase),
    status: true,
    size,
    base_price: wholeNumber(price),
    quantity: wholeNumber(quantiy),
    discount_price: discount,
  };
  const measures = (['weight', 'length', 'width', 'height'] as const).map(
    (name): Text => [name, measure(entries[name]) ?? ''],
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
  ];
}

const pieceIn = (texts: readonly Text[]) =>
  record(list(JSON.parse(texts.find(([name]) => name === 'variants')?.[1] ?? '[]'))[0]);

/**
 * Whether the present number fits the one that the seller has set. `before` is the number at that time; pieces may have
 * been sold since.
 */
const isCount = (is: number, said: number, before: number) =>
  is === said || (is < said && (is > before || said < before));

/** The number to send again, without the pieces that were sold since. */
const leftOf = (is: number, said: number, before?: number) =>
  before === undefined || isCount(is, said, before) ? is : Math.max(1, said - Math.max(0, before - is));

/**
 * Whether a listing has these texts. `before` is the number of pieces when they were sent; left out if the seller
 * hadn't changed it. Fields that the marketplace doesn't tell count as equal.
 */
function isAs(listing: Listing, texts: readonly Text[], before?: number): boolean {
  const own = textsOf(entriesOf(listing), '', priceOf(listing).discount);
  const now: Record<string, string> = {
    ...Object.fromEntries(own),
    isRemoved: String(listing.isRemoved),
    variants: '',
  };
  const { quantity, ...wanted } = pieceIn(texts);
  const piece = pieceIn(own);
  const is = Number(listing.piece.quantity);
  return (
    texts.every(([name, value]) => !now[name] || isTyped(now[name], value)) &&
    Object.entries(wanted).every(([name, value]) => text(piece[name]) === text(value)) &&
    (before === undefined || quantity === undefined || isCount(is, Number(quantity), before))
  );
}

const notSent = (text: string) => ({ is: 'refused', text, reply: undefined, hasStayed: true }) as const;
const fileLost = () => notSent(wordOf(words, 'fileLost'));

type New = {
  /** The form's id. Each form makes one listing. */
  form: string;
  entries: ListingEntries;
  usualAddressId: string;
};

/** More listings than anybody adds in the meantime. */
const MANY = 100;
/** The name of the draft with a new listing's entries. */
const DRAFT = 'listing';

/** Whether a form still has the entries that were sent from it. */
export function isListingAsSent({ entries }: New, now: ListingEntries): boolean {
  const [sent, filled] = [entries, now].map(({ photos, film, ...texts }) =>
    JSON.stringify([textsOf({ ...texts, photos }), [...photos, ...(film ? [film] : [])].map(({ kept }) => kept)]),
  );
  return sent === filled;
}

/** Puts a listing up for sale once, as its form last described it. */
export const addListing = once<New, Listing & { id: string }>({
  name: 'addListing',
  what: ({ entries: { title } }) => wordOf(words, 'ownListing', { title }),
  subject: ({ form }) => form,
  form: ({ form }) => form,
  repeat: 'adds',
  async send({ entries, usualAddressId }, _mark, watch) {
    const { photos, film } = entries;
    const form = await formOf([
      ...textsOf(entries, usualAddressId),
      ...photos.map(photo => ['productImages', formFileOf(photo)] as const),
      ...(film ? [['productVideos', formFileOf(film)] as const] : []),
    ]).catch(unlessLeft);
    return form ? change('market.createProductVariant', { body: form, ...watch }) : fileLost();
  },
  async look() {
    // Listings that are sold already come first, since they have served their purpose.
    const all = await Promise.all((['sold', 'selling'] as const).map(standing => newestListings(standing, MANY)));
    return all.flat().map(listing => ({ ...listing, id: listing._id }));
  },
  says: (found, { entries, usualAddressId }) => isAs(found, textsOf(entries, usualAddressId), -1),
  async takeBack({ id, isSoldOut }) {
    if (isSoldOut) return { is: 'refused', text: '', reply: undefined };
    const outcome = await change('market.updateProductVariant', { body: await formOf(withdrawn(id)) });
    goodsChanged.send();
    return outcome;
  },
  async arrived(said) {
    goodsChanged.send();
    const kept = await drafts.read(DRAFT);
    if (kept && isListingAsSent(said, withDraft(blankListing(''), kept))) await drafts.write(DRAFT, {});
  },
});

type Change = {
  id: string;
  title: string;
  texts: readonly Text[];
  /**
   * The number of pieces before the change; left out if the seller hasn't changed it, and then the present number is
   * sent.
   */
  before?: number;
  film?: DraftFile;
  /** The video that is replaced. */
  formerFilm?: string;
};

const withdrawn = (id: string): Text[] => [
  ['isRemoved', 'true'],
  ['_id', id],
  ['productId', id],
];

/** Changes a listing. The last change counts. */
export const changeListing = once<Change, Listing | undefined>({
  name: 'changeListing',
  what: ({ title }) => wordOf(words, 'ownChange', { title }),
  subject: ({ id }) => id,
  repeat: 'sets',
  isOwn: true,
  async send({ id, texts, before, film, formerFilm }, _mark, watch) {
    const isCounted = before !== undefined;
    const now = await listingNow(id).catch(unlessLeft);
    if (!now) return notSent(textOf('app', 'noLine'));
    if (!isCounted && Number(now.piece.quantity) === 0) return notSent(wordOf(words, 'soldMeanwhile'));
    const piece = pieceIn(texts);
    const quantity = leftOf(Number(now.piece.quantity), Number(piece.quantity), before);
    const variants = JSON.stringify([{ ...piece, quantity }]);
    const isMissing = film !== undefined && now.videos[0] === formerFilm;
    if (isMissing && !(await isKept(film))) return fileLost();
    const form = await formOf([
      ...texts.map((each): Text => (each[0] === 'variants' ? ['variants', variants] : each)),
      ...(isMissing ? [['productVideos', formFileOf(film)] as const] : []),
    ]);
    return change('market.updateProductVariant', { body: form, ...watch });
  },
  look: ({ id }) => listingNow(id),
  says: (now, { texts, before, film, formerFilm }) =>
    now !== undefined && isAs(now, texts, before) && (!film || now.videos[0] !== formerFilm),
  arrived: () => goodsChanged.send(),
});

/** The change that a form makes to a listing. Pieces that were sold meanwhile stay sold. */
export const changeIn = (listing: Listing, entries: ListingEntries): Change => ({
  id: listing._id,
  title: listing.title,
  texts: [...textsOf(entries, '', discountAt(entries.price, listing)), ['productId', listing._id]],
  before: entries.quantiy === listing.piece.quantity ? undefined : Number(listing.piece.quantity),
  film: entries.film,
  formerFilm: listing.videos[0],
});

/** Takes a listing off the market. If it is there twice, the other one stays: its seller may want to keep that. */
export const withdrawListing = ({ _id: id, title }: Listing) =>
  changeListing({ id, title, texts: withdrawn(id), before: 0 });
