/*
 * Draws whole market homes with the real store and a navigation container, while the service, the
 * notices and the opening of pages are mocked. By default each request is answered from the
 * replies table through answer(), and single tests replace that to reject, hold back or empty
 * chosen answers. The first tests check which endpoints a home asks, the large table checks where
 * a press leads, and the last ones check failing and late answers. The store is shared by all
 * tests, so a test sets up its user by dispatching before it mounts a home.
 */
import { NavigationContainer } from '@react-navigation/native';
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react-native';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { Provider } from 'react-redux';
import { call } from '@/api/call';
import { at, text } from '@/api/read';
import { openPage } from '@/navigation/go';
import { alert } from '@/platform/notices';
import { setPostalCode } from '@/store/marketplace';
import { login, onClear } from '@/store/session';
import { entries } from '@/store/storage';
import { store } from '@/store/store';
import { setMerchantUser, setShopKnown, setShopToken } from '@/store/user';
import { MarketHome } from './MarketHome';
import { type MarketHomeSpec, marketHomes } from './marketHomes';

// Jest hoists these mocks above the imports, so MarketHome and everything below it already get the
// mocked modules.
jest.mock('@/api/call');
jest.mock('@/platform/notices');
jest.mock('@/navigation/go', () => ({ openPage: jest.fn(), replaceRoot: jest.fn() }));
jest.mock('@/components/organism/session/SessionValidator', () => ({ SessionValidator: () => null }));

/**
 * The part carries the name of its category, because links to parts open the list by categoryName:
 * Tea leads to the list of Drinks.
 */
const tea = { name: 'Tea', categoryName: 'Drinks', icon: 'tea.png', type: 'food' };
const drinks = { _id: 'd', name: 'Drinks', icon: 'drinks.png', subCategories: [tea] };
/**
 * Shares its name with the fixed Orders button, so that pressing it must open the purchase history
 * and not a product list.
 */
const named = { _id: 'o', name: 'Orders', icon: 'orders.png', subCategories: [] };
/**
 * The empty icon makes the tile fall back to the shop stall picture, and the express type leads to
 * a notice instead of a page.
 */
const parcels = { name: 'Parcels', categoryName: 'Parcels', icon: '', type: 'express' };
/**
 * These are the mallName values of the partner homes in marketHomes.
 */
const malls = ['pariwisata', 'koperasiSabrel', 'trevik'].map(mallName => ({ mallName, upperBannerUrls: ['up.png'] }));

/**
 * Keyed by endpoint without its "market." prefix, except for products and categories, which each
 * serve several endpoints.
 */
const replies: Record<string, object> = {
  products: { products: [{ _id: 'p', title: 'Honey', original_price: 92000 }] },
  categories: { categories: [drinks, named], foodCategories: [drinks], expressCategories: [parcels] },
  mallPageDetails: { details: { upperBannerUrls: ['up.png'], malls }, categories: [drinks, named] },
  getStores: { shops: [{ name: 'Toko Ibu', categories: [{ ...drinks, subCategories: [tea, named] }] }] },
  getCart: { cart: [{ _id: 'c', mallItems: [{ _id: '1' }], minimartItems: [] }] },
};

function answer(name: string): Promise<unknown> {
  // For example, market.openTopProductList gives products, market.openCategory gives categories,
  // and market.mallPageDetails stays mallPageDetails. An endpoint without a reply still succeeds,
  // with no data.
  const key = /product/i.test(name) ? 'products' : /category/i.test(name) ? 'categories' : name.replace('market.', '');
  return Promise.resolve({ success: true, ...replies[key] });
}

/**
 * SafeAreaProvider draws its children only once it knows the insets, and nothing measures them in
 * a test.
 */
const phone = { frame: { x: 0, y: 0, width: 360, height: 780 }, insets: { top: 24, bottom: 0, left: 0, right: 0 } };

async function open(home: MarketHomeSpec) {
  await render(
    <SafeAreaProvider initialMetrics={phone}>
      <Provider store={store}>
        <NavigationContainer>
          <MarketHome home={home} />
        </NavigationContainer>
      </Provider>
    </SafeAreaProvider>,
  );
  // The stored answers of the last visit are read in turn, and decrypting them takes real time.
  await act(() => entries.get('syncDate'));
}

// Clearing the mocks forgets their calls but keeps their implementations, so the answers have to
// be set again after a test that replaced them.
beforeEach(() => {
  jest.clearAllMocks();
  store.dispatch(onClear());
  store.dispatch(setShopKnown(true));
  jest.mocked(call).mockImplementation(answer);
});

