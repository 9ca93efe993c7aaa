/*
 * Turns tables of icon names and colours into the PNG files of the app and its sandbox. A row
 * names a shape from the set of line icons, which is drawn on a grid of 24, and `drawIcons` scales
 * it bare, on a disc or on a coloured tile; a few pictures that fit no table are written out at
 * the end. `writePng` only puts a file in the queue of kit.ts, so nothing reaches the disk until
 * `drawAll` runs afterwards. That run skips files that exist unless told to draw again, so a
 * changed row does not show by itself.
 */
import { ink, place, type Size, svg, writePng } from './kit.ts';
import { type IconName, icon } from './lineIcons.ts';
import { marks } from './marks.ts';

/**
 * Colours shared by the tables and the single pictures below. `dark` is a plain colour here,
 * unlike the function of that name in goods/paint.ts.
 */
const dark = '#1f2733';
const grey = '#8b94a3';
const white = '#fff';
const blue = '#2a5b9c';
const red = '#e02d3c';
const green = '#1f9d61';
const amber = '#e8960c';

/**
 * The look is handed to `icon` as it stands and is undefined for rows without one. The two stars
 * share shape and colour and differ only in their tint, 1 against 0.
 */
type Line = [name: IconName, colour: string, look?: { tint?: number; weight?: number }];
const filled = { tint: 1 };

/** Icons in one colour, by their file under `src/resource`. */
const lines: Record<string, Line> = {
  // The side drawer.
  'icons/profile': ['profile', dark],
  'icons/menu_language': ['memberCard', dark],
  'icons/menu_setting': ['gear', dark],
  'icons/add': ['add', dark],
  'icons/login': ['logIn', dark],
  'icons/menu_change': ['pin', dark],
  'icons/gerai': ['stall', dark],
  'icons/marketplace': ['bag', dark],
  'icons/scan': ['qrCode', dark],
  'icons/question': ['question', dark],
  'icons/Info': ['info', dark],
  'icons/Help': ['headset', dark],
  'icons/feedback': ['feedback', dark],
  'icons/logout': ['logOut', dark],

  // Tabs; the chosen one is tinted by the app.
  'icons/chat_gray': ['chat', grey],
  'icons/kavela_gray': ['people', grey],
  'icons/shop_gray': ['bag', grey],
  'icons/wallet_gray': ['wallet', grey],
  'icons/ic_novarengray': ['mosque', grey],
  'icons/home_feed_gray': ['house', grey],
  'icons/home_feed_white': ['house', white],
  'icons/briefcase': ['briefcase', grey],
  'icons/new_chat_white': ['chat', white],
  'icons/livetv_gray': ['television', grey],
  'icons/livetv_white': ['television', white],
  'icons/news_feed_gray': ['newspaper', grey],
  'icons/news_feed_white': ['newspaper', white],
  'icons/dashboard_gray': ['chart', grey],
  'icons/dashobard_white': ['chart', white],
  'images/sentrovaGrey': ['healthShield', grey],
  'images/kavela_blue/Chat_blue': ['chat', blue],

  // Headers and lists.
  'icons/scan_white': ['scanner', white, { weight: 2 }],

  // The feed.
  'icons/inst_like': ['heart', red, filled],
  'icons/Profile_white': ['profile', white],
  'icons/Search_white': ['search', white],
  'icons/post_add': ['addPost', white],

  // Chat.

  // The wallet; the chosen section is tinted white.
  'icons/deleteKeypad': ['deleteKey', dark],
  'icons/topUp': ['bank', grey],
  'icons/cash': ['cash', grey],
  'icons/send': ['paperPlane', grey],
  'icons/bills': ['bill', grey],
  'icons/history': ['history', grey],

  // Shops.
  'icons/orders': ['parcel', white],
  'icons/voucher': ['ticket', dark],
  'icons/coins': ['coins', dark],
  'icons/geoPind': ['mapPin', red],
  'icons/dummyPdf': ['document', red],
  'icons/star': ['star', amber, filled],
  'icons/favourite': ['star', amber, { tint: 0 }],

  // Health and neighbours.
  'icons/vividIviza': ['recycle', white, { weight: 2 }],
  'icons/Test_black': ['flask', dark],
};

/**
 * The icon's colour comes before that of the disc. Both are strings, so the compiler does not
 * notice when they are swapped.
 */
type Badge = [name: IconName, colour: string, ground: string, look?: { weight?: number }];

/** An icon on a disc, for places whose ground changes. */
const badges: Record<string, Badge> = {
  'icons/edit': ['pencil', dark, white],
  'icons/unmutePrayer': ['soundOn', dark, white, { weight: 2 }],
  'icons/mutePrayer': ['soundOff', red, white, { weight: 2 }],
  'icons/checked': ['tick', white, green, { weight: 2.4 }],
  'icons/Checkmark': ['tick', white, green, { weight: 2.8 }],
  'icons/tick_emoji': ['tick', white, green, { weight: 2.8 }],
};

