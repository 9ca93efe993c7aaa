/*
 * Describes each way to become a seller: where it is sent, what is checked first and how the
 * entries become the request. A form runs `checks` over its entries; then `changeBy` packs the
 * registration and the entries into a `ShopChange`, whose `body` builds the request when it is
 * called. The basic and merchant ways are fixed objects, while `proSeller` makes one for its
 * destination and banks. User and edition are read while a body is built, not when the module
 * loads.
 */
import { sha256 } from '@noble/hashes/sha2.js';
import { bytesToHex, utf8ToBytes } from '@noble/hashes/utils.js';
import type { ChangeEndpoint } from '@/api/call';
import { formOf } from '@/api/formOf';
import { text } from '@/api/read';
import type { Option } from '@/components/organism/Choice';
import { formFileOf } from '@/components/organism/drafts/files';
import { type Check, emailForm } from '@/components/organism/forms/Form';
import type { ShopChange } from '@/components/organism/session/changeShop';
import { edition } from '@/config/edition';
import { store } from '@/store/store';
import { type TextKey, textOf } from '@/translations/useText';
import { type SellerEntries, type TextName, toKeep } from './entries';

/** A way to become a seller, or to sell more. */
export type Registration = {
  /** The name of its draft on the phone. */
  draft: string;
  by: ChangeEndpoint;
  /**
   * A function, because the texts of `proSeller` depend on the language at the time of the check.
   */
  checks: () => readonly Check<SellerEntries>[];
  /** The fields to send, in this order. */
  body: (entries: SellerEntries) => unknown;
  aim: ShopChange['aim'];
};

/**
 * Reads the store on each call, so the name is that of the user who is logged in when the body is
 * built.
 */
const who = () => ({ username: text(store.getState().userData.user.username), appName: edition().variant });

/**
 * `fails` is true when the entry is wrong. The text for the user is joined on later, so one rule
 * can serve the English forms and the translated one.
 */
type Rule = { field: TextName | 'document'; fails: (entries: SellerEntries) => boolean };
const blank = (field: TextName): Rule => ({ field, fails: entries => !entries[field].trim() });
/**
 * Also fails for an empty entry, so `blank` for the same field stands before it in the lists and
 * gives the more fitting text.
 */
const noEmail = (field: TextName): Rule => ({ field, fails: entries => !emailForm.test(entries[field].trim()) });
/**
 * Entries are texts, so a yes is the word 'true' and not a boolean.
 */
const notAgreed: Rule = { field: 'termsAndConditions', fails: entries => entries.termsAndConditions !== 'true' };
/**
 * Trims both sides: '777 ' and '777' are the same account. It belongs to the repetition, which is
 * the field to correct.
 */
const otherAccount: Rule = {
  field: 'accountNumberAgain',
  fails: entries => entries.bank_account_number.trim() !== entries.accountNumberAgain.trim(),
};
/**
 * Company fields count only while `haveCompany` is 'true'. The body of `proSeller` sends them on
 * the same condition, so what was typed before the user said no stays out of the request.
 */
const ofCompany = (field: TextName): Rule => ({
  field,
  fails: entries => entries.haveCompany === 'true' && !entries[field].trim(),
});

/** Checks with English texts, since these forms are English in every language. */
const english = (...rules: [Rule, string][]) => {
  // Built once for each form, since these texts don't change with the language.
  const checks = rules.map(([rule, said]) => ({ ...rule, text: said }));
  return () => checks;
};

const basicSeller: Registration = {
  draft: 'basicSeller',
  by: 'market.basicSeller',
  checks: english(
    [blank('firstName'), 'Please enter your first name'],
    [blank('lastName'), 'Please enter your last name'],
    [blank('email'), 'Please enter your email address'],
    [noEmail('email'), 'Invalid email address'],
    [notAgreed, 'Please agree terms and conditions'],
  ),
  body: ({ firstName, lastName, email, otherPreferenceNumber, phone }) => ({
    firstName,
    lastName,
    email,
    otherPreferenceNumber,
    phone,
    ...who(),
  }),
  aim: 'open',
};

