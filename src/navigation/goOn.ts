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
  // Users who leave before the end read it when they come back.
  await by(words).then(
    () => unread.read(...news),
    () => undefined,
  );
}

/** Tells the user the news that they haven't read yet. */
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

/**
 * Runs after each sign-in: tells the user how their unfinished things have ended, and looks for those that can still
 * arrive.
 */
export async function goOn() {
  void tellUnread();
  lookAgain();
  await Promise.all([lookIfOpen(), lookNow()]);
}
