/*
 * Draws the sample pictures of the sandbox: portraits, banners, news photos and video stills. The
 * scenes are strings of SVG shapes put together on import, with later pieces painted over earlier
 * ones; files are written only once drawSandboxPictures is called. A banner row holds words,
 * colours and one drawing, and contentOf fits that row into each format, so a single drawing
 * serves every size. The rows come from the table here and from marketBanners, which go through
 * the mall formats instead.
 */
import { marketBanners } from './goods/banners.ts';
import { type Size, svg, writeWebp } from './kit.ts';
import { people } from './people.ts';
import { cloud, hills, moon, mosque, palm, person, sky, stars, sun, town, tree } from './scenery.ts';
import {
  ambulance,
  big,
  boat,
  box,
  bubble,
  coin,
  kaaba,
  phone,
  shadow,
  shoppingBag,
  stall,
  suitcase,
  walletScreen,
} from './things.ts';

/**
 * Root of all files written here; people, banners, photos and videos each get a folder below it.
 */
const folder = 'sandbox/pictures';
type Names = keyof typeof people;

/**
 * Handed out in turn by position in people, modulo six: the seventh person (n = 6) gets the first
 * colour again. Inserting someone in the middle shifts the background of everyone after them.
 */
const grounds = ['#d5ece6', '#d7e3f4', '#f7dde4', '#e9e3d6', '#e6ddf5', '#fbe5cc'];

/**
 * The inner entries call gives pairs of name and looks, the outer one adds the running number that
 * picks the background. Each figure is based at y 400, the bottom edge of the picture.
 */
function drawPortraits(): void {
  for (const [n, [name, who]] of Object.entries(people).entries())
    writeWebp(
      `${folder}/people/${name}.webp`,
      svg(
        { width: 400, height: 400 },
        `<path d="M0 0H400V400H0Z" fill="${grounds[n % grounds.length]}"/>${person(200, 400, 2.1, who)}`,
      ),
    );
}

/**
 * Places people side by side, the first at left and each next one step further: for donation, 745
 * and then 965. Later names are painted over earlier ones where they overlap, so the order of
 * names also decides who stands in front.
 */
const group = (names: Names[], left: number, base: number, step: number, scale: number) =>
  names.map((name, n) => person(left + n * step, base, scale, people[name])).join('');

/**
 * One row serves every format. The art is always drawn in the coordinates of the whole banner,
 * 1110 by 650, and is shrunk later, so it must not be adapted to a smaller format here.
 */
export type Banner = {
  /** At most three short lines. */
  title: string[];
  /**
   * Goes into the SVG as it stands, like the title lines, so an ampersand or angle bracket has to
   * be written as an entity. Nothing wraps it, so it must fit on one line.
   */
  text: string;
  /**
   * Start and end of the diagonal gradient, from the top left to the bottom right. The lettering
   * is white, so both need to be dark or strong enough to read it on.
   */
  colours: [string, string];
  /** The drawing for the right half of a banner 1110 wide and 650 high. */
  art: string;
};

/**
 * The light has an alpha of 00, so parts in that colour add nothing and the mosque reads as one
 * white shape. At an opacity of .16 it is a faint backdrop for hajjSavings.
 */
const white = { wall: '#fff', dome: '#fff', light: '#ffffff00' };

/**
 * Keys become file names and are also looked up in furtherFormats, so a renamed key must be
 * changed there too, or its extra formats are no longer drawn.
 */
