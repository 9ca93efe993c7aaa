/*
 * Draws the pictures that the app ships with and writes them as PNG, WebP and JPEG files. The
 * tables hold what differs between pictures of one kind, mostly with the file name as the key, and
 * small functions turn a row into SVG text. drawAppPictures goes through the tables, adds the
 * single pictures that fit none of them, and hands each drawing to a writer from the kit. In the
 * SVG, later parts cover earlier ones, so the order in which strings are joined is the order of
 * the layers.
 */
import sharp from 'sharp';
import { shopPicture } from './goods/shopPicture.ts';
import { ink, lettering, place, type Size, svg, type TextStyle, write, writeJpeg, writePng, writeWebp } from './kit.ts';
import { type IconName, icon } from './lineIcons.ts';
import { marks } from './marks.ts';
import { people } from './people.ts';
import { type Banner, banner } from './sandboxPictures.ts';
import { chance, cloud, hills, mosque, person, sky, sun, town, tree } from './scenery.ts';
import { big, box, bubble, coin, phone, shadow, shoppingBag, stall, walletScreen } from './things.ts';

/**
 * Each picture drawn here is written below this folder; the keys and names in the tables supply
 * the rest of the path.
 */
const folder = 'src/resource';

/** Things that neighbours offer, and the cat that one of them has lost. */
const classified = [
  ['sofa', '#3aa79d', '#e98a3c', 5],
  ['lamp', '#f4c95d', '#2fa39a', 5],
  ['bicycle', '#e5484d', '#3f74c9', 7],
  ['cat', '#ffffff', '#3f74c9', 7],
  ['coffee', '#4a3226', '#e98a3c', 5],
  ['plant', '#d9835a', '#7d62b3', 6],
] as const;

const square = (side: number): Size => ({ width: side, height: side });
/**
 * Centred in a square of 450, the radius of 190 leaves 35 free on each side. The clip path of the
 * doctor's picture repeats these numbers, so change both together.
 */
const disc = (colour: string, opacity = 1) =>
  `<circle cx="225" cy="225" r="190" fill="${colour}" opacity="${opacity}"/>`;

/** A pattern of faint icons on which light text is easy to read. */
function pattern(ground: string, colour: string, names: IconName[]): string {
  // One generator serves the whole pattern and is asked twice for each icon, first for the name
  // and then for the angle. One more call in between would change the icons that follow.
  const next = chance(names.length);
  let content = `<path d="M0 0H750V1500H0Z" fill="${ground}"/>`;
  for (let row = 0; row < 15; row++)
    for (let column = 0; column < 7; column++) {
      // A random number from 0 up to but not including 1 always gives a valid index: 0.5 with six
      // names gives 3, the fourth name. The fallback is there for the type, which allows a missing
      // entry.
      const name = names[Math.floor(next() * names.length)] ?? 'heart';
      // Odd rows move right by 56, half a column, so that their icons stand between those of the
      // row above. Row 0 starts at -20 and row 1 at 36; the outer icons may run over the edge, as
      // in the last row, which starts at 1476 of 1500.
      const [x, y] = [column * 112 + (row % 2) * 56 - 20, row * 104 + 20];
      // The angle lies between -25 and 25 degrees. Adding 24, half the icon's side of 48, turns
      // each icon round its own middle instead of the corner of the picture.
      content += `<g transform="rotate(${Math.round(next() * 50 - 25)} ${x + 24} ${y + 24})">${place(icon(name, colour, { weight: 1.3, tint: 0 }), x, y, 48, 24)}</g>`;
    }
  return svg({ width: 750, height: 1500 }, content);
}

/**
 * Dresses one of the usual people in a white coat and lays a stethoscope over it. The second group
 * repeats the position and scale of the person, so the two stay together at any size, from the
 * large figure in a banner to the small one on a phone's screen.
 */
const doctor = (x: number, base: number, scale: number) =>
  person(x, base, scale, { ...people.siti, top: '#fff', cloth: '#2f9e8f' }) +
  `<g transform="translate(${x} ${base}) scale(${scale})"><path d="M-26-30C-30-8-12 0-4-8M28-34C34-14 22-4 14-4" fill="none" stroke="#39465a" stroke-width="5" stroke-linecap="round"/><circle cx="2" cy="-8" r="7" fill="#39465a"/></g>`;