/**
 * The colours run from the top to the bottom of the tile. Unlike those of the other two tables,
 * the keys are whole paths from the root of the project, because some tiles belong to the sandbox;
 * only ".png" is added.
 */
type Tile = [name: IconName, from: string, to: string];

/** App-like tiles with rounded corners, for grids of services. */
export const tiles: Record<string, Tile> = {
  'src/resource/icons/Kendaraan': ['car', '#5b8def', '#2f5fc4'],
  'src/resource/icons/Kecantikan': ['lotus', '#f28ab2', '#cf4b80'],
  'src/resource/icons/Perempuan': ['hijab', '#b58af0', '#7f51c9'],
  'src/resource/icons/Laki-laki': ['scissors', '#4fb6c9', '#22829a'],
  'src/resource/icons/Makanan': ['bowl', '#f7ab57', '#df7a1c'],
  'src/resource/icons/service/Masjid': ['mosque', '#2fbf9b', '#0a8d72'],
  'src/resource/icons/service/Kegiatan': ['kaaba', '#f0b74e', '#cf8a14'],
  'src/resource/icons/service/Sirah': ['leaf', '#86c35a', '#4f9130'],
  'src/resource/icons/service/TentangKami': ['healthShield', '#ef7b78', '#cc4542'],
  'src/resource/icons/pulsa': ['phone', '#5b8def', '#2f5fc4'],
  'src/resource/icons/pln': ['bolt', '#f9c440', '#e09a09'],
  'src/resource/icons/bpjs': ['pulse', '#45bd83', '#178a55'],
  'src/resource/icons/kitab': ['openBook', '#57b26a', '#2a8240'],
  'src/resource/icons/atm': ['cashMachine', '#5b8def', '#2f5fc4'],
  'src/resource/icons/internetBanking': ['laptop', '#4fb6c9', '#22829a'],
  'src/resource/icons/mobileBanking': ['phone', '#7d8bd8', '#4757ae'],
  'src/resource/icons/minimarket': ['stall', '#57c49a', '#1f8f66'],
  'src/resource/icons/benefitTransfer': ['paperPlane', '#5b8def', '#2f5fc4'],
  'src/resource/icons/benefitBank': ['bank', '#7d8bd8', '#4757ae'],
  'src/resource/icons/benefitCash': ['cash', '#45bd83', '#178a55'],
  'src/resource/icons/benefitCard': ['card', '#f7ab57', '#df7a1c'],
  'src/resource/fenvik/travel': ['plane', '#5aa9e6', '#2672b8'],
  'src/resource/fenvik/insurance': ['umbrella', '#ea6a99', '#c42b60'],
  'src/resource/fenvik/funFit': ['dumbbell', '#57c49a', '#1f8f66'],
  'sandbox/pictures/icons/zakat': ['coins', '#f0b74e', '#cf8a14'],
  'sandbox/pictures/icons/infaq': ['donationBox', '#2fbf9b', '#0a8d72'],
  'sandbox/pictures/icons/quran': ['openBook', '#57b26a', '#2a8240'],
  'sandbox/pictures/icons/kiblat': ['compass', '#4fb6c9', '#22829a'],
  'sandbox/pictures/icons/doa': ['palms', '#b58af0', '#7f51c9'],
  'sandbox/pictures/icons/umrah': ['kaaba', '#667085', '#323b4d'],
  'sandbox/pictures/icons/donasi': ['givingHand', '#f08a8f', '#cf464f'],
  'sandbox/pictures/icons/belanja': ['bag', '#f7ab57', '#df7a1c'],
  'sandbox/pictures/icons/tagihan': ['bill', '#5b8def', '#2f5fc4'],
  'sandbox/pictures/icons/pulsa': ['phone', '#5aa9e6', '#2672b8'],
  'sandbox/pictures/icons/kesehatan': ['pulse', '#ef7b78', '#cc4542'],
  'sandbox/pictures/icons/berita': ['newspaper', '#7d8bd8', '#4757ae'],
};

const square = (side: number): Size => ({ width: side, height: side });

/**
 * Returns the content without the svg element around it, for a square of any side; the caller has
 * to wrap it in a picture of that size.
 */
export function tile([name, from, to]: Tile, side: number): string {
  // The gradient's id is the icon's name. That suffices with one tile to a document, as in
  // `drawIcons`, but rows with the same icon, such as "phone", have different colours and would
  // share an id if they were put together.
  const ground = `<linearGradient id="${name}" x1="0" y1="0" x2="0" y2="1"><stop stop-color="${from}"/><stop offset="1" stop-color="${to}"/></linearGradient>`;
  // All measures are shares of the side, so a tile looks alike at each size. At 192 the corners
  // are rounded by about 46, and the icon is 115.2 wide with 38.4 free on each side, a scale of
  // 4.8 from its grid of 24.
  return `${ground}<rect width="${side}" height="${side}" rx="${side * 0.24}" fill="url(#${name})"/>${place(icon(name, white, { weight: 1.5, tint: 0.28 }), side * 0.2, side * 0.2, side * 0.6, 24)}`;
}