const banners: Record<string, Banner> = {
  donation: {
    title: ['Berbagi itu', 'menenangkan'],
    text: 'Donasi mulai Rp 10.000',
    colours: ['#0fa58a', '#067361'],
    art:
      group(['ahmad', 'fitri'], 745, 650, 220, 1.55) +
      bubble(855, 175, 82, 'heart', '#e5484d') +
      bubble(1010, 250, 44, 'coins', '#d28d12') +
      bubble(690, 300, 40, 'givingHand', '#0fa58a'),
  },
  travelInsurance: {
    title: ['Liburan aman,', 'hati tenang'],
    text: 'Asuransi perjalanan keluarga',
    colours: ['#e8558a', '#b3265d'],
    art:
      cloud(760, 200, 1.4, '#ffffff40') +
      cloud(1000, 320, 1, '#ffffff30') +
      shadow(860, 590, 190) +
      big(850, 300, 400, 'umbrella', '#fff') +
      suitcase(790, 592, 1.15, '#ffc65c') +
      suitcase(945, 592, 0.85, '#6fc3df') +
      big(1010, 140, 120, 'plane', '#fff'),
  },
  wallet: {
    title: ['Bayar apa saja', 'dari ponselmu'],
    text: 'Cashback hingga 25%',
    colours: ['#3f7fe0', '#2450a8'],
    art:
      phone(850, 670, 1.95, walletScreen('#3f7fe0'), 6) +
      coin(690, 210, 58) +
      coin(1035, 380, 46) +
      coin(660, 470, 36) +
      bubble(1030, 150, 52, 'ticket', '#2450a8'),
  },
  marketSale: {
    title: ['Pasar murah', 'akhir pekan'],
    text: 'Diskon sampai 50%',
    colours: ['#f59a3c', '#d9601c'],
    art:
      shadow(850, 600, 210) +
      shoppingBag(950, 600, 1.75, '#2f9e8f', 5) +
      shoppingBag(770, 604, 2.2, '#e5484d', -4) +
      bubble(985, 190, 78, 'ticket', '#d9601c') +
      bubble(690, 170, 46, 'stall', '#2f9e8f'),
  },
  community: {
    title: ['Satu lingkungan,', 'satu keluarga'],
    text: 'Gabung kegiatan warga',
    colours: ['#7a63d2', '#4b3798'],
    art:
      group(['maya', 'hasan'], 768, 590, 168, 1.25) +
      group(['joko', 'rina', 'agus'], 685, 650, 168, 1.3) +
      bubble(1020, 150, 50, 'comment', '#4b3798') +
      bubble(730, 170, 40, 'heart', '#e5484d'),
  },
  hajjSavings: {
    title: ['Tabungan haji', 'sejak dini'],
    text: 'Setoran ringan tiap bulan',
    colours: ['#2b3f78', '#151f45'],
    art:
      stars(1110, 300, 60) +
      moon(1010, 120, 34) +
      `<g opacity=".16">${mosque(850, 600, 1.75, white)}</g>` +
      shadow(850, 596, 200) +
      kaaba(850, 596, 1.75) +
      coin(660, 566, 40) +
      coin(1030, 560, 46) +
      coin(1010, 490, 34),
  },
};

/**
 * The default height suits formats of up to 650; the canvas cuts off the rest, so a strip of 286
 * shows only part of the gradient and reaches about 72% of the way to the second colour in its
 * lower right corner. A taller canvas has to pass its height, or its foot stays bare. The id is
 * fixed, so one picture should hold only one such ground.
 */
const groundOf = ([from, to]: Banner['colours'], height = 650) =>
  `<linearGradient id="ground" x1="0" y1="0" x2="1" y2="1"><stop stop-color="${from}"/><stop offset="1" stop-color="${to}"/></linearGradient><path d="M0 0H1110V${height}H0Z" fill="url(#ground)"/>`;

/** The measures of a banner: the place and size of its text, and the size of its drawing. */
const bannerFormats = {
  whole: { height: 650, top: 270, letter: 70, gap: 66, small: 34, art: 'translate(0 0)' },
  // For homes that stretch their banners.
  wide: { height: 472, top: 190, letter: 62, gap: 60, small: 32, art: 'translate(278 0) scale(.726)' },
  low: { height: 360, top: 150, letter: 54, gap: 52, small: 28, art: 'translate(420 -6) scale(.57)' },
  // For the space between a home's sections.
  strip: { height: 286, top: 118, letter: 50, gap: 50, small: 27, art: 'translate(470 -18) scale(.5)' },
};
/**
 * Taken from the table's keys, so a new entry there is at once a valid format.
 */
type BannerFormat = keyof typeof bannerFormats;

/** A banner's text and drawing. */
function contentOf({ title, text, art }: Banner, format: BannerFormat) {
  // The format's art is a transform, not a drawing; it is renamed because the row's art is already
  // in scope.
  const { top, letter, gap, small, art: place } = bannerFormats[format];
  // Each title line sits 1.14 letter heights below the one before. In the whole format, the
  // baselines are at 270 and 270 + 70 * 1.14 = 349.8.
  const words = title.map(
    (line, n) => `<text x="70" y="${top + n * letter * 1.14}" font-size="${letter}" font-weight="800">${line}</text>`,
  );
  // Baseline of the last title line, so the small text moves down as the title grows: with two
  // lines in the whole format it lands at 349.8 + 66 = 415.8. With one line this is simply top.
  const below = top + (title.length - 1) * letter * 1.14;
  const lettering = `<g font-family="Manrope" fill="#fff">${words.join('')}<text x="70" y="${below + gap}" font-size="${small}" font-weight="500" opacity=".92">${text}</text></g>`;
  // Two circles share a centre behind the drawing. Where they overlap, the two layers of 10% white
  // add up to 19%, which gives a brighter core.
  const scene = `<circle cx="850" cy="360" r="330" fill="#fff" opacity=".1"/><circle cx="850" cy="360" r="235" fill="#fff" opacity=".1"/>${art}`;
  // Only the scene is transformed; the lettering already has the format's own sizes and comes
  // last, so it stays on top. In the wide format, 650 * .726 is about 472, so the drawing just
  // fills the height, while a strip cuts off a little of its foot: -18 + 325 = 307 against 286.
  return `<g transform="${place}">${scene}</g>${lettering}`;
}