/**
 * Shared by `merchant` and `upgrade`, which differ in `contact`: the first sends the e-mail, the
 * second leaves it out. The `phone` sent is that of the business, not the owner's. The consent can
 * be a fixed true, because `notAgreed` is among the checks of both.
 */
const merchantBody = (entries: SellerEntries, contact: { email?: string }) => ({
  firstName: entries.firstName,
  lastName: entries.lastName,
  city: entries.city,
  business_name: entries.business_name,
  business_address: entries.business_address,
  ...contact,
  password: entries.password,
  phone: entries.business_phone,
  category_code: entries.business_category,
  account_type: 'PERSONAL',
  identity_type: entries.identity_type,
  identity_name: entries.identity_name,
  identity_number: entries.identity_number,
  bank_code: entries.bank_code,
  bank_account_number: entries.bank_account_number,
  bank_account_name: entries.bank_account_name,
  oneclick: true,
  ...who(),
  termsAndConditions: true,
});

const merchant: Registration = {
  draft: 'merchant',
  by: 'market.shopRegister',
  checks: english(
    [blank('firstName'), 'Please enter your first name'],
    [blank('lastName'), 'Please enter your last name'],
    [blank('city'), 'Please enter your city'],
    [blank('email'), 'Please enter your email address'],
    [noEmail('email'), 'Invalid email address'],
    [
      { field: 'password', fails: ({ password }) => password.trim().length < 6 },
      'Invalid password, password must be at least 6 characters long',
    ],
    [blank('business_name'), 'Please enter business name'],
    [blank('business_category'), 'Please select business category'],
    [blank('business_address'), 'Please enter business address'],
    [blank('business_phone'), 'Please enter business contact number'],
    [blank('bank_code'), 'Please select bank code'],
    [blank('bank_account_number'), 'Please enter bank account number'],
    [blank('accountNumberAgain'), 'Please re-enter bank account number'],
    [otherAccount, 'Bank account number did not matched'],
    [blank('bank_account_name'), 'Please enter bank account name'],
    [blank('identity_type'), 'Please select identity type'],
    [blank('identity_name'), 'Please enter identity name'],
    [blank('identity_number'), 'Please enter identity number'],
    [notAgreed, 'Please agree terms and conditions'],
  ),
  body: entries => merchantBody(entries, { email: entries.email }),
  aim: 'merchant',
};

/** Turns a basic shop into a merchant's. */
const upgrade: Registration = {
  ...merchant,
  by: 'market.upGradeAccount',
  // Draft, checks and aim come from `merchant`, so both ways share one stored draft, and a change
  // to the merchant's rules changes the upgrade too. The e-mail is still checked, though it isn't
  // sent.
  body: entries => merchantBody(entries, {}),
};

/**
 * `proSeller` isn't among them, since it needs a destination and the list of banks first.
 */
export const registrations = { basicSeller, merchant, upgrade };

/**
 * The order counts: with neither photo nor consent, the user is asked for the photo. The area is
 * checked by `provId`, `kotaId` and `receiver_area_code`, while the body sends `provinsi`, `kota`
 * and `kecamatan` with the area code.
 */
const sellerRules: readonly [Rule, TextKey<'sellerOptions'>][] = [
  [blank('firstName'), 'enterFirstName'],
  [blank('lastName'), 'enterLastName'],
  [blank('email'), 'enterEmail'],
  [noEmail('email'), 'invalidEmail'],
  [blank('phone'), 'enterPhone'],
  [blank('businessType'), 'selectBusinessType'],
  [blank('business_name'), 'enterBusinessName'],
  [blank('business_category'), 'selectBusinessCategory'],
  [blank('business_address'), 'enterBusinessAddress'],
  [ofCompany('company_name'), 'enterCompanyName'],
  [ofCompany('company_phone'), 'enterCompanyPhone'],
  [ofCompany('company_address'), 'enterCompanyAddress'],
  [blank('provId'), 'selectProvinsi'],
  [blank('kotaId'), 'selectKota'],
  [blank('receiver_area_code'), 'selectKecamatan'],
  [blank('business_postalcode'), 'enterPostalCode'],
  [blank('identity_name'), 'enterIdentityName'],
  [blank('pic_phone'), 'enterPicPhone'],
  [blank('pic_email'), 'enterPicEmail'],
  [noEmail('pic_email'), 'invalidPicEmail'],
  [blank('identity_number'), 'enterIdentityNumber'],
  [blank('bank_code'), 'selectBanks'],
  [blank('bank_account_name'), 'enterBankAccount'],
  [blank('bank_account_number'), 'enterBankNumber'],
  [blank('accountNumberAgain'), 'reEnterBank'],
  [otherAccount, 'invalidBank'],
  [{ field: 'document', fails: ({ document }) => !document }, 'selectPhoto'],
  [notAgreed, 'selectTems'],
];

