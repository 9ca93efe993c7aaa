/*
 * Runs `Pages` against a small service held in memory, whose names, failures and delays each test
 * changes through `told`. Items are single letters, so a whole list can be compared as one word,
 * and `asked` records which pages were requested. Most tests open a list, change the service as if
 * others had edited it, and then load, check or refresh. The order of these steps matters, because
 * many tests are about answers that cross a change.
 */
import { ARRIVAL, type PageSource, Pages } from './Pages';

/** A service with numbered pages of two, whose line can be cut and whose answers can wait. */
function service(...names: string[]) {
  const asked: number[] = [];
  const told = {
    names,
    asked,
    isDown: false,
    wait: undefined as Promise<void> | undefined,
  };
  const source: PageSource<string> = {
    ask: async page => {
      asked.push(page);
      // The answer is taken before the wait, so a reply that is held back carries the names as
      // they were when it was asked for.
      const answer = told.isDown ? undefined : told.names.slice(2 * page - 2, 2 * page);
      await told.wait;
      if (!answer) throw new Error('No line');
      return answer;
    },
    read: reply => (Array.isArray(reply) ? reply : undefined),
    // "a" and "A" share a key, so a capital letter stands for a changed version of the same item.
    key: name => name.toLowerCase(),
    size: 2,
  };
  return { told, source };
}

/**
 * A timer of 0 fires after the promise callbacks that are already queued, so loads without a wait
 * can finish first.
 */
const settled = () => new Promise(resolve => setTimeout(resolve, 0));

async function opened(...names: string[]) {
  const { told, source } = service(...names);
  const pages = new Pages(source);
  const end = pages.start();
  await settled();
  const more = async () => {
    pages.more();
    await settled();
  };
  return { told, source, pages, more, end, shown: () => pages.state().items.join('') };
}

test('pages come one by one until the service has no more', async () => {
  const { told, pages, more, shown } = await opened('a', 'b', 'c');
  expect(shown()).toBe('ab');
  await more();
  expect(shown()).toBe('abc');
  await more();
  await more();
  expect(pages.state()).toMatchObject({ isEnd: true, loading: undefined });
  // The short page 2 isn't taken for the end; the empty page 3 is, and the last `more` asks for
  // nothing.
  expect(told.asked).toEqual([1, 2, 3]);
});

test('a page that failed is asked for again, and only when somebody wants it', async () => {
  const { told, pages, more, shown } = await opened('a', 'b', 'c', 'd');
  told.isDown = true;
  await more();
  expect([shown(), pages.state().failed]).toEqual(['ab', 'more']);
  // After a failure, scrolling on asks for nothing; only `retry` does. Hence page 2 is asked for
  // twice and not three times.
  await more();
  told.isDown = false;
  pages.retry();
  await settled();
  expect(shown()).toBe('abcd');
  expect(told.asked).toEqual([1, 2, 2]);
});

test('nothing is skipped when something was removed, and nothing comes twice when something was added', async () => {
  const { told, pages, more, shown } = await opened('a', 'b', 'c', 'd', 'e');
  told.names = ['b', 'c', 'd', 'e'];
  // With "a" gone, "c" has moved up into page 1. Going on with page 2 would bring "d" and "e" and
  // lose it.
  pages.remove('a');
  told.isDown = true;
  await more();
  told.isDown = false;
  pages.retry();
  await settled();
  expect(shown()).toBe('bc');
  await more();
  expect(shown()).toBe('bcde');

  told.names = ['x', 'b', 'c', 'd', 'e', 'f'];
  // Now the list holds five items and page 3 is "e", "f": "e" is known already, so only "f" is
  // added.
  pages.add('x');
  await more();
  expect(shown()).toBe('xbcdef');
});

test('a change while an answer is on its way outlives that answer', async () => {
  const { told, pages, shown } = await opened('a', 'b');
  let answer = () => {};
  told.wait = new Promise(resolve => {
    answer = resolve;
  });
  void pages.refresh();
  // The held answer still says "a" and "b", but must neither undo the change nor bring back what
  // was removed.
  pages.change('a', () => 'A');
  pages.remove('b');
  answer();
  await settled();
  expect(shown()).toBe('A');
});

test('a refresh ends the load that runs, and keeps the list when it fails', async () => {
  const { told, pages, shown } = await opened('a', 'b', 'c');
  let answer = () => {};
  told.wait = new Promise(resolve => {
    answer = resolve;
  });
  pages.more();
  told.wait = undefined;
  told.names = ['n', 'a', 'b', 'c'];
  void pages.refresh();
  await settled();
  // Page 2 with its "c" arrives only after the refresh, and must not be added below "na".
  answer();
  await settled();
  expect(shown()).toBe('na');
  told.isDown = true;
  void pages.refresh();
  await settled();
  expect([shown(), pages.state().failed]).toEqual(['na', 'refresh']);
});