/**
 * Only builds the picture and leaves the writing to the caller. The size comes along so that a
 * caller need not look up the format's height.
 */
export function banner(row: Banner, format: BannerFormat): { size: Size; picture: string } {
  const size = { width: 1110, height: bannerFormats[format].height };
  return { size, picture: svg(size, groundOf(row.colours) + contentOf(row, format)) };
}

/** The malls' banners: their upper part lies under the search field, and narrow phones cut off the sides. */
const mallFormats = { mall: { height: 720, scale: 0.86 }, mall_low: { height: 540, scale: 0.8 } };

function mallBanner(row: Banner, { height, scale }: { height: number; scale: number }) {
  // Centres the shrunken banner and sets it on the bottom edge, which leaves the spare height at
  // the top, under the search field. For mall that is 77.7 from the left and 720 - 559 = 161 from
  // the top; for mall_low, 111 and 20.
  const [left, top] = [(1110 * (1 - scale)) / 2, height - 650 * scale];
  // Text and drawing shrink together here, unlike in the other formats, so the whole layout keeps
  // its proportions and the margins at the sides grow.
  const content = `<g transform="translate(${left} ${top}) scale(${scale})">${contentOf(row, 'whole')}</g>`;
  // The ground stays outside the scaled group and gets the real height, so the colour reaches
  // every edge.
  return svg({ width: 1110, height }, groundOf(row.colours, height) + content);
}

/** Further formats of banners that only some homes need. */
const furtherFormats: Record<string, BannerFormat[]> = {
  donation: ['wide'],
  wallet: ['wide'],
  marketSale: ['wide'],
  community: ['wide', 'low'],
};

/**
 * The whole format gets the bare name, every other one a suffix: donation.webp,
 * donation_strip.webp and donation_wide.webp. Every row gets a strip; the further formats are
 * added only where the name is listed.
 */
function drawBanners(): void {
  for (const [name, row] of Object.entries(banners)) {
    writeWebp(`${folder}/banners/${name}.webp`, banner(row, 'whole').picture);
    for (const format of ['strip', ...(furtherFormats[name] ?? [])] as const)
      writeWebp(`${folder}/banners/${name}_${format}.webp`, banner(row, format).picture);
  }
  // These rows are written in the two mall formats alone, without a whole banner or a strip.
  for (const [name, row] of Object.entries(marketBanners))
    for (const [format, measures] of Object.entries(mallFormats))
      writeWebp(`${folder}/banners/${name}_${format}.webp`, mallBanner(row, measures));
}

/**
 * Shared by the mosque and cleanUp photos and the islands video, so a change shows in all three.
 */
const day = ['#5fb4ea', '#d8f0fb'];
/**
 * Shared by the harbour photo and the history video.
 */
const dusk = ['#4a3a7c', '#d9627c', '#ffb870'];
const bright = { wall: '#f7f4ec', dome: '#1f9c86', light: '#b9d4cf' };
/**
 * The size of the photos, not of the videos. Several scenes also write 1000 and 660 straight into
 * their paths, and these do not follow a change here.
 */
const [wide, tall] = [1000, 660];
/**
 * Can be laid behind or in front of people, depending on where it is called. In cleanUp, grass
 * from 530 comes before the group and grass from 586 after it, so the second covers the feet of
 * people based at 596.
 */
const grass = (top = 560, colour = '#6fbf73') => hills(wide, tall, top, 18, 2, colour);

/** A low wall that hides the lower half of people behind it. */
const ledge = (colour: string) =>
  `<path d="M0 578H${wide}V${tall}H0Z" fill="${colour}"/><path d="M0 578H${wide}V592H0Z" fill="#fff" opacity=".3"/>`;

