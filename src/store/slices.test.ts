/*
 * Sends actions to a new store in each test and compares the tree that comes out. Most rules are
 * rows of one table, checked by a single loop. The tests after it cover what such a row can't
 * express: exact records, a list that changes after its dispatch, the identity of the tree and the
 * end of a session. That last test replays the whole table, so a new row widens it too. Many
 * actions are literal objects, so their type strings and field names are checked along with the
 * results.
 */
import type { UnknownAction } from 'redux';
import { bahasa, english } from './appLanguages';
import { toggleReactionPicker } from './chat';
import { setCart } from './marketplace';
import { followPhoneLanguage, setAppLanguage, setPrayerNotification } from './preferences';
import { login, logout, onClear } from './session';
import { openStore } from './store';
import { clearData, saveAllToken, saveUserCountryCode } from './user';

/**
 * Builds a separate store instead of taking the app's exported one, so no test dispatches to a
 * store that another test holds.
 */
const fresh = () => openStore().store;

/** The slices after some actions. Only the listed fields are compared. */
const cases: [what: string, actions: UnknownAction[], slices: Record<string, unknown>][] = [
  [
    'one chat event moves the flags of two slices',
    [{ type: 'FAILURE' }, { type: 'SUCCESS' }],
    {
      auth: { isLoggedInSdk: true, isLoggedInSdkError: false },
      server: { connected: true, failure: false, connecting: false },
    },
  ],
  [
    'signing out leaves the chat flags',
    [login(), { type: 'SUCCESS' }, logout()],
    { auth: { isLoggedIn: false, isLoggedInSdk: true, userRole: '' } },
  ],
  [
    'a token that is missing becomes empty',
    [saveAllToken({ walletAccessToken: 'old' }), saveAllToken({ kavelaAccessToken: 'new' })],
    { userData: { kavelaAccessToken: 'new', walletAccessToken: '' } },
  ],
  [
    'the country code has a field of its own',
    [saveUserCountryCode('62')],
    { userData: { code: '62', COUNTRYCODE: [] } },
  ],
  [
    'clearing the bio-data keeps the tokens',
    [saveAllToken({ kavelaAccessToken: 'kept' }), { type: 'PERSONAL', personalDetail: 'x' }, clearData()],
    { userData: { kavelaAccessToken: 'kept' }, personalData: { personalDetail: [] } },
  ],
  [
    'a new cart empties the old cart record',
    [setCart({ _id: 'c1' })],
    { marketplace: { cart: { _id: 'c1' } }, cart: { cart: undefined } },
  ],
  [
    'only the article request moves its flag',
    [
      { type: 'API_START', payload: 'FETCH_ARTICLE_DETAILS' },
      { type: 'API_END', payload: 'ELSE' },
    ],
    { api: { isLoadingData: true } },
  ],
  [
    'a fetched room list does not take back an earlier failure',
    [{ type: 'ROOMS_FAILURE', err: { status: 500 } }, { type: 'ROOMS_SUCCESS' }],
    { rooms: { failure: true, errorMessage: { status: 500 }, roomPresent: true, isFetching: false } },
  ],
  [
    'the picker opens for a message and closes without one',
    [toggleReactionPicker({ _id: 'm1' }), toggleReactionPicker()],
    { messages: { showReactionPicker: false, message: undefined } },
  ],
  [
    'every picked user of that name goes',
    [
      ...['budi', 'siti', 'budi'].map(name => ({ type: 'SELECTED_USERS_ADD_USER', user: { name } })),
      { type: 'SELECTED_USERS_REMOVE_USER', user: { name: 'budi' } },
    ],
    { selectedUsers: { users: [{ name: 'siti' }] } },
  ],
  [
    'a presence change keeps what it does not name',
    [
      { type: 'SDK_LOGIN', user: { id: 'u1', status: 'online' } },
      { type: 'SDK_SET_USER', user: { status: 'away' } },
      { type: 'ACTIVE_USERS', data: { a: { status: 'online' }, b: { status: 'busy' } } },
      { type: 'ACTIVE_USERS', data: { a: { status: 'away' } } },
    ],
    {
      serverlogin: { isLoggedIn: true, user: { id: 'u1', status: 'away' } },
      activeUsers: { a: { status: 'away' }, b: { status: 'busy' } },
    },
  ],
  [
    'who types again moves to the end',
    ['siti', 'budi', 'siti'].map(username => ({ type: 'ROOM_ADD_USER_TYPING', username })),
    { room: { usersTyping: ['budi', 'siti'] } },
  ],
  [
    'a correction is known by its lower-case type',
    [
      { type: 'imsakCorrection', payload: 5 },
      { type: 'SunriseCorrection', payload: 5 },
      { type: 'midnightCorrection', payload: 6 },
    ],
    { prefrences: { imsakCorrection: 5, sunriseCorrection: -4, MidnightCorrection: 6 } },
  ],
  [
    'a language that the phone suggests is no choice',
    [followPhoneLanguage(bahasa)],
    { prefrences: { language: bahasa, languageChosen: false } },
  ],
  [
    'a language that the user picks is one',
    [setAppLanguage(english)],
    { prefrences: { language: english, languageChosen: true } },
  ],
];