test('a look at the top keeps what was loaded further down, and what then moves up is not skipped', async () => {
  const { told, pages, more, shown } = await opened('a', 'b', 'c', 'd', 'e', 'f');
  await more();
  told.names = ['n', 'b', 'c', 'd', 'e', 'f'];
  // Page 1 is now "n", "b". So "a" has gone, while "c" and "d" stay, as this page says nothing
  // about them.
  await pages.check();
  // The new one would push the others down under a finger: it waits until the reader comes again, or wants it.
  expect([shown(), pages.state().hasNews]).toEqual(['bcd', true]);
  await pages.visit(pages.check);
  expect([shown(), pages.state().hasNews]).toEqual(['nbcd', false]);
  told.names = ['b', 'd', 'e', 'f'];
  // Page 1 is "b", "d", which shows that "n" and "c" have gone. Two items remain, so page 2 with
  // "e" and "f" comes next.
  await pages.check();
  expect(shown()).toBe('bd');
  await more();
  expect(shown()).toBe('bdef');
  told.isDown = true;
  // Nobody asked for this look, so its failure is not reported and the items stay.
  await pages.check();
  expect(pages.state()).toMatchObject({ items: ['b', 'd', 'e', 'f'], failed: undefined });
});

test('changes further down show, and the reader keeps their place', async () => {
  const { told, pages, more, shown } = await opened('a', 'b', 'c', 'd', 'e', 'f', 'g');
  await more();
  told.names = ['a', 'b', 'C', 'e', 'f', 'g'];
  pages.remove('d');
  // Asks for both loaded pages again: "a", "b" and then "C", "e". The list keeps its depth, and
  // page 3 follows on the next `more`.
  await pages.renew();
  expect(shown()).toBe('abCe');
  await more();
  expect(shown()).toBe('abCefg');
  told.isDown = true;
  await pages.renew();
  expect(pages.state()).toMatchObject({ items: ['a', 'b', 'C', 'e', 'f', 'g'], failed: undefined });
  expect(told.asked).toEqual([1, 2, 1, 2, 3, 1]);
});

test('of a list that goes very far down only the top is brought up to date', async () => {
  const { told, pages, more } = await opened(...'abcdefghijklmnopqrstuvwxyz');
  for (let page = 2; page <= 11; page += 1) await more();
  // Eleven pages with 22 items are loaded by now; emptying the record leaves only what `renew`
  // asks for.
  told.asked.length = 0;
  await pages.renew();
  expect(told.asked).toEqual([1]);
  expect(pages.state().items).toHaveLength(22);
});

// The fresh page 1 and the further page 2 must both arrive, whichever of them was asked for first.
test.each(['before', 'after'])('what has changed shows also where the reader scrolled on just %s', async when => {
  const { told, pages, shown } = await opened('a', 'b', 'c', 'd', 'e');
  if (when === 'before') pages.more();
  told.names = ['A', 'b', 'c', 'd', 'e'];
  void pages.renew();
  if (when === 'after') pages.more();
  await settled();
  expect(shown()).toBe('Abcd');
});

test('when a look at the top finds only new items, none of those behind them is skipped', async () => {
  const { told, pages, more, shown } = await opened('a', 'b', 'c');
  await more();
  await more();
  told.names = ['w', 'x', 'y', 'a', 'b', 'c'];
  // Page 1 brings "w" and "x", neither of them known, so "y" could lie unseen before "a". Loading
  // must go on, although the end had been reached.
  await pages.visit(pages.check);
  await more();
  await more();
  expect(shown()).toBe('wxyabc');
});

/** A service that sends what one doesn't have, newest first; an item is as old as it is late in the alphabet. */
async function unseen(...names: string[]) {
  const { told, source } = service(...names);
  const pages = new Pages({
    ...source,
    onlySendsNew: true,
    // Turns letters into times: "a" gives -97 and "b" gives -98, so "a" is newer. Digits are newer
    // than letters.
    timeOf: name => -name.charCodeAt(0),
    ask: async (_, held) => told.names.filter(name => !held.includes(name)).slice(0, 2),
  });
  pages.start();
  await settled();
  const shown = () => pages.state().items.join('');
  const refresh = async (...names: string[]) => {
    told.names = names;
    await pages.refresh();
    return shown();
  };
  return { pages, refresh, shown, told };
}

