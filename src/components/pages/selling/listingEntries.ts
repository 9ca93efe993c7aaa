import { at, isRecord, list, text } from '@/api/read';
import { type Address, addressOf } from '@/components/organism/addresses/address';
import { type DraftFile, readDraftFile } from '@/components/organism/drafts/files';
import { type Check, required } from '@/components/organism/forms/Form';
import { measure, wholeNumber } from '@/components/organism/forms/numbers';
import { isAhead } from './expiry';
import type { Listing } from './ownListings';

/** A photo that was copied for the listing, with a small version for the form. */
export type ListingPhoto = DraftFile & { small: DraftFile };

const typed = {
  ...{ title: '', description: '', color: '', size: '', minimumPurchase: '', price: '', quantiy: '' },
  ...{ width: '', length: '', height: '', weight: '' },
  ...{ category: '', subCategoryName: '', expiryDate: '', condition: '' },
};
type Typed = typeof typed;

/** The entries of the form. A listing that is changed keeps its photos, and its video unless it gets a new one. */
export type ListingEntries = Typed & {
  photos: readonly ListingPhoto[];
  film?: DraftFile;
  shippingType: readonly string[];
  /** The listing's own pickup address, which replaces the seller's usual one. */
  address?: Address;
  makeOffer: boolean;
  sellToMerchant: boolean;
};

/** The entries of a new listing, which only has its category. */
export const blankListing = (category: string): ListingEntries => ({
  ...typed,
  category,
  photos: [],
  shippingType: [],
  makeOffer: false,
  sellToMerchant: false,
});

export function entriesOf(listing: Listing): ListingEntries {
  const { piece, expiryDate, shipping: shippingType } = listing;
  const { title, description, category, condition, subCategory: subCategoryName, address } = listing;
  const { width, length, height, weight, makeOffer, sellToMerchant } = listing;
  const { color, size, minimum_purchase: minimumPurchase, base_price: price, quantity: quantiy } = piece;
  const end = new Date(expiryDate);
  return {
    ...{ title, description, category, condition, subCategoryName, address, shippingType, makeOffer, sellToMerchant },
    ...{ width, length, height, weight, color, size, minimumPurchase, price, quantiy },
    expiryDate: Number.isNaN(end.getTime()) ? '' : end.toISOString(),
    photos: [],
  };
}

/** The entries with which the form begins, replaced by those of a stored draft. */
export function withDraft(start: ListingEntries, kept: Record<string, unknown>): ListingEntries {
  const texts = Object.keys(typed).map(name => [name, typeof kept[name] === 'string' ? kept[name] : at(start, name)]);
  const photos = list(kept.photos).flatMap(value => {
    const [photo, small] = [readDraftFile(value), readDraftFile(at(value, 'small'))];
    return photo && small ? [{ ...photo, small }] : [];
  });
  return {
    ...start,
    ...Object.fromEntries(texts),
    photos,
    film: readDraftFile(kept.film),
    shippingType: Array.isArray(kept.shippingType) ? kept.shippingType.map(text) : start.shippingType,
    address: isRecord(kept.address) ? addressOf(kept.address) : start.address,
    makeOffer: kept.makeOffer === true,
    sellToMerchant: kept.sellToMerchant === true,
  };
}

/** Whether nothing was filled in. The category doesn't count: a new listing gets it from the page before. */
export const isUntouched = (entries: ListingEntries, start: ListingEntries) =>
  JSON.stringify({ ...entries, category: start.category }) === JSON.stringify(start);

/** The files of a form's photos and video. */
export const filesOf = ({ photos, film }: ListingEntries): DraftFile[] => [
  ...photos.flatMap(photo => [photo, photo.small]),
  ...(film ? [film] : []),
];

export const complaints = {
  quantiy: 'Please enter quantiy',
  tooFew: 'Quantity should be greater than minimum purchase',
  expiryDate: 'Please select expiry date',
  address: 'Please add pickup address properly.',
};

/** Whether there are fewer pieces than a buyer has to take. */
export const isFewer = (quantity: string, minimum: string) =>
  Number(wholeNumber(quantity) ?? 0) < Number(wholeNumber(minimum) ?? 0);

const check = (
  field: keyof ListingEntries,
  said: string,
  fails: (values: ListingEntries) => boolean,
): Check<ListingEntries> => ({
  field,
  text: said,
  fails,
});
const number = (field: keyof Typed, read: typeof measure, said: string) =>
  check(field, said, values => !read(values[field]));

/** The checks, in this order. A listing that is changed has its photos already, but needs an address of its own. */
export const checksFor = (listing: Listing | undefined, usualAddress: Address | undefined): Check<ListingEntries>[] => [
  required('title', 'Please enter title'),
  number('price', wholeNumber, 'Please enter price'),
  number('quantiy', wholeNumber, complaints.quantiy),
  number('minimumPurchase', wholeNumber, 'Please enter minimum Purchase'),
  check('quantiy', complaints.tooFew, ({ quantiy, minimumPurchase }) => isFewer(quantiy, minimumPurchase)),
  required('description', 'Please enter description'),
  required('subCategoryName', 'Please select sub category'),
  check('expiryDate', complaints.expiryDate, ({ expiryDate }) => !isAhead(expiryDate)),
  check('photos', 'Please select at least 2 images', ({ photos }) => (listing?.images ?? photos).length < 2),
  required('condition', 'Please provide the conditon of item'),
  check('address', complaints.address, ({ address }) => !address?.fullName && !usualAddress?._id),
  check('shippingType', 'Please select shipping', ({ shippingType }) => shippingType.length === 0),
  number('length', measure, 'Please enter length'),
  number('width', measure, 'Please enter width'),
  number('height', measure, 'Please enter height'),
  number('weight', measure, 'Please enter weight'),
  check('address', complaints.address, ({ address }) => listing !== undefined && !address?.fullName),
];
