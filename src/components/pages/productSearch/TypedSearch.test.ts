/*
 * Checks which requests of `TypedSearch` stay under way and which results show while letters are
 * typed and answers come out of order. `opened` builds a search whose requests stay open, each
 * under its text. `type` sends a text as it grows letter by letter, and `settle` ends one request
 * and tells what the search shows after it.
 */
import { TypedSearch } from './TypedSearch';

/** A search whose answers come when the test sends them. */
function opened() {
  const asked = new Map<string, { answer: () => void; fail: () => void }>();
  const find = (text: string, signal: AbortSignal) =>
    new Promise<string>((resolve, reject) => {
      const end = () => asked.delete(text);
      const fail = () => {
        end();
        reject(new Error('No line'));
      };
      // An abort takes the request off the map like an answer does, so `underWay` lists only what
      // is still open.
      signal.addEventListener('abort', fail);
      asked.set(text, { answer: () => end() && resolve(`${text}!`), fail });
    });
  const search = new TypedSearch(find);
  const settle = async (text: string, how: 'answer' | 'fail' = 'answer') => {
    asked.get(text)?.[how]();
    // A timer fires after the pending promise callbacks, so the search has taken in the answer
    // before its state is read.
    await new Promise(resolve => setTimeout(resolve, 0));
    const { found, hasFailed } = search.state();
    return hasFailed ? 'failed' : found;
  };
  const type = (text: string) => {
    for (let end = 1; end <= text.length; end += 1) search.seek(text.slice(0, end));
  };
  return { search, type, settle, underWay: () => [...asked.keys()] };
}

test('the first letters and the whole text are under way, never more than five', async () => {
  const { type, settle, underWay } = opened();
  type('kopi gayo');
  // 'kopi ' was the fifth request. It gave way to 'kopi g', and each further letter replaced the
  // youngest again.
  expect(underWay()).toEqual(['k', 'ko', 'kop', 'kopi', 'kopi gayo']);
  expect(await settle('kop')).toBe('kop!');
  expect(underWay()).toEqual(['kopi', 'kopi gayo']);
  expect(await settle('kopi gayo')).toBe('kopi gayo!');
  expect(underWay()).toEqual([]);
});

test('only a failure of the newest text shows, and it takes older products away', async () => {
  const { search, type, settle, underWay } = opened();
  type('teh');
  expect(await settle('te')).toBe('te!');
  type('teh h');
  expect(await settle('teh', 'fail')).toBe('te!');
  expect(await settle('teh h', 'fail')).toBe('failed');
  expect(underWay()).toEqual([]);
  search.retry();
  expect(search.state()).toMatchObject({ found: undefined, isSearching: true });
  expect(await settle('teh h')).toBe('teh h!');
});

test('an emptied field forgets what was found and what is under way', async () => {
  const { search, type, settle, underWay } = opened();
  type('ko');
  await settle('k');
  search.seek('');
  expect(search.state()).toEqual({ text: '', isSearching: false });
  expect(underWay()).toEqual([]);
});