/** The registration of a pro seller, for a shop in the minimart or in a mall. */
export const proSeller = (to: 'minimart' | 'mall', banks: readonly Option<string>[]): Registration => ({
  draft: to === 'mall' ? 'mallShop' : 'proSeller',
  by: to === 'mall' ? 'market.basicToMall' : 'market.prosellerRegister',
  // Looks the texts up on each call, so they follow a change of language.
  checks: () => sellerRules.map(([rule, key]) => ({ ...rule, text: textOf('sellerOptions', key) })),
  aim: to === 'mall' ? 'mall' : 'merchant',
  // The two destinations want different fields. A mall gets one `name`, such as "Siti Aminah",
  // with `ovraId`, `partner` and `forApp`; the minimart gets first and last name and `appName`.
  // `bank_name` is the label of the chosen code in `banks`, and '' if the code isn't in that list,
  // so the list must be loaded before sending.
  body: entries => {
    const { firstName, lastName, business_name, haveCompany, document } = entries;
    const { username, appName } = who();
    const ovraId = text(store.getState().userData.ovraId);
    return formOf(
      Object.entries({
        ...(to === 'mall' ? { name: `${firstName} ${lastName}`, ovraId, partner: appName } : { firstName, lastName }),
        city: entries.kota,
        email: entries.email,
        phone: entries.phone,
        businessType: entries.businessType,
        username,
        business_name,
        business_website: `Minimart-${business_name}`,
        business_address: entries.business_address,
        shipper_area_code: entries.receiver_area_code,
        aggregator: 'ovra',
        business_category: entries.business_category,
        province: entries.provinsi,
        subDistrict: entries.kecamatan,
        business_postalcode: entries.business_postalcode,
        pic_phone: entries.pic_phone,
        pic_email: entries.pic_email,
        register_date: entries.register_date,
        haveCompany,
        ...(haveCompany === 'true' && {
          company_name: entries.company_name,
          company_address: entries.company_address,
          company_phone: entries.company_phone,
        }),
        category_code: 'MKP',
        account_type: 'PERSONAL',
        identity_type: 'EKTP',
        identity_name: entries.identity_name,
        identity_number: entries.identity_number,
        bank_code: entries.bank_code,
        bank_name: banks.find(({ value }) => value === entries.bank_code)?.label ?? '',
        bank_account_number: entries.bank_account_number,
        bank_account_name: entries.bank_account_name,
        [to === 'mall' ? 'forApp' : 'appName']: appName,
        ...(document && { document: formFileOf(document) }),
        termsAndConditions: 'true',
      }),
    );
  },
});

/** The change to the shop that a filled-in form asks for. */
export function changeBy({ draft, by, aim, body }: Registration, entries: SellerEntries): ShopChange {
  const { firstName, lastName, business_name, password, bank_account_number: account } = entries;
  // A fingerprint of the form: equal entries give the same print, and another name, photo,
  // password or account gives a different one. `toKeep` drops the password and the account, so
  // they are added here by hand. The opening day and the repeated number stay out, so the same
  // entries on another day still match.
  const print = bytesToHex(sha256(utf8ToBytes(JSON.stringify([toKeep(entries), password, account]))));
  const shown = { firstName, lastName, business_name };
  // Only the last four characters of the account go along in `form`: '1234567890' becomes '7890',
  // and a shorter number stays whole. `body` is a function, so the request is built from `entries`
  // as they are when it is called.
  return { aim, by, form: { draft, print, shown, account: account.trim().slice(-4) }, body: () => body(entries) };
}