/** Scenes for news and posts, 1000 by 660. News show the middle of their height, so all faces are there. */
const photos: Record<string, string> = {
  mosque:
    sky(wide, tall, day) +
    sun(840, 110, 40) +
    cloud(220, 170, 1.2) +
    hills(wide, tall, 470, 50, 1, '#9ad0a4') +
    tree(120, 580, 1.5) +
    tree(880, 585, 1.7) +
    mosque(500, 560, 2, bright) +
    group(['umar', 'siti', 'agus'], 360, 592, 140, 0.66) +
    grass(582),
  market:
    sky(wide, tall, ['#ffe9c9', '#fff7ea']) +
    town(wide, 520, 260, '#f1cfa4', '#fff1d8') +
    stall(270, 610, 1.45, '#e5484d') +
    stall(745, 610, 1.45, '#2f9e8f') +
    group(['maya', 'budi'], 432, 590, 150, 0.95) +
    ledge('#d9b38c'),
  cleanUp:
    sky(wide, tall, day) +
    cloud(700, 130, 1.2) +
    hills(wide, tall, 420, 60, 0, '#8ecb96') +
    tree(160, 560, 2) +
    tree(860, 550, 2.2, '#4fae6d') +
    tree(500, 500, 1.3, '#5cb87a') +
    grass(530) +
    group(['joko', 'lestari', 'hasan', 'fitri'], 230, 596, 180, 1.05) +
    grass(586, '#58ad62') +
    bubble(505, 210, 60, 'leaf', '#2f8f56'),
  graduation:
    sky(wide, tall, ['#dfe7fb', '#f8faff']) +
    `<g opacity=".5">${town(wide, 560, 330, '#b9c7ea', '#eef2fd')}</g>` +
    group(['dewi', 'agus', 'rina'], 260, 590, 240, 1.5) +
    [260, 500, 740].map((x, n) => big(x, n === 1 ? 358 : 372, 190, 'graduation', '#2a3553', 1)).join('') +
    ledge('#b9c7ea'),
  health:
    sky(wide, tall, ['#d6f1ec', '#f2fbf9']) +
    town(wide, 500, 220, '#b5dfd7', '#eafaf6') +
    `<path d="M0 530H1000V660H0Z" fill="#9fc9c2"/>` +
    ambulance(330, 570, 2.1, '#1f9c86') +
    group(['siti', 'hasan'], 690, 590, 190, 1.15) +
    ledge('#f2fbf9') +
    bubble(780, 210, 66, 'pulse', '#e5484d'),
  aid:
    sky(wide, tall, ['#9fb6cf', '#dfe8f0']) +
    cloud(250, 130, 1.5, '#ffffffa0') +
    cloud(760, 180, 1.2, '#ffffff90') +
    hills(wide, tall, 450, 40, 3, '#8fb3a0') +
    `<path d="M0 540H1000V660H0Z" fill="#7fa3b5"/>` +
    group(['ahmad', 'maya'], 500, 522, 180, 1.3) +
    [
      [160, 620, 1.4],
      [330, 620, 1.4],
      [245, 494, 1.4],
      [500, 620, 1.4],
      [670, 620, 1.4],
      [840, 620, 1.4],
    ]
      .map(([x = 0, base = 0, scale = 1]) => box(x, base, scale))
      .join(''),
  ricefield:
    sky(wide, tall, ['#ffd59e', '#ffeccb', '#fff7e6']) +
    sun(650, 210, 46, '#fff0b0') +
    `<path d="M120 430 380 130 470 220 560 160 860 430Z" fill="#8fa7bb"/><path d="M380 130 470 220 420 250 380 215 340 245 318 202Z" fill="#fff" opacity=".6"/>` +
    ['#bcd98a', '#a3cc72', '#86b95a', '#6da548', '#578f3a']
      .map((colour, n) => hills(wide, tall, 420 + n * 50, 26, n * 1.3, colour))
      .join('') +
    palm(130, 600, 1.6, '#3c6b32') +
    palm(880, 560, 1.3, '#3c6b32', true),
  harbour:
    sky(wide, tall, dusk) +
    sun(520, 400, 60, '#ffe08a') +
    cloud(220, 160, 1.3, '#ffffff30') +
    `<path d="M0 430H1000V660H0Z" fill="#54386b"/>` +
    [460, 490, 530, 580]
      .map(
        (y, n) =>
          `<rect x="${430 - n * 22}" y="${y}" width="${180 + n * 44}" height="7" rx="3.5" fill="#ffd48a" opacity=".55"/>`,
      )
      .join('') +
    boat(250, 540, 1.7, '#e5484d') +
    boat(770, 500, 1.2, '#2f9e8f') +
    boat(620, 620, 1.1, '#f2c94c'),
  reading:
    sky(wide, tall, ['#fbe3c8', '#fff4e4']) +
    Array.from(
      { length: 3 },
      (_, row) =>
        `<rect x="60" y="${70 + row * 130}" width="880" height="12" rx="4" fill="#b07a4a" transform="translate(0 100)"/>` +
        Array.from(
          { length: 26 },
          (__, n) =>
            `<rect x="${76 + n * 33}" y="${84 + row * 130 + ((n * 7) % 5) * 6}" width="25" height="${86 - ((n * 7) % 5) * 6}" rx="3" fill="${['#d9625f', '#3f7fb5', '#e0a93c', '#4f9c76', '#7c63b8'][(n * 3 + row) % 5]}"/>`,
        ).join(''),
    ).join('') +
    group(['fitri', 'joko', 'lestari'], 260, 590, 240, 1.15) +
    ledge('#c08a58'),
  fasting:
    sky(wide, tall, ['#1b2459', '#5a4488', '#c7748c']) +
    stars(wide, 320, 70) +
    moon(790, 140, 46) +
    `<g opacity=".75">${mosque(500, 520, 1.3, { wall: '#332a63', dome: '#40357a', light: '#ffd27a' })}</g>` +
    `<path d="M0 520H1000V660H0Z" fill="#6d3f4c"/><path d="M0 520H1000V540H0Z" fill="#fff" opacity=".12"/>` +
    big(250, 560, 210, 'bowl', '#ffd9a8', 0.95) +
    big(500, 575, 190, 'bowl', '#fff', 0.95) +
    big(750, 560, 210, 'bowl', '#ffb98a', 0.95),
};