/**
 * The first string is for a guest, the second for a user. The order is that of the replies in
 * useMarket, since each asks during the first drawing. Guests use the open endpoints and never ask
 * for the cart.
 */
const minimartAsks = ['openProductList openTopProductList openCategory', 'productList topProductList category getCart'];
/**
 * Top rated products are missing here, as a mall resolves them to an empty list without a request.
 */
const mallAsks = ['openProductList mallPageDetails', 'productList mallPageDetails getCart'];

test.each([
  ['mall', mallAsks],
  ['trevik', mallAsks],
  ['combined', mallAsks],
  ['shop', [mallAsks[0], 'productList mallPageDetails getStores getCart']],
  ['minimart', minimartAsks],
  ['delivery', minimartAsks],
] as const)('%s asks what guests and users may know', async (name, expected) => {
  // The wider type lets mallName be read from homes whose record has none.
  const home: MarketHomeSpec = marketHomes[name];
  const asked = [];
  // The guest has to come first, because the login stays in the store for the rest of the test.
  // The old home is unmounted before it, so that it can't react and add requests.
  for (const isUser of [false, true]) {
    await cleanup();
    jest.clearAllMocks();
    if (isUser) store.dispatch(login());
    await open(home);
    asked.push(
      jest
        .mocked(call)
        .mock.calls.map(([endpoint]) => endpoint.replace('market.', ''))
        .join(' '),
    );
  }
  expect(asked).toEqual(expected);
  const { half: productsFrom, mallName } = home;
  // Without a chosen place the minimart sends an empty zip code, while a mall sends none. toEqual
  // treats undefined like a missing field.
  const zipCode = productsFrom === 'minimart' ? '' : undefined;
  const body = { page: 1, pageLimit: 10, name: '', category: '', productsFrom, mallName, zipCode };
  expect(jest.mocked(call).mock.calls[0]?.[1]?.body).toEqual({ ...body, appName: expect.any(String) });
});

// Two or more requests fail for each home, yet they must share a single button.
test.each(Object.entries(marketHomes))('%s tells a guest once that the market is down', async (_name, home) => {
  jest.mocked(call).mockRejectedValue(new Error('The market is down'));
  await open(home);
  expect(screen.getAllByRole('button', { name: 'Try again' })).toHaveLength(1);
});

const from = 'minimart';
/**
 * Partial matches, as the categories that were read may carry more fields than the test cares
 * about.
 */
const item = expect.objectContaining({ name: 'Drinks' });
const categories = expect.arrayContaining([item]);
const signIn = ['Login Required', 'Please login to continue'];
const noMerchant = 'You are not merchant';
const mallShop = ['Error', 'Your account is updated to Mall, you cannot sell on minimart.'];

type Who = 'guest' | 'user' | 'seller' | 'mall seller';
/**
 * The way is a chain of presses joined by " > ", each given by the start of its label.
 */
type Press = [home: keyof typeof marketHomes, way: string, who: Who, outcome: unknown[]];

