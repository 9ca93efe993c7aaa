/*
 * Fills the sandbox with posts, opens the feed as a user would and hands the page to `longList`,
 * which does the measuring. Loaded posts are counted from the server's answers.
 */
import { signIn } from '../e2e/steps.ts';
import { clientOf } from '../sandbox/testClient.ts';
import type { Figure } from './figures.ts';
import type { Place } from './place.ts';
import { longList } from './scrolling.ts';

const POSTS = 1000;

/** The feed with a thousand posts, compared with as many plain boxes of the same heights. */
export async function feed({ app, browser, newPage }: Place): Promise<Figure[]> {
  const address = `http://novaren.localhost:${app.port}`;
  await clientOf(() => app).control('posts', { count: POSTS });
  const page = await newPage();
  let posts = 0;
  // Listens before the page is opened, so the first answer counts too.
  page.on('response', async response => {
    if (!response.url().endsWith('/social/feeds')) return;
    const { feeds } = (await response.json()) as { feeds: unknown[] };
    posts += feeds.length;
  });
  await page.goto(address);
  await signIn(page);
  await page.getByRole('tab', { name: 'Social' }).click();
  await page.getByRole('article').first().waitFor();

  const list = {
    name: 'the feed',
    things: 'posts',
    row: 'article',
    inARow: 1,
    // A function, because the count keeps growing while the list is scrolled; a number would stay
    // at its value from here.
    held: () => posts,
    few: 50,
    many: POSTS,
  };
  const figures = await longList(browser, page, list);
  return figures;
}
