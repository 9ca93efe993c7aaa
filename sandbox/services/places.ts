import type { Sandbox } from '../sandbox.ts';

type Spot = [district: string, city: string, province: string, postalCode: string, latitude: number, longitude: number];

const spots: readonly Spot[] = [
  ['Gambir', 'Kota Jakarta Pusat', 'Daerah Khusus Jakarta', '10110', -6.1767, 106.8305],
  ['Menteng', 'Kota Jakarta Pusat', 'Daerah Khusus Jakarta', '10310', -6.1955, 106.8322],
  ['Kebayoran Baru', 'Kota Jakarta Selatan', 'Daerah Khusus Jakarta', '12110', -6.2446, 106.8001],
  ['Tebet', 'Kota Jakarta Selatan', 'Daerah Khusus Jakarta', '12810', -6.2264, 106.8584],
  ['Sumur Bandung', 'Kota Bandung', 'Jawa Barat', '40111', -6.9147, 107.6098],
  ['Coblong', 'Kota Bandung', 'Jawa Barat', '40132', -6.8915, 107.6107],
  ['Lengkong', 'Kota Bandung', 'Jawa Barat', '40261', -6.9333, 107.6236],
  ['Bogor Tengah', 'Kota Bogor', 'Jawa Barat', '16121', -6.5944, 106.7892],
  ['Semarang Tengah', 'Kota Semarang', 'Jawa Tengah', '50131', -6.9829, 110.4093],
  ['Gondokusuman', 'Kota Yogyakarta', 'Daerah Istimewa Yogyakarta', '55221', -7.7828, 110.3793],
  ['Banjarsari', 'Kota Surakarta', 'Jawa Tengah', '57131', -7.5573, 110.8213],
  ['Genteng', 'Kota Surabaya', 'Jawa Timur', '60271', -7.2575, 112.7521],
  ['Klojen', 'Kota Malang', 'Jawa Timur', '65111', -7.9778, 112.6302],
  ['Denpasar Barat', 'Kota Denpasar', 'Bali', '80113', -8.6573, 115.2126],
  ['Medan Kota', 'Kota Medan', 'Sumatera Utara', '20212', 3.5794, 98.6892],
  ['Baiturrahman', 'Kota Banda Aceh', 'Aceh', '23243', 5.5483, 95.3238],
  ['Padang Barat', 'Kota Padang', 'Sumatera Barat', '25117', -0.9471, 100.3543],
  ['Ilir Barat I', 'Kota Palembang', 'Sumatera Selatan', '30137', -2.9886, 104.7333],
  ['Pontianak Kota', 'Kota Pontianak', 'Kalimantan Barat', '78116', -0.0226, 109.3307],
  ['Banjarmasin Tengah', 'Kota Banjarmasin', 'Kalimantan Selatan', '70111', -3.3194, 114.5908],
  ['Ujung Pandang', 'Kota Makassar', 'Sulawesi Selatan', '90111', -5.1354, 119.4122],
  ['Sirimau', 'Kota Ambon', 'Maluku', '97124', -3.6954, 128.1814],
  ['Jayapura Selatan', 'Kota Jayapura', 'Papua', '99221', -2.5574, 140.7031],
  ['City of London', 'London', 'England', 'EC2V 7HH', 51.5155, -0.0922],
  ['Al Haram', 'Makkah', 'Makkah Province', '24231', 21.4225, 39.8262],
];

const part = (long_name: string, ...types: string[]) => ({ long_name, short_name: long_name, types });

const region = ([, city, province]: Spot) => [
  part(city, 'administrative_area_level_2', 'political'),
  part(province, 'administrative_area_level_1', 'political'),
];

const geometry = (latitude: number, longitude: number) => ({ location: { lat: latitude, lng: longitude } });

const address = (spot: Spot) => {
  const [district, city, province, postalCode, latitude, longitude] = spot;
  return {
    formatted_address: `${district}, ${city}, ${province} ${postalCode}`,
    address_components: [
      part(district, 'administrative_area_level_3', 'political'),
      ...region(spot),
      part(postalCode, 'postal_code'),
    ],
    geometry: geometry(latitude, longitude),
    types: ['administrative_area_level_3', 'political'],
  };
};

/** A wider result, which names no postal code. */
const cityOf = (spot: Spot) => ({
  formatted_address: `${spot[1]}, ${spot[2]}`,
  address_components: region(spot),
  geometry: geometry(spot[4], spot[5]),
  types: ['administrative_area_level_2', 'political'],
});

const answer = (results: object[]) => ({ status: results.length ? 'OK' : 'ZERO_RESULTS', results });

/** The geocoder: places around a position, and the position of a name. */
export function places(sandbox: Sandbox) {
  sandbox.answer('social.searchByname', ({ query }) => {
    if (!query.key) return { status: 'REQUEST_DENIED', results: [] };
    if (query.latlng) {
      const [latitude = 0, longitude = 0] = query.latlng.split(',').map(Number);
      const distance = (spot: Spot) => Math.hypot(spot[4] - latitude, spot[5] - longitude);
      const near = [...spots].sort((one, other) => distance(one) - distance(other)).filter(spot => distance(spot) < 3);
      const nearest = near[0];
      return answer(nearest ? [cityOf(nearest), ...near.slice(0, 5).map(address)] : []);
    }
    const words = (query.address ?? '').toLowerCase().split(/\W+/).filter(Boolean);
    const matches = (spot: Spot) => {
      const names = spot.slice(0, 4).join(' ').toLowerCase();
      return words.length > 0 && words.every(word => names.includes(word));
    };
    return answer(spots.filter(matches).map(cityOf));
  });
}