test.each(cases)('%s', (_, actions, slices) => {
  const store = fresh();
  // One store takes the whole list in order, so later actions meet what earlier ones left: "siti",
  // "budi", "siti" must end as "budi", "siti".
  for (const action of actions) store.dispatch(action);
  // Lists are matched in full length, unlike objects: `users: [{ name: 'siti' }]` would fail if
  // one "budi" were left.
  expect(store.getState()).toMatchObject(slices);
});

// Needs exact equality, since a partial match would overlook fields left from the record before.
test('typing and an arriving message replace the whole room record', () => {
  const store = fresh();
  const typing = { _rid: 'r1', username: 'siti', typing: true };
  store.dispatch({ type: 'ROOM_SOMEONE_TYPING', payload: typing });
  expect(store.getState().room).toStrictEqual({ userTypingData: typing });
  // The slice still holds `userTypingData` here. A row that merged its fields, as `put` does,
  // would keep it and fail the comparison below.
  store.dispatch({ type: 'ROOM_MESSAGE_RECEIVED' });
  expect(store.getState().room).toStrictEqual({ isMessageReceived: true });
});

test('a stored list of prayers does not follow the list of the caller', () => {
  const store = fresh();
  const prayers = ['Fajr'];
  store.dispatch(setPrayerNotification(prayers));
  // Changes the caller's array after the dispatch. Had the slice stored that same array, the state
  // would now read "Fajr", "Isha".
  prayers.push('Isha');
  expect(store.getState().prefrences.prayers).toEqual(['Fajr']);
});

test('an action that no slice knows leaves the very same tree', () => {
  const store = fresh();
  const before = store.getState();
  // "toString" must find no row although every plain object inherits that name; `slice` looks
  // types up in a Map, which has no such entry. "ImsakCorrection" differs only by its capital from
  // a type that does change the preferences.
  for (const type of ['METEOR_CONNECT_SUCCESS', 'ROLES_SET', 'toString', 'ImsakCorrection']) store.dispatch({ type });
  // Compares identity, not content: a reducer that returned an equal copy for an unknown action
  // would fail here.
  expect(store.getState()).toBe(before);
});

test('the end of a session brings every slice back to its start', () => {
  const store = fresh();
  const initial = store.getState();
  // Runs the actions of all rows on one store, which moves the tree well away from its start
  // before the session ends.
  for (const [, actions] of cases) for (const action of actions) store.dispatch(action);
  // The extra `auth` field must have no effect: the session ends by the action's type alone, and
  // `isLoggedIn` has to come out false.
  store.dispatch({ ...onClear(), auth: { isLoggedIn: true } });
  expect(store.getState()).toStrictEqual(initial);
});
