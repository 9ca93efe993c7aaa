import { unlessLeft } from '@/api/asker';
import { type ChangeEndpoint, change } from '@/api/call';
import { lookAgain } from '@/api/once/later';
import { once } from '@/api/once/once';
import type { End } from '@/api/once/row';
import { isSame, isTyped } from '@/api/once/same';
import { text } from '@/api/read';
import { keepShopOf } from '@/api/shopToken';
import { alert } from '@/platform/notices';
import { textOf } from '@/translations/useText';
import { type Words, wordOf } from '@/translations/words';
import { drafts } from '../drafts/drafts';
import { readShop } from './shop';

type Shop = Record<string, unknown>;

/** The changes that users can make to their shop, and how to see that each is done. */
const aims = {
  open: () => true,
  merchant: (shop: Shop) => shop.shop_account_type !== 'basic',
  mall: (shop: Shop) => shop.shopFor === 'mall',
};

export type ShopChange = {
  aim: keyof typeof aims;
  by: ChangeEndpoint;
  /** The form's contents, as far as they may be stored on the phone. */
  form?: {
    draft: string;
    /** Tells these entries from any others. */
    print: string;
    /** Entries that the marketplace shows of the shop later, by its own names. */
    shown: Record<string, string>;
    /** The last digits of the account to which the shop is paid. */
    account: string;
  };
  body?: () => unknown;
};

const words = {
  own: { en: 'Your shop’s registration{{account}}', id: 'Pendaftaran toko Anda{{account}}' },
  ownMall: { en: 'Your shop’s move to the mall{{account}}', id: 'Perpindahan toko Anda ke mall{{account}}' },
  account: { en: ' (bank account ending in {{ends}})', id: ' (rekening berakhiran {{ends}})' },
  earlier: {
    en: 'Your last change doesn’t count: your shop is registered as you sent it before{{account}}.',
    id: 'Perubahan terakhir Anda tidak berlaku: toko Anda terdaftar seperti yang Anda kirim sebelumnya{{account}}.',
  },
  care: {
    en: 'Please ask Ovra customer care to put it right before you sell anything. You will find them under “Help” in the menu.',
    id: 'Mohon minta layanan pelanggan Ovra memperbaikinya sebelum Anda berjualan. Kontaknya ada di menu “Bantuan”.',
  },
  wait: {
    en: 'Not sent: your shop’s first registration{{account}} can still arrive, and only the first one counts. Within 3 minutes you will read whether it has arrived. If it hasn’t, please send this one.',
    id: 'Tidak dikirim: pendaftaran toko Anda yang pertama{{account}} masih bisa sampai, dan hanya yang pertama yang berlaku. Dalam 3 menit Anda akan diberi tahu apakah sudah sampai. Jika tidak sampai, silakan kirim yang ini.',
  },
} satisfies Words;

/** Names the account to which the shop is paid, where the form asks for one. */
const accountOf = ({ form }: ShopChange) => (form?.account ? wordOf(words, 'account', { ends: form.account }) : '');

/** The message that the shop was made from this earlier form, and not from the present one. */
export const earlierStands = (sent: ShopChange) =>
  [wordOf(words, 'earlier', { account: accountOf(sent) }), wordOf(words, 'care')].join('\n\n');

const sendShop = once<ShopChange, Shop & { id: string }>({
  name: 'shop',
  what: said => wordOf(words, said.aim === 'mall' ? 'ownMall' : 'own', { account: accountOf(said) }),
  subject: ({ aim }) => aim,
  repeat: 'marked',
  isOnly: true,
  async send({ by, body }) {
    const ready = await Promise.resolve(body?.()).then(made => ({ made }), unlessLeft);
    if (!ready) return { is: 'refused', text: textOf('app', 'badPhoto'), reply: undefined, hasStayed: true };
    const outcome = await change(by, { body: ready.made });
    // If the reply doesn't have the shop, it is read. The shop is there, whether that works now or not.
    if (outcome.is === 'done' && !keepShopOf(outcome.reply)) await readShop().catch(unlessLeft);
    return outcome;
  },
  async look({ aim }) {
    const shop = await readShop();
    if (!shop || !aims[aim](shop)) return [];
    // The shop exists already, and moves up.
    return [{ ...shop, id: `${text(shop.shop_account_type)} ${text(shop.shopFor)}` }];
  },
  says: (shop, { form }) =>
    Object.entries(form?.shown ?? {}).every(([name, value]) => !value || !shop[name] || isTyped(shop[name], value)),
  arrived: ({ form }) => form && drafts.end(form.draft),
});

/**
 * Opens the user's shop, or moves it up. The marketplace takes the first registration that arrives, and doesn't show
 * where that shop's money goes. So another registration waits until the first can't arrive any more.
 */
export async function changeShop(said: ShopChange): Promise<End<unknown>> {
  const before = (await sendShop.onTheWay()).find(({ aim, form }) => aim === said.aim && !isSame(form, said.form));
  if (!before) return sendShop(said);
  lookAgain();
  void alert('', wordOf(words, 'wait', { account: accountOf(before) }));
  return { is: 'unclear', isTold: true, isHeld: true };
}
changeShop.arrivedLate = sendShop.arrivedLate;
