import { text } from '@/api/read';
import { drafts } from '@/components/organism/drafts/drafts';
import { type DraftFile, readDraftFile } from '@/components/organism/drafts/files';
import { type Area, noArea } from '@/components/organism/forms/areas';
import { longDate } from '@/platform/days';
import { outbox } from '@/platform/outbox';
import { store } from '@/store/store';

const texts = {
  firstName: '',
  lastName: '',
  email: '',
  phone: '',
  otherPreferenceNumber: '',
  password: '',
  city: '',
  businessType: '',
  business_name: '',
  business_category: '',
  business_address: '',
  business_phone: '',
  business_postalcode: '',
  haveCompany: 'false',
  company_name: '',
  company_phone: '',
  company_address: '',
  pic_phone: '',
  pic_email: '',
  identity_type: '',
  identity_name: '',
  identity_number: '',
  bank_code: '',
  bank_account_name: '',
  bank_account_number: '',
  accountNumberAgain: '',
  termsAndConditions: 'false',
  ...noArea,
};

/** The entries of people who want to sell. Each registration asks for some of them; "true" means yes. */
export type SellerEntries = Record<keyof typeof texts, string> &
  Area & {
    /** The day on which the form was opened. */
    register_date: string;
    /** A photo of the identity card. */
    document?: DraftFile;
  };

export type TextName = keyof typeof texts;

/** The owner's own e-mail and phone, which can't be changed here. */
export function ownContact() {
  const { user, phoneNumber } = store.getState().userData;
  return { email: text(user.emails?.[0]?.address), phone: phoneNumber };
}

/** Entries that mustn't be stored on the phone, or only count for one visit. */
const passing = ['password', 'bank_account_number', 'accountNumberAgain', 'register_date'] as const;

export function toKeep(entries: SellerEntries): Partial<SellerEntries> {
  const kept: Partial<SellerEntries> = { ...entries };
  for (const name of passing) delete kept[name];
  return kept;
}

async function readPhoto(kept: unknown): Promise<DraftFile | undefined> {
  const photo = readDraftFile(kept);
  const names = photo ? await outbox.names().catch(() => []) : [];
  return photo && names.includes(photo.kept) ? photo : undefined;
}

type Known = Partial<Record<TextName, string>>;

/**
 * The entries with which a form begins: those of the stored draft, otherwise those in `known`. Those in `fixed` always
 * replace them.
 */
export async function sellerStart(draft: string, known: Known, fixed: Known = {}): Promise<SellerEntries> {
  const kept = (await drafts.read(draft)) ?? {};
  const start = { ...texts, ...known };
  for (const name of Object.keys(texts) as TextName[]) start[name] = text(kept[name]) || start[name];
  return { ...start, ...fixed, register_date: longDate(new Date()), document: await readPhoto(kept.document) };
}
