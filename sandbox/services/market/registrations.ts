/*
 * Answers the calls that open a shop for the signed-in user or upgrade the one they have. A table
 * holds a row for each form, with its required fields, the condition on the present shop and the
 * resulting account type, and one function turns such a row into a handler. A handler checks the
 * call step by step and returns the first refusal, so the user's shop changes only after the
 * checks have passed. Two further answers supply the choices for the forms and the state of a
 * registration.
 */
import { text } from '../../../src/api/read.ts';
import type { Call, CallAnswer } from '../../calls.ts';
import type { Shop, User } from '../../people.ts';
import type { Sandbox } from '../../sandbox.ts';
import { bankNames } from '../wallet/bankNames.ts';
import { no } from './cart.ts';

const rows = (table: Record<string, string>) =>
  Object.entries(table).map(([code, description]) => ({ code, description }));

const lists = {
  businessCategories: rows({
    FNB: 'Makanan dan minuman',
    GRC: 'Sembako',
    FSH: 'Busana',
    ELC: 'Elektronik',
    HOM: 'Perabot rumah',
    AGR: 'Pertanian',
    SVC: 'Jasa',
  }),
  accountTypes: rows({ PERSONAL: 'Perorangan', CORPORATE: 'Badan usaha' }),
  documentTypes: rows({ EKTP: 'KTP elektronik', SIM: 'Surat izin mengemudi', PASSPORT: 'Paspor' }),
};

/**
 * A file of exactly 5,242,880 bytes still passes, as only larger ones are refused.
 */
const mostBytes = 5 * 1024 * 1024;

/** The fields that all registrations need, and further ones for the longer forms. */
const contact = ['username'];
const bank = ['bank_code', 'bank_account_number', 'bank_account_name'];
const business = ['city', 'business_name', 'business_address', 'phone', 'identity_name', 'identity_number', ...bank];
const place = ['province', 'subDistrict', 'shipper_area_code', 'business_postalcode', 'pic_phone', 'pic_email'];

type Said = (name: string) => string;

/** A way to open or upgrade a shop: one row for each form. */
type Way = {
  needs: readonly string[];
  /** Whether somebody may take this way, by the shop that they have. */
  from: (shop?: Shop) => boolean;
  /**
   * These values replace those of the present shop, whose other fields stay.
   */
  to: Pick<Shop, 'shop_account_type' | 'shopFor'>;
  /** The form contains a photo of the identity card. */
  withDocument?: true;
  done: [english: string, indonesian: string];
};
type WayName = 'basicSeller' | 'shopRegister' | 'upGradeAccount' | 'prosellerRegister' | 'basicToMall';

const hasNone = (shop?: Shop) => shop === undefined;

const registered: Way['done'] = ['Your shop is open', 'Toko Anda sudah dibuka'];
const ways: Record<WayName, Way> = {
  basicSeller: {
    needs: [...contact, 'firstName', 'lastName', 'email'],
    from: hasNone,
    to: { shop_account_type: 'basic', shopFor: 'minimart' },
    done: registered,
  },
  shopRegister: {
    needs: [...contact, ...business, 'firstName', 'lastName', 'email', 'password', 'identity_type'],
    from: hasNone,
    to: { shop_account_type: 'merchant', shopFor: 'minimart' },
    done: registered,
  },
  upGradeAccount: {
    needs: [...contact, ...business, 'firstName', 'lastName', 'password', 'identity_type'],
    // Somebody without a shop is refused too, since undefined isn't 'basic'.
    from: shop => shop?.shop_account_type === 'basic',
    to: { shop_account_type: 'premium', shopFor: 'minimart' },
    done: ['Your shop is a merchant’s now', 'Toko Anda kini toko merchant'],
  },
  prosellerRegister: {
    needs: [...contact, ...business, ...place, 'firstName', 'lastName', 'email'],
    from: shop => !shop || shop.shop_account_type === 'basic',
    to: { shop_account_type: 'premium', shopFor: 'minimart' },
    withDocument: true,
    done: registered,
  },
  basicToMall: {
    needs: [...contact, ...business, ...place, 'name', 'ovraId'],
    from: shop => shop !== undefined && shop.shopFor !== 'mall',
    to: { shop_account_type: 'premium', shopFor: 'mall' },
    withDocument: true,
    done: ['Successfully updated to Mall!!', 'Toko Anda kini ada di mall!'],
  },
};

