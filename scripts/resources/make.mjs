import { makeEmojiTable } from './emojiTable.mjs';
import { makeIconFont } from './iconFont.mjs';
import { makeSigningPage } from './signingPage.mjs';

export { makeIconFont };

/** What the app's code needs and nobody keeps. It takes some 200 ms, so whatever builds or runs that code makes it anew. */
export async function makeResources() {
  await makeIconFont();
  makeEmojiTable();
  makeSigningPage();
}
