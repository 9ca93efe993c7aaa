import { at, list, text } from '@/api/read';
import {
  type Cover,
  isPlan,
  offerFor,
  type Plan,
  type PlanName,
  planForOf,
  type TravellerType,
  travellerTypes,
} from './plans';
import { type Trip, travelDay } from './tripDays';

const noTexts = {
  country: '',
  countryCode: '',
  selectedStartDate: '',
  selectedEndDate: '',
  name: '',
  numId: '',
  email: '',
  phone: '',
  /** The date of birth, as the insurer gets it. */
  dob: '',
  address: '',
  bName: '',
  bPhone: '',
  departureCity: '',
};

/** All entries of the wizard. */
export type TravelInfoFields = typeof noTexts &
  Trip & {
    travellers: TravellerType;
    plan: PlanName;
    /** The prices, and the plan for which they were asked. */
    response?: { plan: PlanName; plans: readonly Plan[] };
  };

export const noInfo: TravelInfoFields = { ...noTexts, travellers: 'Single', plan: 'Silver' };

export const relationships = ['Pasangan', 'Anak'] as const;
export const genders = ['Male', 'Female'] as const;

export type CoTraveller = {
  name: string;
  gender: (typeof genders)[number];
  relationship: (typeof relationships)[number];
  id: string;
};

export const noCoTraveller: CoTraveller = { name: '', gender: 'Male', relationship: 'Pasangan', id: '' };

/** The texts of a form, read from a draft. */
export function textsIn<Name extends string>(kept: unknown, blank: Readonly<Record<Name, string>>) {
  const texts: Record<Name, string> = { ...blank };
  for (const name in blank) texts[name] = text(at(kept, name));
  return texts;
}

const oneOf = <Value>(values: readonly Value[], kept: unknown, usual: Value): Value =>
  values.find(value => value === kept) ?? usual;

export const infoIn = (kept: unknown): TravelInfoFields => {
  const plan = at(kept, 'plan');
  return {
    ...textsIn(kept, noTexts),
    travellers: oneOf(travellerTypes, at(kept, 'travellers'), noInfo.travellers),
    plan: isPlan(plan) ? plan : noInfo.plan,
  };
};

export const coTravellersIn = (kept: unknown): CoTraveller[] =>
  list(kept).map(each => ({
    ...textsIn(each, { name: '', id: '' }),
    gender: oneOf(genders, at(each, 'gender'), noCoTraveller.gender),
    relationship: oneOf(relationships, at(each, 'relationship'), noCoTraveller.relationship),
  }));

/** The policy that is about to be paid. Each page hands on a copy, which isn't changed any more. */
export type PolicyPurchase = {
  info: TravelInfoFields;
  secondary: readonly CoTraveller[];
  travellingDays: number;
  price: number;
  /** The chosen covers; left out if the buyer wasn't asked for any. */
  protectionAdd?: readonly Cover[];
};

/** The purchase at the prices of these plans; `undefined` if they don't offer it any more. */
export function atPricesOf(
  plans: readonly Plan[],
  purchase: Omit<PolicyPurchase, 'price'>,
): PolicyPurchase | undefined {
  const offer = offerFor(plans, purchase.travellingDays, purchase.info.travellers);
  const protectionAdd = purchase.protectionAdd?.flatMap(
    ({ name }) => offer?.addOns.find(cover => cover.name === name) ?? [],
  );
  if (!offer || protectionAdd?.length !== purchase.protectionAdd?.length) return undefined;
  return { ...purchase, price: offer.price, protectionAdd };
}

export const coversPrice = ({ protectionAdd = [] }: Pick<PolicyPurchase, 'protectionAdd'>) =>
  protectionAdd.reduce((sum, { price }) => sum + price, 0);

/** The price with its covers, but without the fee. */
export const sumOf = (purchase: PolicyPurchase) => purchase.price + coversPrice(purchase);

type Payment = {
  fee: number;
  /** The way to pay, such as "wallet" or "Credit Card". */
  paymentType: string;
};

/** The fields that the insurer needs for every way to pay. */
const fieldsOf = (purchase: PolicyPurchase, { fee }: Payment) => {
  const { info, secondary, price } = purchase;
  return {
    name: info.name,
    identityNumber: info.numId,
    email: info.email,
    phone: info.phone,
    dateOfBirth: info.dob,
    address: info.address,
    beneficiaryName: info.bName,
    beneficiaryPhone: info.bPhone,
    startDate: travelDay(info.selectedStartDate),
    endDate: travelDay(info.selectedEndDate),
    destinationCountry: info.country,
    departureCity: info.departureCity,
    travellers: info.travellers.toLowerCase(),
    numberOfTravellers: secondary.length + 1,
    planFor: planForOf(info.plan),
    plan: info.plan.toLowerCase(),
    planPrice: Math.floor(price),
    adminFee: Math.floor(fee),
    totalPrice: Math.floor(sumOf(purchase) + fee),
  };
};

const secondaryUsers = ({ secondary }: PolicyPurchase) =>
  secondary.map(({ name, relationship, gender, id }) => ({ name, relationship, gender, identityNumber: id }));

export const policyFields = (purchase: PolicyPurchase, payment: Payment) => ({
  ...fieldsOf(purchase, payment),
  paymentMode: payment.paymentType.toLowerCase(),
  ...(purchase.protectionAdd && { addOns: purchase.protectionAdd }),
  ...(purchase.secondary.length > 0 && { secondaryUsers: secondaryUsers(purchase) }),
});

/** Encodes a value for an address. `encodeURIComponent` leaves out some signs that have a meaning there. */
const encoded = (value: string | number) =>
  encodeURIComponent(value).replace(/[!'()*]/g, sign => `%${sign.charCodeAt(0).toString(16).toUpperCase()}`);

/** The fields for the web page that takes the money, as the query of its address. Only there the whole fee is sent. */
export function policyQuery(purchase: PolicyPurchase, payment: Payment & { channel: string | number; token: string }) {
  const values: Record<string, string | number> = {
    ...fieldsOf(purchase, payment),
    adminFee: payment.fee,
    ...(purchase.protectionAdd?.length && { addOns: JSON.stringify(purchase.protectionAdd) }),
    ...(purchase.secondary.length > 0 && { secondaryUsers: JSON.stringify(secondaryUsers(purchase)) }),
    paymentMode: payment.paymentType.toLowerCase(),
    paymentChannel: payment.channel,
    access_token: `bearer ${payment.token}`,
  };
  return Object.entries(values)
    .map(([field, value]) => `${field}=${encoded(value)}`)
    .join('&');
}