/**
 * Gives the refusal for the identity photo, or undefined if there is none. A call without a form
 * has no file, so it is told that the photo is missing.
 */
async function documentFault(form?: FormData): Promise<CallAnswer | undefined> {
  const file = form?.get('document');
  if (!(file instanceof File) || file.size === 0)
    return no('The identity photo is missing', 'Foto identitas belum ada');
  if (file.size > mostBytes) return no('The identity photo is too large', 'Foto identitas terlalu besar');
  // Only two bytes are read, as a JPEG begins with FF D8. A file of one byte leaves `second`
  // undefined and is refused.
  const [first, second] = new Uint8Array(await file.slice(0, 2).arrayBuffer());
  const isJpeg = first === 0xff && second === 0xd8;
  return isJpeg ? undefined : no('The identity photo can’t be read', 'Foto identitas tidak bisa dibaca');
}

/** Registrations of sellers, and their results. */
export function registrations({ answer }: Sandbox, shopOf: (owner: User) => Record<string, unknown> | undefined) {
  answer('market.registerMerchantDetails', () => ({
    success: true,
    ...lists,
    bankCodes: rows(bankNames),
  }));

  const taking =
    ({ needs, from, to, withDocument, done }: Way) =>
    async ({ me, body, form }: Call): Promise<CallAnswer> => {
      // Trimming makes a field of mere spaces count as missing.
      const said: Said = name => text(form ? form.get(name) : body[name]).trim();
      // The order of `needs` decides which of several empty fields is named.
      const missing = needs.find(name => !said(name));
      if (missing) return no(`"${missing}" is missing`, `"${missing}" belum diisi`);
      if (said('username') !== me.username) return no('This isn’t your account', 'Ini bukan akun Anda');
      if (!from(me.shop)) {
        // Asking again without a shop picks the message. A merchant who tries `prosellerRegister`
        // hears that they have a shop already, because that way is open to people without one;
        // `upGradeAccount` isn't, so its refusal speaks of upgrading.
        return from()
          ? no('You have a shop already', 'Anda sudah memiliki toko')
          : no('This shop can’t be upgraded', 'Toko ini tidak dapat ditingkatkan');
      }
      // A user without a wallet is refused as well: the field is known to be filled here, and so
      // never equals undefined.
      if (needs.includes('ovraId') && said('ovraId') !== me.wallet?.ovraId)
        return no('This isn’t your wallet', 'Ini bukan dompet Anda');
      const fault = withDocument && (await documentFault(form));
      if (fault) return fault;
      // A basic form needs no business name, so a first shop may be called "Toko Budi" after the
      // first name. An upgrade without one keeps the old name.
      const name = said('business_name') || me.shop?.name || `Toko ${said('firstName')}`;
      // Passwords, identity numbers and account numbers are checked but not stored: no answer contains them.
      const [firstName, lastName] = [said('firstName'), said('lastName')];
      // Without a first name this is an empty string, which spreads to nothing, so an upgrade such
      // as `basicToMall` keeps the names stored before.
      const owner = firstName && { firstName, lastName };
      // Later spreads win, so the order matters: the old shop first, then the new type, then the
      // names from the form.
      me.shop = { ...me.shop, ...to, ...owner, name, business_name: name, register_date: new Date().toISOString() };
      const shop = shopOf(me);
      return { success: true, message: { en: done[0], id: done[1] }, token: shop?.token, shop };
    };
  answer('market.basicSeller', taking(ways.basicSeller));
  answer('market.shopRegister', taking(ways.shopRegister));
  answer('market.upGradeAccount', taking(ways.upGradeAccount));
  answer('market.prosellerRegister', taking(ways.prosellerRegister));
  answer('market.basicToMall', taking(ways.basicToMall));

  // A shop with a `register_date`, which each registration above sets, is reported as waiting for
  // verification. One without it counts as verified and gets a fixed date.
  answer('market.prosellerStatus', ({ me }) =>
    me.shop
      ? {
          status: true,
          data: {
            account_type: me.shop.shop_account_type,
            name: me.shop.name,
            register_date: text(me.shop.register_date) || '2026-03-14T03:20:00.000Z',
            status: { verification_status: me.shop.register_date ? 'Menunggu verifikasi' : 'Terverifikasi' },
          },
        }
      : { status: false, ...no('You have no shop', 'Anda belum memiliki toko') },
  );
}
