/*
 * Answers place searches from a fixed table instead of a real map. A request either brings a
 * position, which is compared with the coordinates of the spots, or words, which are looked for in
 * their names. The spots found are then shaped into wide city results, full addresses or typing
 * suggestions. All functions only read the table, so calls do not influence each other.
 */
import type { Sandbox } from '../sandbox.ts';

/**
 * The order matters, since the code below reads spots by position: 0 to 3 are the searchable
 * names, 4 and 5 the coordinates in degrees, with south and west negative.
 */
type Spot = [district: string, city: string, province: string, postalCode: string, latitude: number, longitude: number];

/**
 * Postal codes must stay unique, because the suggestions build their `place_id` from them alone.
 * Word searches return their matches in the order of this table.
 */
export const spots: readonly Spot[] = [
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
  ['Serang', 'Kota Serang', 'Banten', '42116', -6.1201, 106.1503],
  ['Tangerang', 'Kota Tangerang', 'Banten', '15111', -6.1783, 106.6319],
  ['Serpong', 'Kota Tangerang Selatan', 'Banten', '15310', -6.3178, 106.6648],
  ['Bekasi Selatan', 'Kota Bekasi', 'Jawa Barat', '17141', -6.2383, 106.9756],
  ['Pancoran Mas', 'Kota Depok', 'Jawa Barat', '16431', -6.4025, 106.7942],
  ['Kejaksan', 'Kota Cirebon', 'Jawa Barat', '45121', -6.7063, 108.557],
  ['Cihideung', 'Kota Tasikmalaya', 'Jawa Barat', '46121', -7.3274, 108.2207],
  ['Tegal Timur', 'Kota Tegal', 'Jawa Tengah', '52121', -6.8694, 109.1402],
  ['Purwokerto Timur', 'Kabupaten Banyumas', 'Jawa Tengah', '53111', -7.4243, 109.2396],
  ['Magelang Tengah', 'Kota Magelang', 'Jawa Tengah', '56117', -7.4797, 110.2177],
  ['Kota Kediri', 'Kota Kediri', 'Jawa Timur', '64122', -7.8228, 112.0119],
  ['Kaliwates', 'Kabupaten Jember', 'Jawa Timur', '68131', -8.1724, 113.6877],
  ['Banyuwangi', 'Kabupaten Banyuwangi', 'Jawa Timur', '68411', -8.2192, 114.3691],
  ['Ubud', 'Kabupaten Gianyar', 'Bali', '80571', -8.5069, 115.2625],
  ['Mataram', 'Kota Mataram', 'Nusa Tenggara Barat', '83121', -8.5833, 116.1167],
  ['Oebobo', 'Kota Kupang', 'Nusa Tenggara Timur', '85111', -10.1772, 123.607],
  ['Komodo', 'Kabupaten Manggarai Barat', 'Nusa Tenggara Timur', '86554', -8.4964, 119.8877],
  ['Siantar Barat', 'Kota Pematangsiantar', 'Sumatera Utara', '21111', 2.9595, 99.0687],
  ['Senapelan', 'Kota Pekanbaru', 'Riau', '28151', 0.5333, 101.4474],
  ['Batam Kota', 'Kota Batam', 'Kepulauan Riau', '29461', 1.1301, 104.0529],
  ['Guguk Panjang', 'Kota Bukittinggi', 'Sumatera Barat', '26111', -0.3056, 100.3692],
  ['Pasar Jambi', 'Kota Jambi', 'Jambi', '36111', -1.5906, 103.6102],
  ['Ratu Samban', 'Kota Bengkulu', 'Bengkulu', '38222', -3.7956, 102.2592],
  ['Taman Sari', 'Kota Pangkalpinang', 'Kepulauan Bangka Belitung', '33121', -2.1291, 106.1138],
  ['Tanjung Karang Pusat', 'Kota Bandar Lampung', 'Lampung', '35111', -5.4254, 105.2581],
  ['Pahandut', 'Kota Palangka Raya', 'Kalimantan Tengah', '73111', -2.2136, 113.9108],
  ['Samarinda Kota', 'Kota Samarinda', 'Kalimantan Timur', '75111', -0.5022, 117.1536],
  ['Balikpapan Kota', 'Kota Balikpapan', 'Kalimantan Timur', '76111', -1.2675, 116.8289],
  ['Tarakan Tengah', 'Kota Tarakan', 'Kalimantan Utara', '77111', 3.3274, 117.5785],
  ['Wenang', 'Kota Manado', 'Sulawesi Utara', '95111', 1.4931, 124.8413],
  ['Kota Tengah', 'Kota Gorontalo', 'Gorontalo', '96128', 0.5435, 123.0568],
  ['Palu Timur', 'Kota Palu', 'Sulawesi Tengah', '94111', -0.8917, 119.8707],
  ['Mandonga', 'Kota Kendari', 'Sulawesi Tenggara', '93111', -3.9778, 122.5151],
  ['Ternate Tengah', 'Kota Ternate', 'Maluku Utara', '97712', 0.7907, 127.3842],
  ['Sorong', 'Kota Sorong', 'Papua Barat Daya', '98411', -0.8762, 131.2558],
  ['Merauke', 'Kabupaten Merauke', 'Papua Selatan', '99611', -8.4991, 140.4049],
  ['City of London', 'London', 'England', 'EC2V 7HH', 51.5155, -0.0922],
  ['Al Haram', 'Makkah', 'Makkah Province', '24231', 21.4225, 39.8262],
];

