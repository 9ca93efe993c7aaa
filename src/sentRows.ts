/**
 * Ties the name of each thing that is sent once to a function that imports its module. Nothing is
 * loaded until such a function is called. The start of the app and the finishing of an interrupted
 * sign-out both hand this table to `begin`. A test searches the source for these names and
 * compares them with the table, so a row that is added, renamed or moved has to be changed here
 * too.
 */
const money = () => import('./components/pages/wallet/requests/askMoney');
const own = () => import('./components/organism/people/ownRecord');
const orders = () => import('./components/organism/orders/orderActions');
/**
 * The table takes over this constant's name as a key, so renaming it would also rename the row
 * `points`.
 */
const points = () => import('./components/pages/wallet/points/points');
const addresses = () => import('./components/organism/addresses/addressBook');
const chat = () => import('./components/organism/chat/chatChanges');
/**
 * Holds `postAction` and `postTold`; `post` and `repost` are in the next module.
 */
const actions = () => import('./components/organism/posts/actOnPost');
const posts = () => import('./components/organism/posts/sharePost');
const listings = () => import('./components/pages/selling/submitListing');

/**
 * The modules with the code of things that may still arrive, for an app that was closed before it knew their end: see
 * `api/once`.
 */
export const sentRows = {
  addAddress: addresses,
  changeAddress: addresses,
  removeAddress: addresses,
  addListing: listings,
  changeListing: listings,
  // A module with a single row is imported in place; the constants above serve those with several.
  // The test reads the path from the function's text and adds `.ts`, so it has to be a literal
  // path from this folder.
  claim: () => import('./components/pages/insurance/fileClaim'),
  destination: () => import('./components/organism/wallet/payments/destination'),
  file: () => import('./chat/uploads'),
  group: () => import('./components/organism/chat/createGroup'),
  leaving: chat,
  roomName: chat,
  roomPicture: chat,
  roomMembers: chat,
  roomOwner: chat,
  roomCleaned: chat,
  blocked: chat,
  pinned: chat,
  messageDeleted: chat,
  messageTakenBack: chat,
  heart: () => import('./components/organism/market/hearts'),
  health: () => import('./components/pages/tracing/healthRecord'),
  letter: () => import('./components/pages/settings/letters'),
  review: () => import('./components/organism/orders/sendReview'),
  shop: () => import('./components/organism/session/changeShop'),
  testReport: () => import('./components/pages/testReport/filedTests'),
  visit: () => import('./components/organism/scan/visits'),
  post: posts,
  repost: posts,
  postAction: actions,
  postTold: actions,
  moneyAsked: money,
  requestEnded: money,
  points,
  pointsAsked: points,
  pointsDeclined: points,
  order: orders,
  delivery: orders,
  follow: () => import('./components/organism/people/saveFollow'),
  ownName: own,
  ownSetting: own,
  // An offer and the decision on it are in different modules, so they can't share a constant.
  offer: () => import('./components/pages/selling/offer'),
  offerDecision: () => import('./components/pages/selling/received'),
  paidRequest: () => import('./components/organism/wallet/payments/openRequest'),
  comment: () => import('./components/organism/comments/addComment'),
  commentAction: () => import('./components/organism/comments/actOnComment'),
};
