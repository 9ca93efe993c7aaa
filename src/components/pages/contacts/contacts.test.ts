/*
 * Checks which rows a search leaves and in what order, and what a tap on a contact leads to when
 * somebody is chosen for the wallet. Both parts share four made-up contacts, two with the app and
 * two without, and call plain functions, so nothing is rendered.
 */
import { byTitle, contactList } from '@/components/organism/chat/contactList';
import type { ContactRecord } from '@/database/tables';
import { pickRecipient } from './pickRecipient';

const contact = (name: string, userName: string, isQxNumber: boolean, number = userName): ContactRecord => ({
  id: userName,
  name,
  userName,
  number,
  label: 'mobile',
  isQxNumber,
});

const ana = contact('Ana', '6281100001111', true, '+62 811-0000-1111');
const john = contact('John (US)', '15550100', false, '+1 555 0100');
const budi = contact('budi', '6281100002222', false, '0811 0000 2222');
const citra = contact('Citra', '6281100003333', true);

// "AN" finds "Ana" in spite of the capitals, "(" counts as a plain character and not as a pattern,
// and the heading stays even when nobody is found.
test.each([
  ['', ['Ana', 'Citra', 'invite', 'budi', 'John (US)']],
  ['AN', ['Ana', 'invite']],
  ['(', ['invite', 'John (US)']],
  ['nobody', ['invite']],
])('a search for "%s" shows %j', (search, expected) => {
  const rows = contactList(byTitle([john, citra, budi, ana]), search);
  expect(rows.map(row => (row === 'invite' ? row : row.name))).toEqual(expected);
});

describe('choosing somebody for the wallet', () => {
  const confirm = jest.fn();
  const sendMoneyToNumber = jest.fn();
  // Has Ana's username but another name and number, to show that the username alone decides who is
  // there already and that the older entry is kept as it was.
  const anaThere = { name: 'Old name', username: ana.userName, number: '1' };
  const recipient = { name: 'Ana', username: ana.userName, number: '+62 811-0000-1111' };

  test('a friend goes to the page that asked, or among the favourites once', () => {
    expect(pickRecipient(ana, { confirm }, [])).toEqual({ is: 'recipient', recipient, handOver: confirm });
    expect(pickRecipient(ana, { sendMoneyToNumber }, [])).toEqual({ is: 'favourite', favourites: [recipient] });
    expect(pickRecipient(ana, {}, [anaThere])).toEqual({ is: 'favourite', favourites: [anaThere] });
  });

  test('a number abroad stays abroad', () => {
    expect(pickRecipient(john, { sendMoneyToNumber }, [])).toMatchObject({
      recipient: { name: 'John (US)', username: '15550100', number: '15550100' },
      handOver: sendMoneyToNumber,
    });
  });

  test.each([{}, { confirm }, { sendMoneyToNumber: null }])('others are invited: %j', params => {
    expect(pickRecipient(budi, params, [])).toEqual({ is: 'invite' });
  });
});
