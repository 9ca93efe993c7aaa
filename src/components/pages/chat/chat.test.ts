/*
 * Tests how messages become rows, how messages on their way are ordered, and how the last message
 * reads in a list of rooms. Messages go in with the newest first, while the rows come out with the
 * oldest first.
 */
import { lastMessageText } from '@/chat/lastMessageText';
import { normalizeMessageFields } from '@/chat/messages';
import { MessageStatus } from '@/database/messageShape';
import { pendingFirst, rowMaker } from './messageRows';

const nameOf = (userName: string) => ({ '62811': 'You', '62812': 'Ana' })[userName] ?? null;

test('a new day, another person and a pause begin a new group; a new message leaves the rows above as they are', () => {
  const messages = [
    ['2027-01-02T08:30', 'ana'],
    ['2027-01-02T08:01', 'ana'],
    ['2027-01-02T08:00', 'ana'],
    ['2027-01-01T23:59', 'ana'],
    ['2027-01-01T23:58', 'budi'],
  ].map(([ts = '', _id]) => ({ id: ts, ts: new Date(ts), u: { _id }, t: null }));
  // Both calls must go to the same `rowsOf`, since it keeps the rows that it made before. The
  // pause of 29 minutes from 08:01 to 08:30 begins a group, the minute from 08:00 to 08:01
  // doesn't.
  const rowsOf = rowMaker<(typeof messages)[number]>();
  const { rows } = rowsOf(messages.slice(1));
  const { rows: shown } = rowsOf(messages);
  expect(shown.map(({ message, startsDay, startsGroup }) => [message.id.slice(8), startsDay, startsGroup])).toEqual([
    ['01T23:58', true, true],
    ['01T23:59', false, true],
    ['02T08:00', true, true],
    ['02T08:01', false, false],
    ['02T08:30', false, true],
  ]);
  // `toBe` compares identity: equal copies would fail here.
  for (const [place, row] of rows.entries()) expect(shown[place]).toBe(row);
});

test('a message that is being sent keeps its place while the server dates the one before it', () => {
  const { TEMP, SENT } = MessageStatus;
  // "one" already has the server's time and so sorts as the newest, though it was written before
  // "two" and "three".
  const byTime = [
    { msg: 'one', status: SENT },
    { msg: 'three', status: TEMP },
    { msg: 'two', status: TEMP },
    { msg: 'other', status: SENT },
  ];
  expect(pendingFirst(byTime).map(({ msg }) => msg)).toEqual(['three', 'two', 'one', 'other']);
});

const linked = 'ya, [di sini](https://a.id)';

// In the second case the empty link at the start is dropped, and the link in the server's notation
// becomes a Markdown link.
test.each([
  [{ msg: 'halo' }, 'halo'],
  [{ msg: '[ ](https://chat/direct/x?msg=1)  ya, <https://a.id|di sini>', attachments: [{ text: 'halo' }] }, linked],
  [{ msg: '', u: { name: 'Budi' }, attachments: [{ title: 'foto.png' }] }, 'Budi sent an attachment'],
  [{ t: 'au', msg: '62811', u: { username: '62812' } }, 'Ana added You '],
])('the last message %j shows as "%s"', (message, shown) => {
  const lastMessage = normalizeMessageFields({ _id: '1', ...message }) ?? null;
  expect(lastMessageText({ lastMessage }, nameOf)).toBe(shown);
});
