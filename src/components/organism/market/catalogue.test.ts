import { readProducts, readShelves, readStores } from './catalogue';

test('a refusal, an error page and an answer without a list are told apart', () => {
  expect(readProducts({ success: false, products: [{ _id: 'p' }] })).toBeUndefined();
  expect(readProducts('<html>')).toBeUndefined();
  expect(readProducts({ success: true })).toEqual([]);
  expect(readStores({ shops: [{ name: 'Toko' }, null] })).toEqual([{ name: 'Toko', categories: [] }]);
  expect(readStores({ success: false })).toBeUndefined();
});

test('a partner mall has its own banners, and nothing when the service doesn’t know it', () => {
  const reply = {
    success: true,
    details: {
      upperBannerUrls: ['/own'],
      malls: [{ mallName: 'trevik', upperBannerUrls: ['/trevik', null], lowerBannerUrls: ['/low'] }],
    },
    categories: [{ name: 'Batik', icon: '/batik.jpg', subCategories: [{ name: 'Kain', categoryName: 'Batik' }] }],
  };
  const [own, partner, unknown] = [undefined, 'trevik', 'pasar'].map(name => readShelves(reply, name));
  expect(own?.upperBanners).toEqual(['/own']);
  expect(partner).toMatchObject({ upperBanners: ['/trevik'], lowerBanners: ['/low'] });
  expect(partner?.categories).toMatchObject([{ name: 'Batik', subCategories: [{ name: 'Kain' }] }]);
  expect(unknown).toMatchObject({ upperBanners: [], categories: [] });
});
