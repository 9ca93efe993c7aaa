import { memoryOf } from '@/test/badLine/memory.ts';

/** Who holds the phone: reads what the app says, and goes on when it asks. */

/** Each listing, price and offer has a name of its own. */
export type Told = { what: string; is: string; expiryDate?: string; productId?: string; price?: string };

export const { remember, remembered } = memoryOf<Told>();

type Button = { text: string; onPress?: () => void };

export const alert = (_title: string, _words: string, buttons: readonly Button[] = []) => buttons.at(-1)?.onPress?.();

const news = { 'Your listing': 'added', 'Your change of': 'priced' };

export function toast(words: string) {
  const [, price = '', end = ''] = /^Your offer of Rp (.*) for .* (has|didn’t) arrived?\.$/.exec(words) ?? [];
  if (end) remember({ what: price.replace('.', ''), is: end === 'has' ? 'offer done' : 'offer refused' });
  const [, about = '', what = ''] = /^(.*) “(.*)” has arrived/.exec(words) ?? [];
  const is = Object.entries(news).find(([name]) => name === about)?.[1];
  if (is) remember({ what, is });
}
export const dismiss = () => undefined;
