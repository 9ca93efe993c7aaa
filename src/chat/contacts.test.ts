import { at, text } from '@/api/read';
import { settings } from '@/config/settings';
import { AppDatabase } from '@/database/AppDatabase';
import { entries } from '@/store/storage';
import { store } from '@/store/store';
import { saveUser, saveUserToken } from '@/store/user';
import { ContactNames } from './ContactNames';
import { shouldSyncContacts, syncContacts } from './ContactSync';
import { type FakeRequest, fakeServer, passTime } from './fakeServer';
import { normalizeNumber } from './phoneNumbers';
import { openText, sealText } from './sealedText';

const person = (givenName: string, familyName: string, ...numbers: string[]) => ({
  givenName,
  familyName,
  phoneNumbers: numbers.map(number => ({ label: 'mobile', number })),
});

const phoneBook = [
  person('Ana', '', '+62 811-0000-1111', '112'),
  person('Ana', 'Sari', '0811 0000 1111'),
  person('Budi', 'Santoso', '81100002222'),
];

let server: ReturnType<typeof fakeServer>;

beforeEach(async () => {
  server = fakeServer();
  // Each failure is logged.
  jest.spyOn(console, 'warn').mockImplementation();
  settings.contactPassphrase = 'twelve signs';
  store.dispatch(saveUserToken('token'));
  await AppDatabase.reset();
  await entries.remove('syncDate');
});

const registered = (...names: string[]) => ({
  success: true,
  text: sealText(JSON.stringify({ QxUser: names }), settings.contactPassphrase),
});

async function synced() {
  const syncing = syncContacts(phoneBook, 'token', '62');
  await passTime(10);
  await syncing;
  const rows = await AppDatabase.active.fetch('contacts');
  return rows.map(({ name, userName, isQxNumber }) => [name, userName, isQxNumber]).sort();
}

test.each([
  ['+62 811-0000-1111', '6281100001111'],
  ['0811 0000 1111', '6281100001111'],
  ['0811-0000-1111', '6281100001111'],
  ['00 62 811 0000', '628110000'],
  ['628110000111', '628110000111'],
  ['6281100001', '626281100001'],
  ['81100001111', '6281100001111'],
  ['(021) 555 0000', '62215550000'],
  ['021 555 1234 ext 5', '62215551234'],
  ['021-5551234/5551235', '62215551234'],
  ['0811\u20112345\u20116789, 3', '6281123456789'],
  ['+62 (0)811 2345 6789 (Budi, 2)', '6281123456789'],
  ['+1 555 0100', '15550100'],
])('%s is %s', (written, wanted) => expect(normalizeNumber(written, '62')).toBe(wanted));

test('a sealed text is as OpenSSL writes it, and different each time', () => {
  // printf '["62811"]' | openssl enc -aes-256-cbc -md md5 -pass pass:"twelve signs" -a
  const written = 'U2FsdGVkX183YjPZesjWmzy032iEFOfdD6WsjpV7ID8=';
  expect(openText(btoa(written), 'twelve signs')).toBe('["62811"]');
  expect(sealText('halo', 'x')).not.toBe(sealText('halo', 'x'));
  expect(openText(sealText('Ana 👋', 'x'), 'x')).toBe('Ana 👋');
  expect(() => JSON.parse(openText(sealText('[1]', 'x'), 'y'))).toThrow();
});

test('the phone book is matched: each number once, registered or not', async () => {
  let sent: unknown;
  server.answers.customOne = ({ body, headers }: FakeRequest) => {
    sent = [headers.get('Authorization'), JSON.parse(openText(text(at(body, 'text')), settings.contactPassphrase))];
    return registered('6281100001111', '999');
  };
  expect(await shouldSyncContacts()).toBe(true);
  expect(await synced()).toEqual([
    ['Ana', '62112', false],
    ['Ana', '6281100001111', true],
    ['Budi Santoso', '6281100002222', false],
  ]);
  expect(sent).toEqual(['token', ['6281100001111', '62112', '6281100002222']]);
  expect(store.getState().contacts.isSyncing).toBe(false);
  expect(await shouldSyncContacts()).toBe(false);
});

test.each([
  ['a refusal', { success: 'true', text: '' }],
  ['no line', 'cut' as const],
  ['an unreadable list', { success: true, text: 'xxxx' }],
  ['no list', { success: true, text: sealText('{}', 'twelve signs') }],
])('%s leaves the old contacts, ends the waiting, and is tried again', async (_, answer) => {
  server.answers.customOne = registered();
  const before = await synced();
  await entries.remove('syncDate');
  server.answers.customOne = answer;
  expect(await synced()).toEqual(before);
  expect(store.getState().contacts).toEqual({ isSyncing: false, hasFailed: true });
  expect(await entries.get('syncDate')).toBeNull();
});

test('the phone book shows before anybody has said who uses the app', async () => {
  server.answers.customOne = 'cut';
  expect(await synced()).toEqual([
    ['Ana', '62112', false],
    ['Ana', '6281100001111', false],
    ['Budi Santoso', '6281100002222', false],
  ]);
});

test('the contacts of one user never become those of the next', async () => {
  server.answers.customOne = async () => {
    store.dispatch(saveUserToken('another'));
    await AppDatabase.reset();
    return registered('6281100001111');
  };
  expect(await synced()).toEqual([]);
});

test('users who sign in while another’s contacts are matched get their own', async () => {
  server.answers.customOne = 'silence';
  void syncContacts(phoneBook, 'token', '62');
  store.dispatch(saveUserToken('another'));
  server.answers.customOne = registered('6281100001111');
  void syncContacts(phoneBook, 'another', '62');
  await passTime(10);
  expect(store.getState().contacts.isSyncing).toBe(false);
  expect(await AppDatabase.active.fetch('contacts', { where: { isQxNumber: true } })).toHaveLength(1);
});

test('without a passphrase nothing is sent', async () => {
  settings.contactPassphrase = '';
  await synced();
  expect(server.asked).toEqual([]);
});

test.each([
  ['2027-03-07T00:00:00', false],
  ['2027-03-07T00:00:01', true],
])('contacts of Monday, March 1 are asked for again at %s: %s', async (now, wanted) => {
  await entries.set('syncDate', '2027-03-01');
  expect(await shouldSyncContacts(new Date(now))).toBe(wanted);
});

test('people go by their name in the phone book', async () => {
  store.dispatch(saveUser({ username: '628110' }));
  ContactNames.init();
  server.answers.customOne = registered('6281100001111');
  await synced();
  await passTime(10);
  expect(['628110', '6281100001111', '6281100002222'].map(ContactNames.getName)).toEqual(['You', 'Ana', null]);
  expect(await ContactNames.getNameAsync('6281100002222')).toBe('Budi Santoso');
});
