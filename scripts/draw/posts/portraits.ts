/*
 * Composes ready SVG strings of people against painted backgrounds, kept by shape and then by
 * name. The strings are built once, when the module loads, and drawPostPictures later passes each
 * through photograph. Their order is their depth, because SVG paints later shapes over earlier
 * ones: sky or wall first, then what is far away, then the people, and last what they hold or sit
 * behind. The stand helper mixes a person's stored looks with changes for one picture in a new
 * object, so the shared people record stays as it was.
 */
import { people } from '../people.ts';
import { mosque, type Person, person, town } from '../scenery.ts';
import { big, box } from '../things.ts';
import * as h from './home.ts';
import * as l from './land.ts';
import { bokeh, cast, far, soft, windowLight } from './light.ts';
import * as t from './table.ts';

/**
 * These are drawing units, not pixels: photograph fits the 1080 units of side to the real width
 * and works out the height from the same scale. Side is the width of all three shapes, and the
 * heights are high for upright, side for square and low for wide. The proportions must agree with
 * those in postShapes. If an output were taller than 1350 to 1080, for instance, an upright
 * background would end above its lower edge.
 */
const [high, side, low] = [1350, 1080, 720];

/**
 * Taken from the record itself, so a misspelt or removed name stops the type check. Without that,
 * spreading a missing entry would add nothing, and a person would be drawn without any stored
 * looks.
 */
type Who = keyof typeof people;
/**
 * The position and scale go to person unchanged, while the last part is laid over the stored
 * looks, field by field. In ibuAnak, sari gets wears 'bun' and the top '#ffc93c' for that picture
 * and keeps her other fields. Leaving the part out is fine, since spreading undefined adds
 * nothing. A row listed later covers an earlier one, so in keluarga the pair with bases at 830 and
 * 850 must come before the three at 1080.
 */
type Stand = [who: Who, x: number, base: number, scale: number, other?: Partial<Person>];

/** People from the back row to the front. */
const stand = (...rows: Stand[]) =>
  rows.map(([who, x, base, scale, other]) => person(x, base, scale, { ...people[who], ...other })).join('');

/** A graduate's hat, its rim at (x, y). */
const hat = (x: number, y: number, scale: number) =>
  `<g transform="translate(${x} ${y}) scale(${scale})"><path d="M-92 0Q0-46 92 0L84-74H-84Z" fill="#1a2236"/><path d="M0-150L190-84L0-18L-190-84Z" fill="#2c3754"/><path d="M0-150L190-84L0-84L-190-84Z" fill="#fff" opacity=".08"/><path d="M0-84L150-70V30" fill="none" stroke="#e9b84a" stroke-width="8" stroke-linecap="round"/><path d="M138 26H162L168 84H132Z" fill="#e9b84a"/></g>`;

/**
 * The paper comes first, the flowers over its upper edge, and the ribbon last, to cover the place
 * where they are held. The flower at (0, -50) ends the list so that it lies on top of its
 * neighbours. Colours go round by position: with three of them, flowers 0 and 3 match. In wisuda,
 * at (880, 1210) and scale 1.5, the paper's tip would be at 1435, so the lower edge of the picture
 * at 1350 cuts it off.
 */
const bouquet = (x: number, y: number, scale: number, colours: readonly string[]) =>
  `<g transform="translate(${x} ${y}) scale(${scale})"><path d="M-70-40L0 150L70-40Z" fill="#f4e6d2"/><path d="M-70-40L0 150L-8-40Z" fill="#fff" opacity=".6"/>${[
    [-74, -70, 40],
    [74, -74, 40],
    [0, -104, 48],
    [-42, -30, 44],
    [42, -34, 44],
    [0, -50, 42],
  ]
    .map(([cx = 0, cy = 0, r = 0], n) =>
      t.blossom(cx, cy, r * 1.15, [colours[n % colours.length] ?? '', '#fff'], n * 40),
    )
    .join('')}<path d="M-26 70H26L16 96H-16Z" fill="#d9566f"/></g>`;

/**
 * The origin is close to the middle of the lens, so x and y say where the lens goes. In
 * fotografer, at (520, 1000) and scale 1.25, the lens centre is at about 1012 and the body runs
 * from 370 to 670 across. Its lower side would be at 1100, past the picture's edge at 1080. It has
 * to be added after stand, or the person would cover it.
 */
const camera = (x: number, y: number, scale: number) =>
  `<g transform="translate(${x} ${y}) scale(${scale})">${cast(0, 60, 120, 30, 0.4)}<rect x="-120" y="-60" width="240" height="140" rx="20" fill="#2b313b"/><rect x="-120" y="-22" width="240" height="62" fill="#4a3428"/><rect x="-50" y="-86" width="100" height="36" rx="10" fill="#3a424e"/><circle cy="10" r="62" fill="#1c2027"/><circle cy="10" r="44" fill="#35506b"/><circle cy="10" r="22" fill="#101820"/><circle cx="-14" cy="-6" r="11" fill="#fff" opacity=".55"/><rect x="72" y="-46" width="30" height="17" rx="4" fill="#ffe9a8"/></g>`;