test('items of a refresh that brings only missing ones are sorted by their time', async () => {
  const { refresh, pages, shown } = await unseen('d', 'f', 'h');
  expect(await refresh('c', 'd', 'f', 'h')).toBe('cdfh');
  expect(await refresh('c', 'd', 'e', 'f', 'h', 'i')).toBe('cdefhi');
  // Of three new ones only two came: the others follow below them.
  expect(await refresh('1', '2', '3', 'c', 'd', 'e', 'f', 'h', 'i')).toBe('12');
  // Only "1" and "2" are held now, so the service sends "3" and "c" next.
  pages.more();
  await settled();
  expect(shown()).toBe('123c');
});

test('a look tells of newer items alone, and leaves the list as it is', async () => {
  const { pages, shown, told } = await unseen('c', 'd', 'e');
  // The service sends "e", which the list lacks but which is older than "c" and "d", so it is no
  // news.
  await pages.look();
  expect(pages.state()).toMatchObject({ hasNews: false });
  told.names = ['a', 'c', 'd', 'e'];
  await pages.look();
  expect([pages.state().hasNews, shown()]).toEqual([true, 'cd']);
  pages.showNews();
  await settled();
  expect([pages.state().hasNews, shown()]).toEqual([false, 'acde']);
});

test('a first page waits while the reader is among stored items that it would replace', async () => {
  const { source } = service('a', 'b');
  const pages = new Pages({ ...source, stored: () => ['b', 'c'] });
  pages.read(true);
  const end = pages.start();
  await settled();
  expect(pages.state()).toMatchObject({ items: ['b', 'c'], hasNews: true });
  // Once the reader has left the stored items, the waiting page takes their place, and "c" goes
  // with them.
  pages.read(false);
  await settled();
  expect(pages.state()).toMatchObject({ items: ['a', 'b'], hasNews: false, loading: undefined });
  end();
});

test('a stored page stands in until the first one has come', async () => {
  const { told, source } = service('a', 'b');
  told.isDown = true;
  const pages = new Pages({ ...source, stored: async () => ['old'] });
  pages.start();
  await settled();
  expect(pages.state()).toMatchObject({ items: ['old'], failed: 'first' });
  told.isDown = false;
  pages.retry();
  await settled();
  expect(pages.state().items).toEqual(['a', 'b']);
  // This stored page comes later than the service's answer, and must not replace fresh items with
  // old ones.
  const slow = new Pages({ ...source, stored: () => settled().then(() => settled().then(() => ['old'])) });
  slow.start();
  for (let rest = 0; rest < 5; rest += 1) await settled();
  expect(slow.state().items).toEqual(['a', 'b']);
  // The first drawing comes before anything is asked for.
  expect(new Pages({ ...source, stored: () => ['old'] }).state().items).toEqual(['old']);
});

test('a list that its user comes to takes no press until it is up to date, or for a moment', async () => {
  const { told, pages } = await opened('a', 'b');
  const visit = pages.visit();
  expect(pages.state().isArriving).toBe(true);
  await visit;
  expect(pages.state().isArriving).toBe(false);
  jest.useFakeTimers();
  // This answer never comes, so only the passing of `ARRIVAL` can let presses through again. The
  // fake clock must be in place before the visit.
  told.wait = new Promise(() => {});
  void pages.visit();
  jest.advanceTimersByTime(ARRIVAL);
  expect(pages.state().isArriving).toBe(false);
  jest.useRealTimers();
});

/** A list that takes everything but "x" from its service. */
async function withoutX(...names: string[]) {
  const { told, source } = service(...names);
  const pages = new Pages({
    ...source,
    // A page can lose all its items here though the service has more, so the end is judged by the
    // raw reply.
    read: reply => source.read(reply)?.filter(name => name !== 'x'),
    isLast: (_items, reply) => Array.isArray(reply) && reply.length === 0,
  });
  pages.start();
  await settled();
  return { told, pages };
}

test('pages that hold nothing for this list are passed over', async () => {
  const { told, pages } = await withoutX(...'xxxxxxxxxxxxxxab', 'c');
  expect(pages.state()).toMatchObject({ items: ['a', 'b'], isEnd: false });
  await pages.check();
  // Seven pages of "x" are passed over before page 8 brings "a" and "b"; the check adds the ninth
  // request.
  expect([pages.state().items.join(''), told.asked.length]).toEqual(['ab', 9]);
});

test('a service without an end is not asked for ever', async () => {
  const { told, pages } = await withoutX(...'x'.repeat(1000));
  expect(pages.state()).toMatchObject({ items: [], isEnd: true, loading: undefined });
  // The service has 500 pages without a single fitting item; the search stops after 100 and counts
  // as the end.
  expect(told.asked).toHaveLength(100);
});
