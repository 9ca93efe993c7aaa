/*
 * Runs `changeInList` against a list in memory, where the answer, the arrival and the counting can
 * each fail. `line.sent` shows whether something was sent twice. Attempts outlive a call under
 * their `what`, so each case needs words of its own.
 */
import type { Outcome } from '@/api/call';
import { changeInList } from './changeInList';

const done: Outcome = { is: 'done', reply: {} };
const lost: Outcome = { is: 'unclear' };

/** A list that others write into too, and a line that fails in its own ways. */
function friend(what: string, list: string[] = ['older']) {
  const line = { answer: done, arrives: true, isReadable: true, sent: 0 };
  const ask = () =>
    changeInList({
      what,
      // Only the length matters, so any new record counts as the one sent.
      count: async () => (line.isReadable ? list.length : undefined),
      send: async () => {
        line.sent += 1;
        if (line.arrives) list.push(what);
        return line.answer;
      },
    });
  return { list, line, ask };
}

it.each<[string, object, string]>([
  ['arrived without an answer', { answer: lost }, 'done'],
  ['got lost', { answer: lost, arrives: false }, 'notSent'],
  ['couldn’t be counted before', { isReadable: false }, 'notSent'],
  ['was refused', { answer: { is: 'refused', text: '', reply: {} }, arrives: false }, 'refused'],
])('what %s', async (what, how, end) => {
  // A list that can't be counted beforehand must stop the sending, hence 0.
  const { line, ask } = friend(what);
  Object.assign(line, how);
  expect(await ask()).toBe(end);
  expect(line.sent).toBe(line.isReadable ? 1 : 0);
});

it.each([
  ['35000 from Siti', ['older']],
  ['the first ever', []],
])('finds what arrived late before it is sent again: %s', async (what, before) => {
  const { list, line, ask } = friend(what, before);
  Object.assign(line, { answer: lost, arrives: false });
  expect(await ask()).toBe('notSent');
  // One more than the 1 or 0 counted at first, so the second call finds it and sends nothing.
  list.push('late');
  expect(await ask()).toBe('done');
  expect(line.sent).toBe(1);
});

it('finds it also when an older one has gone meanwhile', async () => {
  const { list, line, ask } = friend('20000 from Siti');
  Object.assign(line, { answer: lost, arrives: false });
  await ask();
  // The count goes from 1 to 0, then back to 1 with the new record. Measured against the first 1
  // it would seem absent, so the mark must have sunk to 0.
  list.pop();
  line.arrives = true;
  expect(await ask()).toBe('done');
});