/**
 * Fixes the video size for the sky; the other pieces repeat 960 and 540 themselves, as does the
 * canvas in drawSandboxPictures, and all of them have to agree.
 */
const film = (colours: string[]) => sky(960, 540, colours);

/** Stills of videos, 960 by 540. Small cards show their middle. */
const videos: Record<string, string> = {
  history:
    film(dusk) +
    sun(590, 330, 50, '#ffd98a') +
    mosque(480, 500, 1.8, { wall: '#3c2450', dome: '#573466', light: '#ffd27a' }) +
    hills(960, 540, 495, 10, 2, '#26163a'),
  tajwid:
    film(['#12806c', '#0a5a4c']) +
    `<circle cx="480" cy="270" r="210" fill="#fff" opacity=".1"/>` +
    big(480, 270, 340, 'openBook', '#fff', 0.9),
  manasik:
    film(['#f4d9a6', '#fbeed3']) +
    `<g opacity=".5">${mosque(480, 470, 1.9, { wall: '#e5c58c', dome: '#d8b06a', light: '#f8e7c6' })}</g>` +
    kaaba(480, 470, 1.7) +
    `<path d="M0 466H960V540H0Z" fill="#d9b988"/>`,
  cooking: film(['#f59a5c', '#c94f2e']) + person(600, 540, 1.9, people.maya) + big(330, 350, 230, 'bowl', '#fff', 0.95),
  lecture:
    film(['#34426f', '#1a2244']) +
    stars(960, 240, 50) +
    person(480, 540, 2.1, people.ahmad) +
    `<rect x="340" y="486" width="280" height="60" rx="10" fill="#8a6244"/>`,
  islands:
    film(day) +
    sun(640, 90, 36) +
    `<path d="M210 400 410 150 490 230 550 180 750 400Z" fill="#6fa58f"/><path d="M0 390H960V540H0Z" fill="#2f9fc4"/>` +
    boat(440, 470, 1.3, '#e5484d') +
    palm(710, 470, 1.7, '#2f6b4a', true),
};

/**
 * The steps share no state and write to separate folders, so their order does not matter.
 */
export function drawSandboxPictures(): void {
  drawPortraits();
  drawBanners();
  // The scenes are bare shapes; the canvas is added only here, and whatever reaches beyond it is
  // cut off.
  for (const [name, scene] of Object.entries(photos))
    writeWebp(`${folder}/photos/${name}.webp`, svg({ width: wide, height: tall }, scene));
  for (const [name, scene] of Object.entries(videos))
    writeWebp(`${folder}/videos/${name}.webp`, svg({ width: 960, height: 540 }, scene));
}