/** Square illustrations for empty lists, results and notices, 450 wide. */
const spots: Record<string, string> = {
  'icons/error_yellow':
    disc('#fff3d1') +
    shadow(225, 372, 120) +
    box(225, 370, 2, '#f2c14e') +
    `<path d="M105 190 165 150 225 190ZM345 190 285 150 225 190Z" fill="#f7d27a"/>` +
    bubble(330, 140, 48, 'search', '#d28d12'),
  'images/develop':
    disc('#e6eefb') +
    shadow(225, 384, 150) +
    `<path d="M95 240H355V296H95Z" fill="#ffc93c"/>${[0, 1, 2, 3].map(n => `<path d="M${110 + n * 66} 240H${143 + n * 66}L${113 + n * 66} 296H${95 + n * 62}V290Z" fill="#2c3442"/>`).join('')}<path d="M120 296H138V384H120ZM312 296H330V384H312Z" fill="#6b7686"/><circle cx="129" cy="224" r="15" fill="#e5484d"/><circle cx="321" cy="224" r="15" fill="#e5484d"/>` +
    big(225, 140, 130, 'gear', '#5b7fc4', 0.35),
  'images/success':
    disc('#dff5e8') +
    [
      [90, 90, '#ffc93c'],
      [360, 110, '#3f7fe0'],
      [60, 250, '#e5484d'],
      [392, 270, '#ffc93c'],
      [150, 40, '#3f7fe0'],
      [300, 36, '#e5484d'],
    ]
      .map(
        ([x, y, colour]) =>
          `<rect x="${x}" y="${y}" width="16" height="16" rx="4" fill="${colour}" transform="rotate(${Number(x) % 60} ${x} ${y})"/>`,
      )
      .join('') +
    `<circle cx="225" cy="225" r="118" fill="#1f9d61"/>` +
    place(icon('tick', '#fff', { weight: 2.4 }), 145, 145, 160, 24),
  'images/withdraw':
    disc('#e3f3ee') + big(225, 170, 210, 'cashMachine', '#2f8f86', 0.25) + big(225, 322, 170, 'cash', '#1f9d61', 0.3),
  'images/documentProcess': big(200, 215, 330, 'document', '#fff', 0.25) + bubble(325, 325, 84, 'clock', '#d28d12'),
  'images/identityCard': disc('#e6eefb') + shadow(225, 350, 130) + big(225, 225, 330, 'memberCard', '#3f6fb5', 0.2),
  'images/Test_Result':
    disc('#e3f3ee') + big(190, 215, 260, 'document', '#2f8f86', 0.16) + bubble(315, 290, 76, 'flask', '#2f8f86'),
  'images/doctor':
    disc('#e3f3ee') +
    `<clipPath id="round"><path d="M35 0H415V225A190 190 0 0 1 35 225Z"/></clipPath><g clip-path="url(#round)">${doctor(225, 415, 2)}</g>`,
};

/** The tails at the lower right corner of speech bubbles, by their colour. */
const bubbleTails = { White: '#ffffff', Green: '#dcf8c6', Grey: '#e9e9e9' };

type Stamp = [name: IconName, colour: string];
/**
 * The keys become file names in the icons folder.
 */
const stamps: Record<string, Stamp> = {
  delivered: ['tick', '#1f9d61'],
  cancel: ['block', '#d63a45'],
  pending: ['clock', '#d28d12'],
};

/** A rubber stamp without words, since it is shown in both languages. */
const stamp = ([name, colour]: Stamp) =>
  `<g fill="none" stroke="${colour}"><circle cx="105" cy="105" r="96" stroke-width="9"/><circle cx="105" cy="105" r="80" stroke-width="4" stroke-dasharray="3 9"/></g>${place(icon(name, colour, { weight: 2.4 }), 50, 50, 110, 24)}`;