/**
 * Has to be called after this module has loaded, since `mosque` is a constant defined below it.
 */
export function drawIcons(): void {
  const files = `src/resource`;
  // The view of 24 spreads the icon's own grid over the whole picture, so no `place` is needed:
  // one unit becomes 3.5 pixels.
  for (const [file, [name, colour, look]] of Object.entries(lines))
    writePng(`${files}/${file}.png`, svg(square(84), icon(name, colour, look), '0 0 24 24'));
  for (const [file, [name, colour, ground, look]] of Object.entries(badges)) {
    // The radius is half of 96, so the disc touches all four edges and the corners stay
    // transparent.
    const disc = `<circle cx="48" cy="48" r="48" fill="${ground}"/>`;
    // The icon's box of 54 has 21 free on each side. Its corners are about 38 from the centre and
    // so lie within the disc's 48; a much larger box would stick out. The disc comes first, or it
    // would hide the icon.
    writePng(`${files}/${file}.png`, svg(square(96), disc + place(icon(name, colour, look), 21, 21, 54, 24)));
  }
  // The side is given twice, for the picture and for the tile, and the two must agree, or the tile
  // would be cut or leave an empty edge.
  for (const [file, row] of Object.entries(tiles)) writePng(`${file}.png`, svg(square(192), tile(row, 192)));

  // Three bars 21 apart, the lowest shorter. The round ends add 3.5 to each side, so the long bars
  // reach from 2.5 to 81.5 and are not cut by the width of 84.
  for (const [file, colour] of [
    ['menu_black', dark],
    ['menu_white', white],
  ])
    writePng(
      `${files}/icons/${file}.png`,
      svg(
        { width: 84, height: 60 },
        `<path d="M6 9H78M6 30H78M6 51H54" fill="none" stroke="${colour}" stroke-width="7" stroke-linecap="round"/>`,
      ),
    );
  // A stroke of 6 adds 3 around the line: the tip at 24 reaches 27 in a width of 30.
  writePng(
    `${files}/icons/Arrow_right.png`,
    svg(
      { width: 30, height: 60 },
      `<path d="M6 8 24 30 6 52" fill="none" stroke="${grey}" stroke-width="6" stroke-linecap="round" stroke-linejoin="round"/>`,
    ),
  );
  // Larvento's scan button is a picture of its own, twice as large as the others'.
  writePng(
    `${files}/icons/ic_scan_larvento.png`,
    svg(
      square(120),
      `<rect x="6" y="6" width="108" height="108" rx="30" fill="#fff"/>${place(icon('scanner', '#493488', { weight: 2.2 }), 26, 26, 68, 24)}`,
    ),
  );

  // `ink` sets the colour that the mark uses as `currentColor`, so one shape serves both files
  // below. Marks are drawn for 100, the default of `place`, and shrink to 50 with 17 free on each
  // side of 84. If the table had no such mark, just the disc would be drawn.
  const ovra = (colour: string) => ink(colour, place(marks.vuzuzude ?? '', 17, 17, 50));
  writePng(
    `${files}/icons/ovra.png`,
    svg(square(84), `<circle cx="42" cy="42" r="42" fill="#fff"/>${ovra('#e1251b')}`),
  );
  // The same picture with the two colours exchanged.
  writePng(
    `${files}/icons/ic_ovra_red2.png`,
    svg(square(84), `<circle cx="42" cy="42" r="42" fill="#e1251b"/>${ovra('#fff')}`),
  );
  // A drawing for 200 on 600 pixels: the lines of 4 become 12 wide.
  writePng(`${files}/icons/masjid_qelt.png`, svg(square(600), mosque, '0 0 200 200'));
}

/**
 * White lines on no ground, so they show only on a coloured surface. The two towers mirror each
 * other around x = 100, 22 to 40 against 160 to 178, and stand on the common ground line at 150.
 * The crescent overrides the group's empty fill and takes a thinner stroke, which keeps its small
 * shape clear.
 */
const mosque = `<g fill="none" stroke="#fff" stroke-width="4" stroke-linecap="round" stroke-linejoin="round">
<path d="M4 150H196M62 150V104H138V150M88 150V132a12 12 0 0 1 24 0V150M70 104C56 78 88 70 100 46C112 70 144 78 130 104M100 46V36"/>
<path d="M22 150V72L31 56 40 72V150M160 150V72L169 56 178 72V150M18 88H44M156 88H182M40 118H62M138 118H160"/>
<path d="M104 24a7 7 0 1 0 3 9a6 6 0 0 1-3-9z" fill="#fff" stroke-width="1"/></g>`;
