import { lookAgain, lookNow } from '@/api/once/later';
import { say, unread } from '@/api/unread';
import { lookIfOpen } from '@/components/organism/wallet/payments/lookIfOpen';
import { alert } from '@/platform/notices';
import { openPages, type RouteName } from './go';
import { pages } from './pages';

const isPage = (name = ''): name is RouteName => Object.hasOwn(pages, name);

/** Tells what was found out earlier, and its user hasn't read. */
export async function tellUnread() {
  const news = await unread.take().catch(() => []);
  for (const { page } of news) if (isPage(page?.name)) openPages([{ name: page.name, params: page.params }]);
  const told = (isQuiet: boolean) => news.filter(each => (each.isQuiet ?? false) === isQuiet);
  for (const [some, tell] of [
    [told(false), (text: string) => alert('', text)],
    [told(true), say],
  ] as const) {
    if (some.length === 0) continue;
    await tell(some.map(({ text }) => text).join('\n\n'));
    await unread.read(...some);
  }
}

/** Whoever signs in again hears what has become of what they had left, and what can still arrive is looked after. */
export async function goOn() {
  void tellUnread();
  lookAgain();
  await Promise.all([lookIfOpen(), lookNow()]);
}