/** Banners that ship with the app. */
const banners: Record<string, Banner> = {
  kelmar_mobile: {
    title: ['Kuliah daring', 'tanpa khawatir'],
    text: 'Paket data untuk mahasiswa',
    colours: ['#3f8fd6', '#1f5f9f'],
    art:
      person(770, 650, 1.7, people.dewi) +
      phone(985, 690, 1.25, walletScreen('#317CC0'), 7) +
      bubble(960, 180, 60, 'graduation', '#1f5f9f'),
  },
  subsidy_service: {
    title: ['Subsidi kuota', 'mahasiswa'],
    text: 'Ajukan dari sini',
    colours: ['#317CC0', '#1a4f86'],
    art:
      phone(850, 690, 1.9, walletScreen('#317CC0'), -5) +
      bubble(1010, 200, 66, 'graduation', '#1a4f86') +
      bubble(680, 260, 46, 'bolt', '#d28d12'),
  },
  bill: {
    title: ['Semua tagihan', 'satu tempat'],
    text: 'Pulsa, listrik, dan kesehatan',
    colours: ['#4f7fe0', '#2d54b0'],
    art:
      big(850, 330, 380, 'bill', '#fff', 0.9) +
      bubble(1010, 190, 60, 'bolt', '#d28d12') +
      bubble(690, 220, 50, 'phone', '#2d54b0') +
      bubble(1010, 480, 50, 'pulse', '#d63a45'),
  },
  mainBill: {
    title: ['Iuran kesehatan', 'bayar otomatis'],
    text: 'Tidak ada lagi yang terlewat',
    colours: ['#2fae7c', '#11754e'],
    art:
      person(760, 650, 1.45, people.hasan) +
      person(945, 650, 1.45, people.lestari) +
      bubble(860, 170, 84, 'pulse', '#d63a45'),
  },
  bpjs: {
    title: ['Jaminan', 'kesehatan'],
    text: 'Cek dan bayar iuran',
    colours: ['#2fa05f', '#0f6b44'],
    art: doctor(850, 650, 2.2) + bubble(1030, 210, 56, 'pulse', '#d63a45'),
  },
  tracing: {
    title: ['Jaga jarak,', 'jaga sesama'],
    text: 'Tahu siapa yang sakit di dekatmu',
    colours: ['#2f93c4', '#16587f'],
    art:
      `<g fill="none" stroke="#fff" stroke-width="6" opacity=".35"><circle cx="690" cy="430" r="120"/><circle cx="690" cy="430" r="190"/><circle cx="1010" cy="430" r="120"/><circle cx="1010" cy="430" r="190"/></g>` +
      person(690, 650, 1.35, people.lestari) +
      person(1010, 650, 1.35, people.hasan) +
      bubble(850, 170, 66, 'healthShield', '#16587f'),
  },
  proSellerBanner: {
    title: ['Naik kelas jadi', 'penjual pro'],
    text: 'Toko lebih dipercaya',
    colours: ['#f0913a', '#cf5a1a'],
    art: stall(850, 600, 1.45, '#e5484d') + bubble(1020, 190, 62, 'star', '#e8960c'),
  },
  morvin: {
    title: ['Bersama serikat,', 'kita lebih kuat'],
    text: 'Kunjungi situs asosiasi',
    colours: ['#169603', '#03602a'],
    art:
      ink('#ffffff', place(marks.morv ?? '', 755, 110, 190)) +
      person(710, 612, 1.5, people.joko) +
      person(990, 612, 1.5, people.agus),
  },
  rasmolPromo: {
    title: ['Pasar warga', 'tiap Sabtu'],
    text: 'Di lapangan utama, 07.00',
    colours: ['#1f5fa0', '#0e3560'],
    art: stall(850, 600, 1.45, '#f2994a') + bubble(1020, 180, 54, 'calendar', '#0e3560'),
  },
  promoSend: {
    title: ['Kirim uang,', 'dapat ceban'],
    text: 'Ke tiga teman bulan ini',
    colours: ['#3f7fe0', '#2450a8'],
    art:
      phone(850, 690, 1.9, walletScreen('#3f7fe0'), 6) +
      bubble(1010, 190, 66, 'paperPlane', '#2450a8') +
      coin(680, 240, 50) +
      coin(720, 440, 40),
  },
  promoDonation: {
    title: ['Berbagi', 'tanpa biaya'],
    text: 'Donasi sampai seutuhnya',
    colours: ['#0fa58a', '#067361'],
    art:
      big(850, 340, 380, 'givingHand', '#fff', 0.3) +
      bubble(1010, 190, 62, 'heart', '#e5484d') +
      coin(690, 220, 48) +
      coin(860, 120, 40),
  },
  promoGames: {
    title: ['Isi ulang game', 'langsung main'],
    text: 'Diskon 5 %',
    colours: ['#7a63d2', '#4b3798'],
    art:
      phone(
        850,
        690,
        1.9,
        `<path d="M-62-282H62V-8H-62Z" fill="#2c2358"/>${big(0, -190, 90, 'bolt', '#ffc93c')}${big(0, -80, 80, 'gift', '#fff', 0.4)}`,
        -6,
      ) +
      bubble(1010, 200, 60, 'ticket', '#4b3798') +
      bubble(690, 250, 48, 'star', '#e8960c'),
  },
  verificationStrip: {
    title: ['Verifikasi akun'],
    text: 'Saldo hingga Rp 10 juta',
    colours: ['#e9504a', '#b3231d'],
    art: big(850, 330, 420, 'memberCard', '#fff', 0.25) + bubble(1020, 470, 70, 'tick', '#1f9d61'),
  },
  topupStrip: {
    title: ['Isi ulang saldo'],
    text: 'Lewat bank atau minimarket',
    colours: ['#ef7b3c', '#c94420'],
    art: big(850, 330, 420, 'wallet', '#fff', 0.25) + coin(760, 190, 50) + coin(880, 140, 40) + coin(1000, 210, 46),
  },
};

