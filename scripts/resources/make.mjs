import { makeEmojiTable } from './emojiTable.mjs';
import { makeIconFont } from './iconFont.mjs';
import { makeSigningPage } from './signingPage.mjs';

export { makeIconFont };

/**
 * Makes the generated files that the app's code needs. They aren't committed: making them takes only about 200 ms, so
 * everything that builds or runs the code does it.
 */
export async function makeResources() {
  await makeIconFont();
  makeEmojiTable();
  makeSigningPage();
}