/**
 * The slab is opaque, so it goes after the people who sit behind it and before whatever lies on
 * it. In bukaBersama the people have their base at 610 and the table starts at 560, which hides
 * their lowest 50 units. The default height suits only the wide shape. Ngaji has its top at 1060
 * and must pass high, because with 720 the path would fill the space above the table, from 720 to
 * 1060, instead of the space below.
 */
const table = (top: number, colour: string, width = side, height = low) =>
  `<path d="M0 ${top}H${width}V${height}H0Z" fill="${colour}"/><path d="M0 ${top}H${width}V${top + 14}H0Z" fill="#fff" opacity=".5"/>`;

/** A dish as it looks from the side of the table. */
const dish = (x: number, y: number, scale: number, food: string, bowl = '#f4efe6') =>
  `<g transform="translate(${x} ${y}) scale(${scale})">${cast(0, 4, 96, 14, 0.35)}${food}<path d="M-90-44H90Q80 0 40 0H-40Q-80 0-90-44Z" fill="${bowl}"/><path d="M-90-44H90L86-34H-86Z" fill="#000" opacity=".1"/></g>`;

/**
 * Balls 0 to 3 form the bottom row at -50 and balls 4 to 6 the next at -70. The last two get 12
 * more, which puts them at -82 and -102 as the top of the pile. The lowest reach down to -28,
 * below the bowl's rim at -44, and dish paints the bowl after the food, so the pile seems to sit
 * inside it. Colours go round by position, so two colours alternate.
 */
const heap = (colours: readonly string[]) =>
  [-54, -18, 18, 54, -36, 0, 36, -18, 18]
    .map(
      (left, n) =>
        `<circle cx="${left}" cy="${-50 - Math.floor(n / 4) * 20 - (n > 6 ? 12 : 0)}" r="22" fill="${colours[n % colours.length]}"/>`,
    )
    .join('');