/** Banners that are low; so are all of the wallet's promotions. */
const strips = ['tracing', 'morvin', 'rasmolPromo', 'verificationStrip', 'topupStrip', 'bill'];

/** Pictures of the points tab, which also stand on square tiles: no words, all in the middle. */
const rewards: Record<string, [from: string, to: string, art: string]> = {
  testB2: [
    '#7a63d2',
    '#4b3798',
    big(450, 330, 330, 'gift', '#fff', 0.9) + coin(300, 470, 46) + coin(610, 480, 52) + coin(590, 190, 38),
  ],
  testB3: [
    '#f59a3c',
    '#d9601c',
    shoppingBag(400, 510, 2.3, '#e5484d', -5) +
      shoppingBag(560, 505, 1.7, '#2f9e8f', 6) +
      bubble(580, 170, 56, 'ticket', '#d9601c'),
  ],
  teleheath: [
    '#39b08a',
    '#127257',
    phone(
      450,
      620,
      1.85,
      `<path d="M-62-282H62V-8H-62Z" fill="#d6f1ec"/>${doctor(0, -76, 0.9)}<path d="M-62-80H62V-8H-62Z" fill="#fff"/><circle cx="-24" cy="-45" r="15" fill="#1f9d61"/><circle cx="24" cy="-45" r="15" fill="#d63a45"/>`,
    ) +
      bubble(640, 210, 56, 'pulse', '#d63a45') +
      bubble(270, 380, 46, 'comment', '#127257'),
  ],
};

/**
 * Draws a tall poster with a title on top, art in the middle and numbered steps below. The texts
 * are not wrapped or measured, so each title line and step must be short enough for its place.
 */
const poster = (title: string[], colours: [string, string], steps: string[], art: string) => {
  // The two lines of a title stand at 130 and 204. A third would stand at 278, inside the pale
  // circle, which begins at 240.
  const lines = title.map(
    (line, n) =>
      `<text x="450" y="${130 + n * 74}" font-size="64" font-weight="800" text-anchor="middle">${line}</text>`,
  );
  // Three steps start at 800, 908 and 1016, and the last ends at 1100 of 1160; a fourth would run
  // off the poster. The circle has no fill of its own and takes white from the group round all
  // texts, while the number in it has the lower colour of the ground.
  const list = steps.map(
    (step, n) =>
      `<g transform="translate(110 ${800 + n * 108})"><rect width="680" height="84" rx="24" fill="#fff" opacity=".16"/><circle cx="44" cy="42" r="24"/><text x="44" y="52" font-size="28" font-weight="800" text-anchor="middle" fill="${colours[1]}">${n + 1}</text><text x="92" y="53" font-size="31" font-weight="600">${step}</text></g>`,
  );
  // The art stays outside the white group, so parts of it without a fill don't turn white. The
  // rounded ground leaves the corners of the picture transparent.
  return svg(
    { width: 900, height: 1160 },
    `<linearGradient id="ground" x1="0" y1="0" x2="0" y2="1"><stop stop-color="${colours[0]}"/><stop offset="1" stop-color="${colours[1]}"/></linearGradient><rect width="900" height="1160" rx="40" fill="url(#ground)"/><circle cx="450" cy="500" r="260" fill="#fff" opacity=".12"/>${art}<g font-family="Manrope" fill="#fff">${lines.join('')}${list.join('')}</g>`,
  );
};