/**
 * No abbreviations are kept, so the short name repeats the long one.
 */
const part = (long_name: string, ...types: string[]) => ({ long_name, short_name: long_name, types });

/**
 * The leading gap in the pattern skips the district, which lets city results and full addresses
 * share these two parts.
 */
const region = ([, city, province]: Spot) => [
  part(city, 'administrative_area_level_2', 'political'),
  part(province, 'administrative_area_level_1', 'political'),
];

const geometry = (latitude: number, longitude: number) => ({ location: { lat: latitude, lng: longitude } });

/**
 * The components run from the narrowest area to the widest, with the postal code last. The first
 * spot reads `Gambir, Kota Jakarta Pusat, Daerah Khusus Jakarta 10110`.
 */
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

/**
 * An empty list is a normal answer with its own status, not an error.
 */
const answer = (results: object[]) => ({ status: results.length ? 'OK' : 'ZERO_RESULTS', results });

const matching = (text: string) => {
  // Punctuation and spaces separate words, and the filter drops the empty strings that arise at
  // the ends: `Ubud, Bali!` becomes `ubud` and `bali`.
  const words = text.toLowerCase().split(/\W+/).filter(Boolean);
  return spots.filter(spot => {
    // Coordinates are left out, so digits can only match a postal code. Matching is by parts of
    // words: `band` finds Bandung, but also Banda Aceh and Bandar Lampung.
    const names = spot.slice(0, 4).join(' ').toLowerCase();
    // Each word must occur somewhere, in any order, so one unknown word such as `jl` empties the
    // result. The length is checked because `every` is true for an empty list, and a blank search
    // would otherwise return the whole table.
    return words.length > 0 && words.every(word => names.includes(word));
  });
};

const nearestTo = (latlng: string) => {
  // The defaults only replace a missing part. Text that is no number becomes NaN, which fails the
  // comparison with 3 below, so such a position finds nothing.
  const [latitude = 0, longitude = 0] = latlng.split(',').map(Number);
  // Measured in degrees on a flat grid, not in kilometres. From Gambir to Sumur Bandung it is the
  // root of 0.738² + 0.779², about 1.07, and so within the limit of 3. Semarang, more than 3.5
  // degrees further east, is not.
  const distance = (spot: Spot) => Math.hypot(spot[4] - latitude, spot[5] - longitude);
  // Sorting works in place, so it needs a copy; otherwise each search would reorder the shared
  // table.
  return [...spots].sort((one, other) => distance(one) - distance(other)).filter(spot => distance(spot) < 3);
};

/** The map services: places around a position, the position of a name, and suggestions while somebody types. */
export function places(sandbox: Sandbox) {
  // A position takes precedence over an address when both are given, and without a key neither is
  // looked at.
  sandbox.answer('social.searchByname', ({ query }) => {
    if (!query.key) return { status: 'REQUEST_DENIED', results: [] };
    if (query.latlng) {
      const near = nearestTo(query.latlng);
      const nearest = near[0];
      // The city of the nearest spot comes first, followed by at most five full addresses, the
      // first of which is that same spot. One position thus gives up to six results.
      return answer(nearest ? [cityOf(nearest), ...near.slice(0, 5).map(address)] : []);
    }
    return answer(matching(query.address ?? '').map(cityOf));
  });

  // Unlike the search above, this returns every spot within the limit, nearest first, and adds a
  // name and its surroundings to each address.
  sandbox.answer('social.currentLocation', ({ query }) =>
    answer(nearestTo(query.location ?? '').map(spot => ({ name: spot[0], vicinity: spot[1], ...address(spot) }))),
  );

  sandbox.answer('social.placesByName', ({ query }) => {
    // Suggestions carry no coordinates, only texts and an id such as `place-80571` for Ubud.
    const predictions = matching(query.input ?? '').map(([district, city, province, postalCode]) => ({
      place_id: `place-${postalCode}`,
      description: `${district}, ${city}, ${province}, Indonesia`,
      structured_formatting: { main_text: district, secondary_text: `${city}, ${province}, Indonesia` },
    }));
    // The list is called `predictions` here, so the shared `answer` helper, which names it
    // `results`, does not fit.
    return { status: predictions.length ? 'OK' : 'ZERO_RESULTS', predictions };
  });
}
