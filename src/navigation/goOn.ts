import { lookAgain, lookNow } from '@/api/once/later';
import { type News, say, unread } from '@/api/unread';
import { lookIfOpen } from '@/components/organism/wallet/payments/lookIfOpen';
import { alert } from '@/platform/notices';
import { openPages, type RouteName } from './go';
import { pages } from './pages';

const isPage = (name = ''): name is RouteName => Object.hasOwn(pages, name);

async function tell(news: readonly News[], by: (text: string) => Promise<unknown>) {
  if (news.length === 0) return;
  const words = news.map(({ text }) => text).join('\n\n');
  // Who has left before the end hears it when they are back.
  await by(words).then(
    () => unread.read(...news),
    () => undefined,
  );
}

/** Tells what was found out earlier, and its user hasn't read. */
export async function tellUnread() {
  const news = await unread.take().catch(() => []);
  for (const { page } of news) if (isPage(page?.name)) openPages([{ name: page.name, params: page.params }]);
  await tell(
    news.filter(({ isQuiet }) => !isQuiet),
    text => alert('', text),
  );
  await tell(
    news.filter(({ isQuiet }) => isQuiet),
    say,
  );
}

/** Whoever signs in again hears what has become of what they had left, and what can still arrive is looked after. */
export async function goOn() {
  void tellUnread();
  lookAgain();
  await Promise.all([lookIfOpen(), lookNow()]);
}