/**
 * Signs for banks and shops, whose real logos belong to them: each gets an icon in a colour, and the screen shows its
 * name.
 */
const signs: Record<'banks' | 'shops' | 'cards', { icon: IconName; files: string[] }> = {
  banks: {
    icon: 'bank',
    files: [
      'bankMegaSyariah',
      'bankPermata',
      'bankDanamon',
      'bankCIMBNiaga',
      'bankBCA',
      'bankBRI',
      'bankBNI',
      'bankPanin',
      'mayBank',
      'bankBTN',
      'bankLainnya',
      'bankMandiri',
    ],
  },
  cards: { icon: 'card', files: ['creditCard'] },
  shops: { icon: 'stall', files: ['alfamart', 'alfamidi', 'alfaExpress', 'danDan', 'lawson'] },
};
/**
 * The colours repeat after seven, and each group starts again with the first: among the banks,
 * bankPanin at index 7 has the same colour as bankMegaSyariah at index 0.
 */
const signColours = ['#4a78b8', '#3f9488', '#8a6bbf', '#c0734a', '#5d8f4e', '#b65f86', '#6b7c93'];

/** A symbol and a name, as the logo of one of the app's partners or makers. */
async function signature(mark: string, name: string, colour: string, style: TextStyle): Promise<string> {
  // The word is measured before the picture is made, because its width decides the picture's. It
  // starts at 118, and 128 more than its width leaves 10 free at the end: a word 200.4 wide gives
  // 329, rounded up so that nothing is cut off.
  const word = await lettering(name, style, 52, colour);
  return svg({ width: Math.ceil(word.width + 128), height: 100 }, ink(colour, mark) + word.at(118, 26));
}

/**
 * The paths name no colour, so that ink can supply it in signature. The last stroke is partly
 * transparent and therefore looks lighter in the same colour.
 */
const kavela = `<path d="M8 10A10 10 0 0 1 28 10V90A10 10 0 0 1 8 90Z"/><path d="M36 46 70 8A11 11 0 0 1 88 22L60 54Z"/><path d="M40 62 56 58 90 84A11 11 0 0 1 74 96Z" opacity=".6"/>`;

/**
 * Asynchronous because of the lettering: the names of Kavela, Sentrova and Bank Dorvel must be
 * measured before their pictures can be laid out.
 */
