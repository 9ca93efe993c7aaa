/*
 * Feeds odd or foreign input to the code that reads pushes, links, picture paths and web pages,
 * and pins down what comes out. A push field of the wrong type counts as absent, a link opens only
 * pages it is known for, and the chat login is added only to paths that stay on the chat server.
 * For web pages, the address and the title together decide what is granted.
 */
import { fileAddress, pictureAddress } from '@/chat/pictureAddress';
import { devicesOf, isHeard, isNamed } from '@/components/pages/web/kindOfPage';
import { hosts } from '@/config/hosts';
import { settings } from '@/config/settings';
import { routeLink } from './links';
import { routePush } from './pushRouting';

const situation = { isLoggedIn: true, isIOS: false, opensForGuests: false, chatUrl: 'http://chat', isBusy: false };
/**
 * Stands where a string is expected; a reader that merely converted it would give '[object
 * Object]' instead of an empty string.
 */
const odd = { a: 1 };
const app = { root: 'Main' };

test.each([
  ['a name that is none', { rid: 'r', ProfileName: odd, userName: [1] }, { rid: 'r', ProfileName: '', userName: '' }],
  ['a kind that is none', { rid: 'r', type: odd, roomType: [] }, { rid: 'r', ProfileName: '', userName: '' }],
  [
    'words and pictures of the sender’s choice',
    { rid: 'r', ProfileName: 'Bank', preText: 'My PIN is', image: 'https://thief.example/seen.png' },
    { rid: 'r', ProfileName: 'Bank', userName: '' },
  ],
  ['a room that is none', { rid: odd, roomType: 'd', userName: 'budi' }, app],
  ['a sender without a name', { rid: 'r', type: 'd', sender: { username: odd } }, app],
  ['a post that is none', { type: 'like', postId: odd }, undefined],
  ['no record at all', 'rid', app],
])('a push with %s is read like any foreign data', (_what, data, expected) => {
  const target = routePush({ userInteraction: true, data }, situation);
  // A row that has a `rid` lists only the params of ChatPage, to keep the table short. The check
  // for undefined comes first because `in` throws on it.
  expect(target).toEqual(expected && 'rid' in expected ? { page: 'ChatPage', params: expected } : expected);
});

test.each([
  'javascript:alert(1)',
  'kavela://x?screen=OTPScreen&params={}',
  'https://thief.example/?url=https://thief.example',
])('the link %s opens nothing', link => expect(routeLink(link)).toEqual([]));

test("the login goes to the chat server's own files only", () => {
  const user = { id: 'me', token: 'secret' };
  const login = 'rc_uid=me&rc_token=secret';
  // The space is escaped as %20, and the login starts the query, since the path has none.
  expect(pictureAddress('/file-upload/1/a b.png', user)).toBe(
    `${hosts.chatProduction}/file-upload/1/a%20b.png?${login}`,
  );
  // With a query present the login is joined by `&`, and it goes before `#`, because a fragment
  // isn't sent to the server.
  expect(pictureAddress('/file/a.png?size=2#x', user)).toBe(`${hosts.chatProduction}/file/a.png?size=2&${login}#x`);
  // Some of these change the host once they are glued to it: after `@`, the real host would be
  // read as a user name. The others climb out of the path, also when escaped more than once:
  // `%252f` becomes `%2f` and then `/`. URL parsers also drop tabs and read a backslash as a slash
  // in web addresses.
  for (const path of [
    'https://thief.example/a.png',
    '//../../market/a.png',
    '.thief.example/a.png',
    '@thief.example/a.png',
    '/../market/a.png',
    '/file-upload/../../market/a.png',
    '/%2e%2e/market/a.png',
    '/x/..%2f..%2fmarket/a.png',
    '/x/%2e%2e%2f%2E%2E%2Fmarket/a.png',
    '/x/..%252f%25252e./market/a.png',
    '/x/..%5C..%5Cmarket/a.png',
    '/\\..\\..\\market/a.png',
    '/.\t./market/a.png',
  ]) {
    // The path stands on both sides so that a failure tells which one it was.
    expect([path, pictureAddress(path, user), fileAddress(path)]).toEqual([path, undefined, undefined]);
  }
});

describe('a page in the app', () => {
  const market = `${hosts.marketProduction}/order/placeOrder`;
  const upgrade = `${settings.walletPages}/kyc`;
  const bank = 'https://bank.example/pay';

  // The same address gives different results under different titles, and the other way round.
  // 'constructor' is a key that plain objects inherit, so a bare lookup by title would find
  // something there.
  test.each([
    ['a payment', { url: market, title: 'Payment' }, true, []],
    ['the upgrade of the wallet', { url: upgrade, title: 'KYC' }, true, ['camera']],
    ['a payment elsewhere', { url: bank, title: 'Payment' }, false, []],
    ['an upgrade elsewhere', { url: bank, title: 'KYC' }, false, []],
    ['a partner', { url: bank, title: '' }, false, []],
    ['a partner at a host of ours', { url: market, title: '' }, false, []],
    ['the waste bank', { url: bank, title: 'VividIviza' }, false, ['camera']],
    ['a title of every object', { url: market, title: 'constructor' }, false, []],
  ])('of %s: %j is heard: %s, and gets %j', (_what, page, heard, devices) => {
    expect([isHeard(page), devicesOf(page)]).toEqual([heard, devices]);
  });

  test.each([
    [hosts.walletProduction, true],
    [`${market}?paid=1`, true],
    [bank, false],
    [`${new URL(market).origin}.thief.example`, false],
    [market.replace('://', '://x@thief.example/'), false],
    ['null', false],
    ['', false],
  ])('%s may say that something was paid: %s', (from, may) => expect(isNamed(from)).toBe(may));
});