// An outcome is either the arguments of openPage or the texts of the notice. My Listing differs by
// home: the minimart's selling side checks only for a shop and says "Note" first, while the
// delivery home asks for an account before that and gives the message alone.
test.each<Press>([
  ['trevik', 'What are you looking for?', 'guest', ['ProductSearch', { from: 'mall', mallName: 'trevik' }]],
  ['trevik', 'Drinks', 'guest', ['ProductsByCategory', { from: 'mall', mallName: 'trevik', name: 'Drinks' }]],
  ['mall', 'Favourites', 'guest', signIn],
  ['mall', 'Favourites', 'user', ['FavouritesScreen', { from: 'mall' }]],
  ['mall', 'Basket, 1', 'user', ['MyBasket', { from: 'mall' }]],
  ['combined', 'Choose your location', 'guest', ['SetLocationScreen']],
  ['combined', 'Orders', 'user', ['MallPurchaseHistory', { from: 'mall' }]],
  ['shop', 'Orders', 'user', ['PurchaseHistory', { from: 'mall' }]],
  ['shop', 'Toko Ibu > Drinks > Tea', 'user', ['ProductsByCategory', { from: 'mall', name: 'Drinks' }]],
  ['shop', 'Toko Ibu > Drinks > Orders', 'user', ['PurchaseHistory', { from: 'mall' }]],
  ['minimart', 'Drinks', 'guest', ['ProductsByCategory', { from, name: 'Drinks' }]],
  ['minimart', 'Sell > My Listing', 'guest', ['Note', noMerchant]],
  ['minimart', 'Sell > My Listing', 'seller', ['MyListing', { screen: 'Selling', params: { categories } }]],
  ['minimart', 'Sell > Drinks', 'guest', signIn],
  ['minimart', 'Sell > Drinks', 'user', ['ListingDetails', { item, categories }]],
  ['minimart', 'Sell > Drinks', 'mall seller', mallShop],
  ['delivery', 'My Listing', 'guest', signIn],
  ['delivery', 'My Listing', 'user', [noMerchant]],
  ['delivery', 'Tea', 'guest', ['ProductsByCategory', { from, name: 'Drinks', subCategory: 'Tea' }]],
  ['delivery', 'Hantar Express > Parcels', 'guest', ['coming soon']],
  ['delivery', 'Sell something', 'mall seller', mallShop],
])('in %s, "%s" leads a %s on', async (name, way, who, outcome) => {
  // The login must precede the mounting, because the cart and the stores are asked for during the
  // first drawing. A mall seller passes all three conditions and so has a shop token as well.
  if (who !== 'guest') store.dispatch(login());
  if (who.includes('seller')) store.dispatch(setShopToken('shop'));
  if (who === 'mall seller') store.dispatch(setMerchantUser({ shop: { shopFor: 'mall' } }));
  await open(marketHomes[name]);
  // Whatever was opened or told while mounting is forgotten, so the last calls below come from the
  // presses.
  jest.clearAllMocks();
  for (const step of way.split(' > ')) {
    const role = /^(Sell|Hantar Express)$/.test(step) ? 'tab' : 'button';
    // A store's name is read twice here, as it is also shown twice.
    const [button] = screen.getAllByRole(role, { name: new RegExp(`^${step.replace('?', '\\?')}`) });
    if (button) await fireEvent.press(button);
  }
  // Drops the buttons and options of a notice, which hold functions. The notice counts only if no
  // page was opened.
  const said = jest.mocked(alert).mock.lastCall?.filter(part => typeof part === 'string');
  expect(jest.mocked(openPage).mock.lastCall ?? said).toEqual(outcome);
});

test('an answer that fails takes no other with it, and can be asked for again', async () => {
  const lost = new Set(['market.openProductList']);
  // The set is read at each request, so emptying it later lets the retry succeed without a new
  // mock.
  jest.mocked(call).mockImplementation(name => (lost.has(name) ? Promise.reject(new Error('No line')) : answer(name)));
  await open(marketHomes.mall);
  expect(screen.getByRole('button', { name: 'Drinks' })).toBeTruthy();
  lost.clear();
  await fireEvent.press(screen.getByRole('button', { name: 'Try again' }));
  expect(screen.getByRole('button', { name: /Honey/ })).toBeTruthy();
});

test('the products of the newest place stay, and a place without any is told once', async () => {
  const answers: Record<string, () => void> = {};
  // Holds back the product list of each place until the test releases it by zip code. Other
  // requests are answered at once.
  jest.mocked(call).mockImplementation((name, options) => {
    const zipCode = text(at(options?.body, 'zipCode'));
    if (name !== 'market.openProductList') return answer(name);
    const products = zipCode === 'empty' ? [] : [{ _id: 'p', title: `From ${zipCode}` }];
    return new Promise(resolve => {
      answers[zipCode] = () => resolve({ success: true, products });
    });
  });
  await open(marketHomes.minimart);
  // Each place gets its own act, so that the home draws and asks for both of them in turn.
  for (const place of ['ubud', 'menteng']) await act(async () => store.dispatch(setPostalCode(place)));
  // The newer place answers first and the older one after it, which must not replace the products
  // shown.
  await act(async () => answers.menteng?.());
  await act(async () => answers.ubud?.());
  expect(screen.getByText('From menteng')).toBeTruthy();
  expect(screen.queryByText('From ubud')).toBeNull();

  await act(async () => store.dispatch(setPostalCode('empty')));
  await act(async () => answers.empty?.());
  // The count covers the whole test: the earlier places had one product each, so only the empty
  // one may raise the notice.
  expect(alert).toHaveBeenCalledTimes(1);
  expect(jest.mocked(alert).mock.lastCall?.[0]).toBe('No products found');
});