export async function drawAppPictures(): Promise<void> {
  writePng(
    `${folder}/images/chat_backg.png`,
    pattern('#f8fafb', '#e9eef1', ['heart', 'comment', 'mosque', 'star', 'bag', 'leaf']),
  );
  writePng(
    `${folder}/images/chatBackground.png`,
    pattern('#eef3f4', '#d6e0e3', ['chat', 'smileyPlus', 'camera', 'paperPlane', 'heart', 'bowl', 'plane', 'phone']),
  );

  // The shift applies before the scale and moves the left and top edges of the tail to zero. Its
  // tip at 48,35 then lands at about 62,70, the lower right corner, so the shape fills the picture
  // exactly; a new path needs new numbers here and in the size.
  for (const [name, colour] of Object.entries(bubbleTails))
    writePng(
      `${folder}/icons/bubbleTail${name}.png`,
      svg(
        { width: 62, height: 70 },
        `<path transform="scale(4) translate(-32.485 -17.5)" d="M48,35c-7-4-6-8.75-6-17.5C28,17.5,29,35,48,35z" fill="${colour}"/>`,
      ),
    );

  // These keys carry their folder with them: icons/error_yellow goes to the icons, images/success
  // to the images.
  for (const [file, picture] of Object.entries(spots)) writePng(`${folder}/${file}.png`, svg(square(450), picture));
  for (const [file, row] of Object.entries(stamps))
    writePng(`${folder}/icons/${file}.png`, svg(square(210), stamp(row)));
  // The group is also the folder, as in images/banks/bankBCA.png. The row's icon is renamed to
  // name because it would otherwise hide the icon function that is called inside the loop.
  for (const [group, { icon: name, files }] of Object.entries(signs))
    for (const [n, file] of files.entries()) {
      const ground = `<rect width="120" height="120" rx="30" fill="${signColours[n % signColours.length]}"/>`;
      // 22 on each side of the icon's 76 makes 120, so it stands in the middle.
      writePng(
        `${folder}/images/${group}/${file}.png`,
        svg(square(120), ground + place(icon(name, '#fff'), 22, 22, 76, 24)),
      );
    }

  for (const [file, row] of Object.entries(banners)) {
    // A name that starts with promo, such as promoSend, is a low banner without being listed.
    // Others need an entry in strips: bill has one, while mainBill and proSellerBanner have none
    // and are drawn whole.
    const format = file.startsWith('promo') || strips.includes(file) ? 'strip' : 'whole';
    writeWebp(`${folder}/banner/${file}.webp`, banner(row, format).picture);
  }
  for (const [file, [from, to, art]] of Object.entries(rewards)) {
    // The pale circle spans 200 to 700, inside the middle square of the picture, which runs from
    // 150 to 750. New art should keep to that square as well.
    const ground = `<linearGradient id="ground" x1="0" y1="0" x2="0" y2="1"><stop stop-color="${from}"/><stop offset="1" stop-color="${to}"/></linearGradient><path d="M0 0H900V600H0Z" fill="url(#ground)"/><circle cx="450" cy="320" r="250" fill="#fff" opacity=".12"/>`;
    writeWebp(`${folder}/images/${file}.webp`, svg({ width: 900, height: 600 }, ground + art));
  }
  // The art has the same centre as the poster's pale circle, 450,500. The smaller tick comes
  // second and so covers the card's lower right part.
  writeWebp(
    `${folder}/banner/verification.webp`,
    poster(
      ['Verifikasi akunmu,', 'nikmati lebih banyak'],
      ['#ee5a52', '#a81d18'],
      ['Siapkan kartu identitas', 'Ambil foto diri', 'Tunggu persetujuan'],
      big(450, 500, 400, 'memberCard', '#fff', 0.25) + bubble(640, 620, 70, 'tick', '#1f9d61'),
    ),
  );
  writeWebp(
    `${folder}/banner/topup.webp`,
    poster(
      ['Isi saldo dalam', 'tiga langkah'],
      ['#f28a44', '#bf3f1c'],
      ['Pilih bank atau minimarket', 'Ikuti petunjuknya', 'Saldo langsung bertambah'],
      big(450, 520, 400, 'wallet', '#fff', 0.25) + coin(330, 330, 50) + coin(470, 290, 42) + coin(590, 350, 48),
    ),
  );

  writePng(
    `${folder}/icons/kavela_blue.png`,
    await signature(kavela, 'Kavela', '#0c317a', { font: 'Manrope', weight: 800 }),
  );
  // At 108 high from -4, the shield runs 4 over the top and bottom of the picture, which is 100
  // high. It ends at 104, leaving 14 before the name.
  writePng(
    `${folder}/images/sentrovaLogo.png`,
    await signature(place(icon('healthShield', '#1f7fb5', { weight: 2 }), -4, -4, 108, 24), 'Sentrova', '#1f7fb5', {
      font: 'Manrope',
      weight: 800,
    }),
  );
  const dorvel = await lettering('Bank Dorvel', { font: 'League Spartan', weight: 700 }, 84, '#b3131b');
  // The mark takes 200 and the gap 30, hence the 230 beside the word's width; what is left of 1110
  // is halved to centre both. A word 480 wide would leave 200 on each side. From top to bottom, 43
  // above and below the mark make up 286.
  writePng(
    `${folder}/images/logo_bank_dorvel.png`,
    svg(
      { width: 1110, height: 286 },
      `<path d="M0 0H1110V286H0Z" fill="#fff"/><g transform="translate(${(1110 - dorvel.width - 230) / 2} 0)">${ink('#b3131b', place(marks.vodadada ?? '', 0, 43, 200))}${dorvel.at(230, 108)}</g>`,
    ),
  );

  // The stroke is 8 wide and half of it lies outside the rectangle, so starting at 4 with a side
  // of 172 makes the ring touch the edges without being cut. Its middle stays transparent. The
  // colours run from the lower left to the upper right.
  writePng(
    `${folder}/icons/story_background.png`,
    svg(
      square(180),
      `<linearGradient id="ring" x1="0" y1="1" x2="1" y2="0"><stop stop-color="#f7a440"/><stop offset=".5" stop-color="#e2475f"/><stop offset="1" stop-color="#7c4fd0"/></linearGradient><rect x="4" y="4" width="172" height="172" rx="76" fill="none" stroke="url(#ring)" stroke-width="8"/>`,
    ),
  );
  // The icon of 140 starts at 380,155, which puts its middle at 450,225, the centre of the
  // picture.
  writeJpeg(
    `${folder}/images/no-images.jpeg`,
    svg(
      { width: 900, height: 450 },
      `<path d="M0 0H900V450H0Z" fill="#e9edf1"/>${place(icon('picture', '#b3bdc8', { weight: 1.2 }), 380, 155, 140, 24)}`,
    ),
  );

  // The community board of the rasmol edition shows sample neighbours and things.
  const samples = `${folder}/rasmol`;
  // Built from back to front: sky, sun and clouds, then the town, the mosque and the trees, then
  // the hills, which cover the feet of what stands behind them. The five neighbours come last, on
  // the lower edge, 140 apart from 300 to 860.
  writeWebp(
    `${samples}/banner.webp`,
    svg(
      { width: 1110, height: 600 },
      sky(1110, 600, ['#5fa8dc', '#d9eef8']) +
        sun(900, 110, 40) +
        cloud(250, 150, 1.3) +
        cloud(640, 110, 0.9) +
        town(1110, 470, 280, '#a9bfd6', '#eef5fb') +
        `<g opacity=".9">${mosque(250, 500, 0.9, { wall: '#f7f4ec', dome: '#1f5fa0', light: '#c3d2df' })}</g>` +
        tree(520, 510, 1.4) +
        tree(760, 515, 1.7) +
        tree(1010, 510, 1.5) +
        hills(1110, 600, 500, 14, 2, '#6fbf83') +
        [people.joko, people.fitri, people.hasan, people.maya, people.agus]
          .map((who, n) => person(300 + n * 140, 600, 0.75, who))
          .join(''),
    ),
  );
  // Each name is both the key in people and the file name; as const keeps the names exact, so that
  // a wrong one fails the type check. The first five are also the neighbours in the banner.
  for (const name of ['joko', 'fitri', 'hasan', 'maya', 'agus', 'lestari', 'rina'] as const)
    writeWebp(
      `${samples}/${name}.webp`,
      svg(square(180), `<path d="M0 0H180V180H0Z" fill="#d7e3f4"/>${person(90, 180, 0.95, people[name])}`),
    );
  writeWebp(
    `${samples}/group.webp`,
    svg(square(180), `<path d="M0 0H180V180H0Z" fill="#0E3560"/>${place(icon('people', '#fff'), 35, 35, 110, 24)}`),
  );
  // The last value of a row goes to shopPicture as the view, and the name chooses the thing to
  // draw as well as the file name.
  for (const [name, main, accent, view] of classified) {
    const picture = sharp(Buffer.from(shopPicture(name, { main, accent, word: 'Gayo' }, view)));
    // Uses write with a function of its own, because these pictures are also scaled to a width of
    // 400, with the height in proportion. sharp does no work until toBuffer is called, so the
    // drawing is rendered only if write calls the function.
    write(`${samples}/${name}.webp`, () => picture.resize(400).webp({ quality: 82 }).toBuffer());
  }
}
