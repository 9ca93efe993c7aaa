/*
 * Checks with tables where a push notification leads and which pages a link opens. A row holds the
 * notification's data, mostly with the situation and whether the user tapped, and the result is
 * compared as a plain object, so nothing is rendered or mocked. The situations are variations of
 * one signed-in user, and the rows lean on the order in which `routePush` makes its checks.
 */
import { getQueryParam, routeLink } from './links';
import { routePush } from './pushRouting';

/**
 * The base of the situations; `guest` and `busy` differ from it in one field each, so a changed
 * result can be traced to that field.
 */
const signedIn = { isLoggedIn: true, isIOS: false, opensForGuests: false, chatUrl: 'http://chat', isBusy: false };
const guest = { ...signedIn, isLoggedIn: false };
const busy = { ...signedIn, isBusy: true };

/**
 * What a room opens with when neither `type` nor `roomType` came: absent names arrive as empty
 * strings, and there is no `image` or `isNotification`.
 */
const onlyRoom = { rid: 'r1', ProfileName: '', userName: '' };
const room = { rid: 'r1', ProfileName: 'Budi', userName: 'budi' };
/**
 * Written out in full instead of built with `avatarPath`, so that a change of the picture's size
 * or format fails here.
 */
const direct = 'http://chat/avatar/budi?format=png&height=15&width=15';

describe('a notification leads to', () => {
  test.each([
    [
      'the post, when opened',
      signedIn,
      true,
      { type: 'like', postId: 'p' },
      { page: 'UserPostsScreen', params: { postId: 'p' } },
    ],
    ['nothing, when it only arrives', signedIn, false, { type: 'comment', postId: 'p' }, undefined],
    ['nothing, without its post', signedIn, true, { type: 'tagging' }, undefined],
    ['the list of warnings', signedIn, true, { type: 'sentrova' }, { page: 'SentrovaNotification', params: {} }],
    ['the app for a follower', signedIn, true, { type: 'follow' }, { root: 'Main' }],
    ['the wallet at once', signedIn, false, { type: 'requestMoney' }, { tab: 'Wallet' }],
    ['the market at once', signedIn, false, { type: 'order' }, { tab: 'MarketPlace' }],
    ['the market from any page, when opened', busy, true, { type: 'order' }, { tab: 'MarketPlace' }],
    ['the app for a prayer on Android', signedIn, false, { type: 'prayer' }, { root: 'Main' }],
    ['the room by its id alone', signedIn, false, { rid: 'r1' }, { page: 'ChatPage', params: onlyRoom }],
    ['the app, when it says nothing', signedIn, false, undefined, { root: 'Main' }],
    ['the app, when its room is missing', signedIn, true, { type: 'd', userName: 'budi' }, { root: 'Main' }],
    ['the sign-in for a guest', guest, true, { type: 'like', postId: 'p' }, { root: 'Auth' }],
    ['the app for a guest of vendaro', { ...guest, opensForGuests: true }, true, {}, { root: 'Main' }],
  ])('%s', (_what, situation, userInteraction, data, target) => {
    expect(routePush({ userInteraction, data }, situation)).toEqual(target);
  });

  // None of these kinds is among the quiet ones, which for a signed-in user would give undefined
  // instead of 'waits'.
  test.each([
    ['a message', { ...room, roomType: 'd' }],
    ['a money request', { type: 'requestMoney' }],
    ['an order', { type: 'order' }],
    ['an azan', { type: 'prayer', prayer: 'Subuh' }],
    ['anything else', {}],
  ])('no page away from what the user does, when %s merely arrives', (_what, data) => {
    // The iPhone and the guest prove that being busy is checked before the azan player and before
    // the sign-in.
    for (const situation of [busy, { ...busy, isIOS: true }, { ...busy, isLoggedIn: false, opensForGuests: true }])
      expect(routePush({ userInteraction: false, data }, situation)).toBe('waits');
  });

  // For an iPhone the prayer is handled before the sign-in is looked at. The page gets the whole
  // notification as `data`, not only the notification's own `data`.
  test('the azan player on an iPhone, for guests too', () => {
    const notification = { userInteraction: false, data: { type: 'prayer', prayer: 'Subuh' } };
    const target = { page: 'PlayPrayer', params: { data: notification } };
    expect(routePush(notification, { ...signedIn, isIOS: true })).toEqual(target);
    expect(routePush(notification, { ...guest, isIOS: true })).toEqual(target);
  });

  // The kind comes from `roomType` beside a `userName`, but from `type` beside a `sender`. Kind
  // 'd' takes the person's avatar; 'p' takes the room's picture, here /roomavatar/r1.
  test.each([
    ['a direct room with the other person’s picture', { ...room, roomType: 'd' }, { roomType: 'd', image: direct }],
    ['a group with its own picture', { ...room, roomType: 'p' }, { roomType: 'p', image: 'http://chat/roomavatar/r1' }],
    [
      'the sender’s room',
      { type: 'd', name: 'Budi', rid: 'r1', sender: { username: 'budi' } },
      { roomType: 'd', image: direct },
    ],
  ])('%s', (_what, data, expected) => {
    expect(routePush({ userInteraction: true, data }, signedIn)).toEqual({
      page: 'ChatPage',
      params: { ProfileName: 'Budi', rid: 'r1', userName: 'budi', isNotification: true, ...expected },
    });
  });
});

// One link can open several pages, in the order shown, while an empty value such as `postId=`
// opens none.
test.each([
  ['https://k.example/post/novaren?postId=a%20b#top', ['UserPostsScreen']],
  ['kavela://x?postId=1&productId=2', ['UserPostsScreen', 'PoductScreen']],
  ['kavela://x?postId=&other=1', []],
  ['not a link', []],
])('the link %s opens %j', (link, pages) => {
  expect(routeLink(link).map(({ name }) => name)).toEqual(pages);
});

// The value isn't decoded, so `a%20b` keeps its escape. Read as a regular expression, `a[0]` would
// look for `a0` and miss the parameter.
test('a value stays as it is written, and brackets are no pattern', () => {
  expect(getQueryParam('postId', '?postId=a%20b&x=1')).toBe('a%20b');
  expect(getQueryParam('a[0]', '?a[0]=1')).toBe('1');
});
