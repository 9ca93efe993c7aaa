import { unlessLeft } from '@/api/asker';
import { type ChangeEndpoint, change } from '@/api/call';
import { once } from '@/api/once/once';
import { isTyped } from '@/api/once/same';
import { text } from '@/api/read';
import { keepShopOf } from '@/api/shopToken';
import { alert } from '@/platform/notices';
import { textOf } from '@/translations/useText';
import { type Words, wordOf } from '@/translations/words';
import { drafts } from '../drafts/drafts';
import { readShop } from './shop';

type Shop = Record<string, unknown>;

/** What users want of their shop, and how it looks then. */
const aims = {
  open: () => true,
  merchant: (shop: Shop) => shop.shop_account_type !== 'basic',
  mall: (shop: Shop) => shop.shopFor === 'mall',
};

export type ShopChange = {
  aim: keyof typeof aims;
  by: ChangeEndpoint;
  /** What its form says, as far as it may lie on the phone. */
  form?: {
    draft: string;
    /** Tells what was filled in from anything else. */
    print: string;
    /** What the marketplace shows of it later, by its own names. */
    shown: Record<string, string>;
    /** The last digits of the account that the shop is paid into. */
    account: string;
  };
  body?: () => unknown;
};

const words = {
  own: { en: 'Your shop’s registration{{account}}', id: 'Pendaftaran toko Anda{{account}}' },
  ownMall: { en: 'Your shop’s move to the mall{{account}}', id: 'Perpindahan toko Anda ke mall{{account}}' },
  account: { en: ' (bank account ending in {{ends}})', id: ' (rekening berakhiran {{ends}})' },
  or: { en: ' or ', id: ' atau ' },
  earlier: {
    en: 'Your last change doesn’t count: your shop is registered as you sent it before{{account}}.',
    id: 'Perubahan terakhir Anda tidak berlaku: toko Anda terdaftar seperti yang Anda kirim sebelumnya{{account}}.',
  },
  either: {
    en: 'Your shop is registered, but nobody can tell with which of the data that you sent{{account}}.',
    id: 'Toko Anda sudah terdaftar, tetapi tidak dapat diketahui dengan data kiriman yang mana{{account}}.',
  },
  care: {
    en: 'Please ask Ovra customer care to put it right before you sell anything. You find them under “Help” in the menu.',
    id: 'Mohon minta layanan pelanggan Ovra memperbaikinya sebelum Anda berjualan. Kontaknya ada di menu “Bantuan”.',
  },
} satisfies Words;

/** Names the accounts that shops are paid into, where their forms ask for one. */
function accountsOf(changes: readonly ShopChange[]): string {
  const ends = [...new Set(changes.map(({ form }) => form?.account ?? ''))];
  return ends.every(Boolean) ? wordOf(words, 'account', { ends: ends.join(wordOf(words, 'or')) }) : '';
}

/** Tells that the shop was made from one of these forms, and that this may not be the last one. */
export const otherStands = (could: readonly ShopChange[]) =>
  [wordOf(words, could.length > 1 ? 'either' : 'earlier', { account: accountsOf(could) }), wordOf(words, 'care')].join(
    '\n\n',
  );

const sendShop = once<ShopChange, Shop & { id: string }>({
  name: 'shop',
  what: said => wordOf(words, said.aim === 'mall' ? 'ownMall' : 'own', { account: accountsOf([said]) }),
  subject: ({ aim }) => aim,
  repeat: 'marked',
  isOnly: true,
  async send({ by, body }) {
    const ready = await Promise.resolve(body?.()).then(made => ({ made }), unlessLeft);
    if (!ready) return { is: 'refused', text: textOf('app', 'badPhoto'), reply: undefined };
    const outcome = await change(by, { body: ready.made });
    // Where the reply doesn't tell of the shop, it is read. It is there, whether that works now or not.
    if (outcome.is === 'done' && !keepShopOf(outcome.reply)) await readShop().catch(unlessLeft);
    return outcome;
  },
  async look({ aim }) {
    const shop = await readShop();
    if (!shop || !aims[aim](shop)) return [];
    // There is one, which moves up.
    return [{ ...shop, id: `${text(shop.shop_account_type)} ${text(shop.shopFor)}` }];
  },
  says: (shop, { form }) =>
    Object.entries(form?.shown ?? {}).every(([name, value]) => !shop[name] || isTyped(shop[name], value)),
  arrived: ({ form }) => form && drafts.end(form.draft),
});

/** Opens the user's shop, or has it move up: once, and nobody is told of other data than those that stand. */
export const changeShop = Object.assign(
  async (said: ShopChange) => {
    const others = (await sendShop.onTheWay()).filter(
      ({ aim, form }) => aim === said.aim && form?.account !== said.form?.account,
    );
    const end = await sendShop(said);
    // The marketplace takes the first that comes, and doesn't show where its money goes.
    if (others.length > 0 && end.is !== 'unclear') alert('', otherStands([...others, said]));
    return end;
  },
  { arrivedLate: sendShop.arrivedLate },
);
