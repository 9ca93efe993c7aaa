import { normalizeMessageFields } from '@/chat/messages';
import { MessageStatus } from '@/database/messageShape';
import { dayLabel } from './dayLabel';
import { messageRows, pendingFirst } from './messageRows';
import { cleanQuotedText } from './quotedText';
import { lastMessageText } from './roomLook';

const nameOf = (userName: string) => ({ '62811': 'You', '62812': 'Ana' })[userName] ?? null;

test('a new day, another person and a pause begin a new group', () => {
  const messages = [
    ['2027-01-02T08:30', 'ana'],
    ['2027-01-02T08:01', 'ana'],
    ['2027-01-02T08:00', 'ana'],
    ['2027-01-01T23:59', 'ana'],
    ['2027-01-01T23:58', 'budi'],
  ].map(([ts = '', _id]) => ({ id: ts, ts: new Date(ts), u: { _id }, t: null }));
  const rows = messageRows(messages).map(({ message, startsDay, startsGroup }) => [
    message.id.slice(8),
    startsDay,
    startsGroup,
  ]);
  expect(rows).toEqual([
    ['01T23:58', true, true],
    ['01T23:59', false, true],
    ['02T08:00', true, true],
    ['02T08:01', false, false],
    ['02T08:30', false, true],
  ]);
});

test('what is still being sent keeps its place while the server dates the message before it', () => {
  const { TEMP, SENT } = MessageStatus;
  const byTime = [
    { msg: 'one', status: SENT },
    { msg: 'three', status: TEMP },
    { msg: 'two', status: TEMP },
    { msg: 'other', status: SENT },
  ];
  expect(pendingFirst(byTime).map(({ msg }) => msg)).toEqual(['three', 'two', 'one', 'other']);
});

test.each([
  ['2027-01-03T00:05', 'Hari ini'],
  ['2027-01-02T23:55', 'Kemarin'],
  ['2027-01-01T12:00', 'Jumat, 1 Januari'],
  ['2026-12-31T12:00', '31 Desember 2026'],
])('%s is called %s', (moment, label) => {
  const words = { today: 'Hari ini', yesterday: 'Kemarin', language: 'id' };
  expect(dayLabel(new Date(moment), new Date('2027-01-03T09:00'), words)).toBe(label);
});

const linked = 'ya, [di sini](https://a.id)';

test.each([
  [{ msg: 'halo' }, 'halo'],
  [{ msg: '[ ](https://chat/direct/x?msg=1)  ya, <https://a.id|di sini>', attachments: [{ text: 'halo' }] }, linked],
  [{ msg: '', u: { name: 'Budi' }, attachments: [{ title: 'foto.png' }] }, 'Budi sent an attachment'],
  [{ t: 'au', msg: '62811', u: { username: '62812' } }, 'Ana added You '],
])('the last message %j shows as "%s"', (message, shown) => {
  const lastMessage = normalizeMessageFields({ _id: '1', ...message }) ?? null;
  expect(lastMessageText({ lastMessage }, nameOf)).toBe(shown);
});

test.each([
  ['[ ](https://chat/group/Arisan%20%28RT%2005%29?msg=abc)  Siap', 'Siap'],
  ['[ ](https://chat/group/Arisan (RT 05)?msg=abc)  Siap (besok)', 'Siap (besok)'],
  ['[Menu](https://a.b) besok', 'besok'],
  ['besok <https://a.b/c|di sini>', 'besok [di sini](https://a.b/c)'],
])('%s reads "%s"', (written, wanted) => expect(cleanQuotedText(written)).toBe(wanted));

test('a long text of half links is read at once', () => {
  const start = performance.now();
  for (const half of ['<http://', '<http://a|', '[ ](?msg=']) cleanQuotedText(half.repeat(20_000));
  expect(performance.now() - start).toBeLessThan(200);
});