/** Pictures of people, by the shape of the picture. */
export const portraits: Record<'upright' | 'square' | 'wide', Record<string, string>> = {
  upright: {
    sahabat:
      l.air(side, high, ['#3a2a3e', '#8a4f4a', '#c98a5c']) +
      bokeh(side, high, ['#ffd98a', '#ffb07a', '#fff0cf', '#ff8a8a'], 42, 90) +
      stand(['rina', 775, 1350, 5.2], ['putri', 330, 1350, 5.5]),
    wisuda:
      l.air(side, high, ['#8fc4ea', '#dff0f5']) +
      far(
        `<g transform="translate(0 120) scale(1.2)">${town(side, 800, 420, '#a9bede', '#eef4fd')}</g>${l.ridge(side, 880, high, ['#86bf7c', '#5f9f5a'], { steep: 0.5 })}`,
        9,
      ) +
      stand(['dewi', 500, 1350, 5.6, { top: '#232c44', collar: '#e9c46a' }]) +
      hat(500, 690, 2.35) +
      bouquet(880, 1210, 1.5, ['#ff8aa5', '#ffc95c', '#fff']),
    ngaji:
      l.air(side, high, ['#2c2344', '#5f3f5c', '#a8694f']) +
      bokeh(side, 800, ['#ffd98a', '#ffb45c'], 22, 80) +
      h.lantern(860, 330, 1.1, ['#ffc25c', '#e08a1c']) +
      stand(['fitri', 520, 1200, 5.2, { top: '#f4e6d2' }]) +
      table(1060, '#8a5a36', side, high) +
      `<g transform="translate(520 1150) scale(1.25 .62)">${t.openBook(0, 0, 620, 0)}</g>`,
    payung:
      l.air(side, high, ['#4b6076', '#7f93a3', '#3b4a5a']) +
      bokeh(side, high, ['#ffd98a', '#ff9a7a', '#bfe3ff'], 26, 80) +
      l.umbrella(600, 1240, 4.7, ['#f2c230', '#e8a51c']) +
      stand(['maya', 500, 1350, 5]) +
      `<g stroke="#fff" stroke-width="4" opacity=".35" stroke-linecap="round">${Array.from({ length: 70 }, (_, n) => `<path d="M${(n * 197) % 1080} ${(n * 389) % 1350}l-16 62"/>`).join('')}</g>`,
    ibuAnak:
      h.wall(side, high, ['#ffe3c9', '#f7c39a']) +
      windowLight(side, high, 0.5) +
      `<path d="M740 900H1080V926H740ZM0 760H300V784H0Z" fill="#b07a4a"/>` +
      h.plant(900, 900, 1.3, 'monstera', ['#fff', '#dccfbd']) +
      h.plant(150, 760, 1, 'bunga', ['#fff', '#dccfbd']) +
      stand(['siti', 470, 1350, 5.3], ['sari', 800, 1350, 3.6, { wears: 'bun', top: '#ffc93c' }]),
    pengantin:
      l.air(side, high, ['#f7e3d4', '#f0c9c0']) +
      bokeh(side, high, ['#fff', '#ffd9b0', '#ffc0cc'], 34, 90) +
      `<path d="M90 1350V520C90 200 400 150 540 40C680 150 990 200 990 520V1350H930V540C930 270 670 230 540 130C410 230 150 270 150 540V1350Z" fill="#fff" opacity=".85"/>${[...Array(13)].map((_, n) => t.blossom(120 + (n % 2) * 840 + ((n * 37) % 60) - 20, 480 + n * 62, 62, n % 3 ? ['#ffd3dc', '#fff'] : ['#fff', '#f7d9a8'], n * 30)).join('')}` +
      stand(
        ['agus', 760, 1350, 4.9, { wears: 'peci', cloth: '#7a1f2e', top: '#f4ead8', collar: '#e9c46a' }],
        ['lestari', 330, 1350, 4.9, { top: '#f4ead8', cloth: '#fffaf0' }],
      ) +
      bouquet(545, 1270, 1.2, ['#ffb0c4', '#fff', '#ffd9a8']),
  },
  square: {
    keluarga:
      h.wall(side, side, ['#cfe3dc', '#a9cbc2']) +
      `<g fill="#fff" stroke="#8a6a48" stroke-width="14"><rect x="120" y="90" width="220" height="160"/><rect x="420" y="70" width="160" height="200"/><rect x="670" y="100" width="260" height="160"/></g><g opacity=".8"><path d="M132 238L200 160L260 220L300 180L328 238Z" fill="#6f9f8a"/><circle cx="500" cy="160" r="44" fill="#f2c14a"/><path d="M682 248L770 150L850 230L918 248Z" fill="#7f8fb5"/></g>` +
      windowLight(side, side, 0.4) +
      stand(['hasan', 300, 830, 2.7], ['ratna', 780, 850, 2.7]) +
      stand(['siti', 560, 1080, 3.3], ['wahyu', 210, 1080, 2.7], ['sari', 900, 1080, 2.6]),
    futsal:
      l.air(side, side, ['#8fd0ea', '#e6f5ee']) +
      far(
        `${l.ridge(side, 330, 620, ['#7fb87a', '#5a9a5c'], { steep: 0.6 })}<path d="M0 600H1080V1080H0Z" fill="#5fae54"/><path d="M200 620V380H880V620" fill="none" stroke="#fff" stroke-width="16"/>`,
        5,
      ) +
      stand(
        ['eko', 250, 800, 2.3, { top: '#e5484d', collar: '#fff' }],
        ['rizky', 540, 780, 2.3, { top: '#e5484d', collar: '#fff' }],
        ['dedi', 830, 800, 2.3, { top: '#e5484d', collar: '#fff' }],
      ) +
      stand(
        ['budi', 390, 1080, 2.9, { top: '#e5484d', collar: '#fff' }],
        ['fajar', 730, 1080, 2.9, { top: '#e5484d', collar: '#fff' }],
      ) +
      h.football(560, 985, 84),
    fotografer:
      l.air(side, side, ['#f9c48a', '#fbe6c4']) +
      far(l.ridge(side, 420, side, ['#c9a06a', '#8a7a4e'], { seed: 3 }) + l.glow(820, 260, 70), 9) +
      stand(['rina', 520, 1080, 4.6]) +
      camera(520, 1000, 1.25),
    anakAnak:
      l.air(side, side, ['#5fb0e6', '#cdeaf5']) +
      l.clouds(side, 60, 380, 7, '#fff', 3) +
      h.kite(840, 240, 0.62, 22, ['#ef4f4a', '#ffc93c']) +
      h.kite(210, 210, 0.45, -18, ['#7a5fd0', '#ff9ac0']) +
      far(l.ridge(side, 640, side, ['#86c46a', '#5a9f4c'], { seed: 2, steep: 0.4 }), 4) +
      stand(
        ['sari', 300, 1080, 3.1, { top: '#ff8aa5', wears: 'bun' }],
        ['rizky', 800, 1080, 3.1, { cloth: '#ffc93c' }],
        ['dedi', 550, 1080, 3.4, { top: '#5cb0a4' }],
      ),
    kader:
      h.wall(side, side, ['#d6f1ec', '#a9ddd4']) +
      soft(big(830, 300, 420, 'pulse', '#fff', 0.9), 3) +
      windowLight(side, side, 0.4) +
      stand(['lina', 690, 1080, 3.8], ['nur', 320, 1080, 3.6]),
  },
  wide: {
    puncak:
      l.air(side, low, ['#5fa5dc', '#bfe0ee', '#fff0d0']) +
      l.glow(860, 190, 44) +
      l.peak(250, 470, 430, 290, ['#8fa3b8', '#61758c'], true) +
      l.ridge(side, 320, 500, ['#7f9f8c', '#5a7f6c'], { seed: 5 }) +
      l.mist(side, 470, 60, '#fff', 0.95) +
      l.ridge(side, 500, low, ['#5a6b4a', '#38482f'], { seed: 2, steep: 0.5 }) +
      `<path d="M930 690V250" stroke="#f4efe6" stroke-width="9"/><path d="M934 252Q990 232 1060 258V308Q990 286 934 308Z" fill="#e5282f"/><path d="M934 308Q990 286 1060 308V358Q990 338 934 362Z" fill="#fff"/>` +
      stand(['dedi', 190, 720, 1.7], ['fajar', 420, 720, 1.9], ['sari', 640, 720, 1.75], ['wahyu', 830, 720, 1.65]),
    bukaBersama:
      l.air(side, low, ['#2a2350', '#7a4468', '#d9825c']) +
      soft(mosque(560, 470, 1.5, { wall: '#4b3262', dome: '#5f3f78', light: '#ffd98a' }), 3) +
      bokeh(side, 420, ['#ffd98a', '#ffb07a'], 22, 46) +
      stand(
        ['yusuf', 130, 610, 1.7],
        ['anisa', 335, 610, 1.7],
        ['hasan', 540, 610, 1.7],
        ['ratna', 745, 610, 1.7],
        ['joko', 950, 610, 1.7],
      ) +
      table(560, '#f4e6d2') +
      dish(130, 650, 1, heap(['#7a3b1c', '#a0562c'])) +
      dish(350, 680, 1.1, heap(['#9ccf5d', '#fff', '#f59ab2']), '#5f9ea0') +
      dish(580, 650, 1, heap(['#ffd678', '#e59a2c']), '#d9566f') +
      dish(790, 690, 1.1, heap(['#ff7a5c', '#ffb84a'])) +
      dish(980, 650, 0.95, heap(['#4d9443', '#7cc062']), '#f2c14a'),
    pengajianIbu:
      h.wall(side, low, ['#e9dff2', '#cbb8e0']) +
      `<g fill="#fff" opacity=".75">${[150, 410, 670, 930].map(x => `<path d="M${x - 80} 420V200C${x - 80} 110 ${x - 26} 100 ${x} 50C${x + 26} 100 ${x + 80} 110 ${x + 80} 200V420Z"/>`).join('')}</g>` +
      windowLight(side, low, 0.4) +
      stand(['ratna', 150, 560, 1.6], ['indah', 410, 550, 1.6], ['lestari', 670, 550, 1.6], ['anisa', 930, 560, 1.6]) +
      stand(['nur', 270, 720, 2.1], ['siti', 540, 720, 2.2], ['fitri', 810, 720, 2.1]),
    kelas:
      h.wall(side, low, ['#f7ecd8', '#ecd6b4']) +
      `<rect x="190" y="70" width="700" height="330" rx="10" fill="#b07a4a"/><rect x="210" y="90" width="660" height="290" fill="#2f6b58"/><g fill="none" stroke="#fff" stroke-width="7" stroke-linecap="round" opacity=".85"><path d="M270 160h210M270 210h260M270 260h180"/><path d="M660 180l70 120h-140zM770 150a44 44 0 1 0 1 0"/></g>` +
      windowLight(side, low, 0.4) +
      stand(['anisa', 850, 720, 2.9], ['rizky', 130, 720, 1.6], ['sari', 345, 720, 1.6], ['dedi', 560, 720, 1.6]),
    relawan:
      l.air(side, low, ['#a9c0d3', '#e6eef2']) +
      l.clouds(side, 50, 230, 7, '#fff', 5) +
      far(l.ridge(side, 300, 560, ['#93b5a0', '#6d957c'], { seed: 4 }), 4) +
      `<path d="M0 540H1080V720H0Z" fill="#8fa3a8"/>` +
      box(150, 640, 1.7) +
      box(330, 650, 1.6, '#c98f56') +
      box(240, 490, 1.5) +
      box(960, 640, 1.8) +
      stand(
        ['indah', 500, 720, 2.6, { top: '#f2702c', collar: '#ffd34d' }],
        ['eko', 725, 720, 2.7, { top: '#f2702c', collar: '#ffd34d' }],
        ['lina', 950, 720, 2.6, { top: '#f2702c', collar: '#ffd34d' }],
      ),
  },
};
