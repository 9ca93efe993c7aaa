/*
 * Checks the rules for buttons and stamps, and how orders, dates and addresses are read. The
 * orders are built by `read`, which sends plain records through `orderOf`, so the rules are tested
 * on the same shape that the pages get.
 */
import { itemActions, stampOf, type Viewer } from './itemActions';
import { addressLine, dateText, MOMENT_FORM, orderOf } from './order';

/**
 * What a case gives replaces the defaults, except the order's items: they come last, so there is
 * exactly one.
 */
const read = (order: object, item: object) => {
  const found = orderOf({ _id: 'o', status: 'new', ...order, items: [{ _id: 'l', status: 'new', ...item }] });
  const [first] = found?.items ?? [];
  if (!found || !first) throw new Error('The order has no item');
  return { order: found, item: first };
};

const cash = { paymentMode: 'cod' };
const paid = { paymentMode: 'OVRA Wallet' };
const offer = { status: 'offer', paymentStatus: 'pending' };
const minimart = { product: { productsFrom: 'minimart' } };

// Each row gives the viewer, the order's fields, the item's fields and the expected actions in
// button order. A delivered item paid in cash loses only 'track'. The flag
// `remitTransactionInitiated` counts on the item alone: set on the order, it leaves 'receive' in
// place.
test.each<[Viewer, object, object, string]>([
  ['buyer', paid, {}, 'askSeller'],
  ['buyer', paid, { status: 'delivered' }, 'receive review track askSeller'],
  ['buyer', paid, { status: 'delivered', remitTransactionInitiated: true }, 'review track askSeller'],
  ['buyer', cash, { status: 'delivered' }, 'receive review askSeller'],
  ['buyer', paid, { status: 'completed' }, 'track askSeller'],
  ['buyer', paid, { status: 'cancelled' }, ''],
  ['buyerList', paid, {}, 'cancel'],
  ['buyerList', offer, {}, 'cancel explainOffer'],
  ['buyerList', { status: 'failed' }, {}, ''],
  ['buyerDetails', paid, {}, 'review receive'],
  ['buyerDetails', { ...paid, remitTransactionInitiated: true }, {}, 'review receive'],
  ['buyerDetails', paid, { remitTransactionInitiated: true }, 'review'],
  ['buyerDetails', offer, {}, ''],
  ['seller', paid, minimart, 'askBuyer'],
  ['seller', cash, minimart, 'askBuyer deliver'],
  ['seller', { ...cash, status: 'failed' }, {}, ''],
  ['sellerList', offer, {}, 'accept decline'],
  ['sellerList', offer, { status: 'delivered' }, ''],
])('%s of %j with %j: %s', (viewer, given, from, actions) => {
  const { order, item } = read(given, from);
  expect(itemActions(order, item, viewer).join(' ')).toBe(actions);
});

test('an item that has arrived bears that stamp, an offer that waits its own', () => {
  // All three items belong to a pending offer, so this also shows that an item's own 'delivered'
  // or 'cancelled' goes before 'pending'.
  const stamps = ['delivered', 'cancelled', 'new'].map(status => {
    const { order, item } = read(offer, { status });
    return stampOf(order, item);
  });
  expect(stamps).toEqual(['delivered', 'cancel', 'pending']);
});

test('bad records cost themselves, and dates that can’t be read say nothing', () => {
  expect([orderOf({ _id: 'o' }), orderOf({ _id: 'o', items: [] }), orderOf('o')]).toEqual([
    undefined,
    undefined,
    undefined,
  ]);
  // A single record in place of a list counts as one item, even without an id of its own.
  expect(orderOf({ _id: 'o', items: { status: 'new' } })?.items).toHaveLength(1);
  expect([dateText('soon', MOMENT_FORM), dateText('', MOMENT_FORM)]).toEqual(['', '']);
  // The form has a 12-hour clock, so 13:05 becomes 01:05 PM.
  expect(dateText('2027-01-01T13:05:00', MOMENT_FORM)).toBe('01/01/2027 01:05 PM');
});

test('an address is one line, whichever way it was written', () => {
  // The address comes as a list, of which the order keeps the first.
  const { order } = read(
    { address: [{ address1: 'Jl. Dago 88', city: 'Bandung', region: 'Jawa Barat', postal: '40132' }] },
    {},
  );
  expect(order.address && addressLine(order.address)).toBe('Jl. Dago 88 Bandung, Jawa Barat 40132');
});
