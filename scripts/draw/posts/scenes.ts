/*
 * Composes SVG strings of rooms, streets and single things, kept by shape and then by name, for
 * drawPostPictures to merge with the other sets and photograph. Everything is built once, when the
 * module loads. Each scene is a chain of strings from back to front, since later shapes cover
 * earlier ones. Window light often comes late in the chain, so that it falls across the things
 * already drawn. Repeated parts go through many, which works out place and colour from the index,
 * while the drops on the window read a generator with a fixed start.
 */
import { chance, town } from '../scenery.ts';
import { stall } from '../things.ts';
import * as h from './home.ts';
import * as l from './land.ts';
import { bokeh, cast, soft, windowLight } from './light.ts';
import * as t from './table.ts';

/**
 * Side is the width of every shape, and high, side and low are the heights of upright, square and
 * wide. Many paths also contain these sizes as plain numbers, such as the ground in pasarMalam,
 * which ends at 1080 and 1350. Changing a constant alone would resize the backgrounds and leave
 * such paths behind.
 */
const [high, side, low] = [1350, 1080, 720];
/**
 * The same helper as in land.ts, which doesn't export its own. Draw is called in order from 0, and
 * drops relies on this, because each call reads the next numbers of a shared generator. Nothing is
 * put between the results, so each one must be complete markup.
 */
const many = (count: number, draw: (n: number) => string) => Array.from({ length: count }, (_, n) => draw(n)).join('');

/**
 * Shared by the hillsides of jemuran and kampung and by the washing, so a change of order or
 * colour shows in both pictures. The washing counts through the list with a remainder and
 * therefore works with any length above zero.
 */
const rainbow = ['#f2708a', '#ffc95c', '#5cc0b4', '#6f9be8', '#f7f1e4', '#f29a5c', '#a98be0'];

/** Drops on a window, with a blurred view behind it. */
function drops(width: number, height: number): string {
  // The start is fixed and doesn't depend on the size, so width and height only stretch the
  // pattern of drops.
  const next = chance(9);
  // Each drop takes three numbers, for x, y and size, and the size runs from 4 to 16 if next() is
  // a share from 0 to 1. Every eighth drop, beginning with the first, also gets a trail, which
  // makes 22 trails among 170 drops. A trail is 150 long and ends at the middle of its drop, which
  // is painted over that end. For a size of 10 the bright spot has a radius of 2.5 and sits 2 to
  // the left and 4 up, on the side where the light comes from.
  return `<g fill="#fff">${many(170, n => {
    const [x, y, size] = [next() * width, next() * height, 4 + next() * 12];
    const run =
      n % 8
        ? ''
        : `<rect x="${(x - 2).toFixed(0)}" y="${(y - 150).toFixed(0)}" width="4" height="150" rx="2" opacity=".2"/>`;
    return `${run}<ellipse cx="${x.toFixed(0)}" cy="${y.toFixed(0)}" rx="${(size * 0.8).toFixed(1)}" ry="${size.toFixed(1)}" opacity=".3"/><circle cx="${(x - size * 0.2).toFixed(1)}" cy="${(y - size * 0.4).toFixed(1)}" r="${(size * 0.25).toFixed(1)}" opacity=".9"/>`;
  })}</g>`;
}

/** Prayer beads in a loop around (x, y). */
const beads = (x: number, y: number, wide: number, tall: number, colours: string[]) =>
  many(33, n => {
    // The added quarter turn starts the loop at its lowest point, since y grows downwards, and
    // from there it goes round by the left. Dividing by the full 33 keeps the last bead one step
    // short of the first instead of on top of it.
    const angle = (n / 33) * Math.PI * 2 + Math.PI / 2;
    // The second sine has three waves in one round and moves beads up or down by at most 14, so
    // the loop looks laid down by hand and not drawn with a compass. In sajadah the first bead
    // would be at 950 on a plain ellipse; the wave lifts it to 936.
    const [left, top] = [x + Math.cos(angle) * wide, y + Math.sin(angle) * tall + Math.sin(angle * 3) * 14];
    // Each bead is painted whole, with shadow, body and shine, before the next. In sajadah they
    // stand closer together than their width of 36, so each shadow falls on the bead before it,
    // and the last bead overlaps the first. With two colours and an odd count, those two beads
    // have the same colour.
    return `<circle cx="${(left + 5).toFixed(0)}" cy="${(top + 10).toFixed(0)}" r="17" fill="#140c06" opacity=".3"/><circle cx="${left.toFixed(0)}" cy="${top.toFixed(0)}" r="18" fill="${colours[n % colours.length]}"/><circle cx="${(left - 5).toFixed(0)}" cy="${(top - 6).toFixed(0)}" r="5" fill="#fff" opacity=".6"/>`;
  });

/**
 * X is the middle of the words and y the line they stand on, not their top. The words go into the
 * markup as they are, so a caller must escape signs such as & and <. Nothing fits them to a width
 * either: in warung the size of 60 has to suit a board 580 wide, and longer words need a smaller
 * size.
 */
const sign = (x: number, y: number, words: string, size: number, colour = '#fff') =>
  `<text x="${x}" y="${y}" text-anchor="middle" font-family="Manrope" font-weight="800" font-size="${size}" fill="${colour}">${words}</text>`;

/** Rooms, streets and things, by the shape of the picture. */
export const scenes: Record<'upright' | 'square' | 'wide', Record<string, string>> = {
  upright: {
    teras:
      h.wall(side, high, ['#f6ead8', '#e8d2b4'], 1080, '#c08a5a') +
      windowLight(side, high, 0.5) +
      `<rect x="90" y="560" width="900" height="30" rx="6" fill="#9a6a40"/><rect x="90" y="590" width="900" height="10" fill="#000" opacity=".14"/>` +
      h.plant(240, 560, 0.9, 'lidah', ['#f4efe6', '#cfc4b2']) +
      h.plant(540, 560, 0.9, 'bunga') +
      h.plant(840, 560, 0.9, 'monstera', ['#5f9ea0', '#2f6568']) +
      h.plant(230, 1200, 1.7, 'monstera') +
      h.plant(800, 1230, 1.6, 'lidah', ['#5f9ea0', '#2f6568']) +
      h.cat(530, 1250, 0.9),
    sepeda:
      h.wall(side, high, ['#ffcf6b', '#f2a93c'], 1110, '#cfc6ba') +
      `<g transform="translate(0 -90)"><rect x="330" y="170" width="420" height="560" rx="10" fill="#fff"/><rect x="356" y="196" width="368" height="508" fill="#3f7f95"/><path d="M356 196H540V704H356Z" fill="#5a9fb4"/><path d="M540 190V710M350 450H730" stroke="#fff" stroke-width="16"/><path d="M380 220L470 220L400 430L380 430Z" fill="#fff" opacity=".28"/>` +
      `<rect x="300" y="726" width="480" height="30" rx="8" fill="#e9e2d6"/>` +
      `${many(5, n => `<circle cx="${380 + n * 80}" cy="${708 - (n % 2) * 22}" r="40" fill="${n % 2 ? '#e5485f' : '#5aa84e'}"/>`)}</g>` +
      windowLight(side, high, 0.25) +
      h.bicycle(540, 1240, 1.55),
    sajadah:
      t.boards(side, high, ['#d8b48a', '#b8895a']) +
      `<g transform="translate(560 720) rotate(-9)">${soft('<rect x="-330" y="-500" width="690" height="1080" fill="#1a0f06" opacity=".35"/>', 14)}<rect x="-340" y="-530" width="680" height="1070" fill="#8a1f2f"/><rect x="-310" y="-500" width="620" height="1010" fill="none" stroke="#e9c46a" stroke-width="9"/><path d="M-240 450V-150C-240-330-90-340 0-450C90-340 240-330 240-150V450Z" fill="#b8323f" stroke="#e9c46a" stroke-width="9"/><path d="M-160 380V-120C-160-240-60-250 0-330C60-250 160-240 160-120V380Z" fill="#731826"/><path d="M0-300V-190M-44-120Q0-200 44-120L24-30H-24Z" stroke="#e9c46a" stroke-width="6" fill="#e9c46a"/>${many(27, n => `<path d="M${-336 + n * 26} -530v-44M${-336 + n * 26} 540v44" stroke="#f3dfb0" stroke-width="7"/>`)}</g>` +
      beads(620, 830, 150, 120, ['#3b2417', '#5a3a22']) +
      windowLight(side, high, 0.34),
    pasarMalam:
      l.air(side, high, ['#141233', '#3a2350', '#7a3a52']) +
      bokeh(side, 900, ['#ffb45c', '#ff7a5c', '#ffd98a', '#7ac5ff'], 44, 60) +
      [
        [160, 320, 0.8],
        [420, 210, 0.6],
        [700, 290, 0.95],
        [950, 200, 0.7],
        [300, 520, 0.5],
        [860, 510, 0.55],
      ]
        .map(([x = 0, y = 0, scale = 1], n) => h.lantern(x, y, scale, n % 2 ? ['#ffc25c', '#e08a1c'] : undefined))
        .join('') +
      `<path d="M0 1180H1080V1350H0Z" fill="#2a1a2e"/><path d="M0 1180H1080V1230H0Z" fill="#ffb45c" opacity=".14"/>` +
      stall(290, 1200, 1.75, '#e5484d') +
      stall(800, 1240, 1.95, '#2f9e8f'),
    hujan:
      l.air(side, high, ['#31465c', '#51677a', '#2a3b4d']) +
      bokeh(side, high, ['#ffcf7a', '#ff8a6b', '#8fd0ff', '#fff'], 36, 80) +
      drops(side, high) +
      `<rect y="1130" width="1080" height="220" fill="#5b4030"/><rect y="1130" width="1080" height="16" fill="#fff" opacity=".2"/>` +
      `<g transform="translate(690 1160)"><ellipse cx="0" cy="18" rx="210" ry="34" fill="#1a0f08" opacity=".4"/><ellipse rx="200" ry="32" fill="#f4efe6"/><path d="M-120-190H120L98-18Q0 14-98-18Z" fill="#fff"/><path d="M40-190H120L98-18Q70-4 40 0Z" fill="#000" opacity=".08"/><path d="M118-160Q200-160 190-96T96-50" fill="none" stroke="#fff" stroke-width="20"/><ellipse cy="-190" rx="120" ry="22" fill="#e9e2d6"/><ellipse cy="-187" rx="106" ry="17" fill="#8a5226"/>${soft('<path d="M-30-220q-40-60 0-120t0-120M30-220q40-60 0-120t10-110" fill="none" stroke="#fff" stroke-width="22" opacity=".5"/>', 10)}</g>`,
    jemuran:
      l.air(side, high, ['#5fb4ea', '#c9e9f7', '#fdf6e0']) +
      l.clouds(side, 100, 500, 8, '#fff', 21) +
      h.hillside(side, 1130, 1560, rainbow, 8) +
      many(2, row => {
        // The two lines hang from 380 and 710, measured at the picture's sides.
        const y = 380 + row * 330;
        const cloths = many(5, n => {
          // Cloths start 190 apart and are 140 wide, which leaves room for the hems to flare. The
          // second row is moved 30 to the right so that the rows don't line up. Its last cloth
          // ends at 1020, still inside the picture.
          const [x, wide, tall] = [90 + n * 190 + row * 30, 140, 190 + ((n * 3 + row) % 3) * 44];
          // The second row starts three colours further on: the first uses colours 0 to 4, the
          // second 3 to 6 and then 0. No cloth has the colour of the one above it, and all seven
          // appear.
          const colour = rainbow[(n + row * 3) % rainbow.length];
          // This follows the sag of the line at the cloth's middle, 70 in from its left side. At x
          // 470 the middle is 540, where the sine gives the full 40, close to the 42 by which the
          // curve below really sags. The two are tuned to each other: a deeper curve without a
          // larger factor here would leave the washing hanging above its line.
          const drop = y + Math.sin(((x + 70) / side) * Math.PI) * 40;
          // The top edge is straight, because one drop value serves the whole cloth. The sides
          // bend to the right halfway down and the hem dips, as if in a light wind. The pegs are
          // painted last, 18 in from each corner, and reach from 14 above the edge to 16 below it,
          // so they seem to grip both line and cloth.
          return `<path d="M${x} ${drop}H${x + wide}Q${x + wide + 22} ${drop + tall * 0.5} ${x + wide + 6} ${drop + tall}Q${x + wide * 0.5} ${drop + tall + 18} ${x - 4} ${drop + tall}Q${x + 16} ${drop + tall * 0.5} ${x} ${drop}Z" fill="${colour}"/><path d="M${x + wide * 0.6} ${drop}Q${x + wide * 0.74} ${drop + tall * 0.5} ${x + wide * 0.6} ${drop + tall + 8}" stroke="#000" stroke-width="9" opacity=".08" fill="none"/><path d="M${x + 18} ${drop - 14}v30M${x + wide - 18} ${drop - 14}v30" stroke="#c98a4a" stroke-width="10" stroke-linecap="round"/>`;
        });
        // A quadratic curve reaches only half the way to its control point, so the 84 here makes a
        // sag of 42 in the middle. The line comes before the cloths, which hide it where they hang
        // over it.
        return `<path d="M0 ${y}Q540 ${y + 84} 1080 ${y}" fill="none" stroke="#5a4a3c" stroke-width="5"/>${cloths}`;
      }),
    lorong:
      h.arcade(side, high, ['#f7ead2', '#d9bd8f'], ['#fff6df', '#e9cfa0', '#b08a5c']) + windowLight(side, high, 0.4),
  },
  square: {
    kucing:
      h.wall(side, side, ['#9fd0cc', '#6fb0ac'], 800, '#d0a070') +
      windowLight(side, side, 0.4) +
      h.plant(880, 860, 1.25, 'lidah') +
      `<ellipse cx="440" cy="900" rx="340" ry="74" fill="#d9566f"/><ellipse cx="440" cy="880" rx="320" ry="58" fill="#f27a92"/>` +
      h.cat(440, 890, 1.75, ['#8b93a3', '#5c6373'], '#fff'),
    ulangTahun:
      h.wall(side, side, ['#6c4a9a', '#c0648c']) +
      bokeh(side, 760, ['#ffd98a', '#ffb0c4', '#fff', '#9fd8ff'], 40, 46) +
      `<path d="M0 820H1080V1080H0Z" fill="#f4e6d4"/><path d="M0 820H1080V842H0Z" fill="#fff" opacity=".8"/>` +
      h.cake(540, 930, 1.35),
    batik:
      h.batik(side, side, ['#5a2d18', '#e9c88f', '#2e150b'], 216) +
      `<g transform="translate(610 600) rotate(28)">${soft('<path d="M-380 30H180" stroke="#140a05" stroke-width="44" stroke-linecap="round" opacity=".5"/>', 12)}<path d="M-400 0H90" stroke="#c98a4a" stroke-width="38" stroke-linecap="round"/><path d="M-400-9H80" stroke="#fff" stroke-width="7" opacity=".3" stroke-linecap="round"/><path d="M80-24H170Q226-20 226 16Q226 50 170 50H120Q80 46 80 10Z" fill="#c9743a"/><path d="M222 20Q276 20 282 62" fill="none" stroke="#e09a5c" stroke-width="12" stroke-linecap="round"/></g>` +
      windowLight(side, side, 0.3),
    koi:
      l.air(side, side, ['#1d5a62', '#0f3a44', '#0a2830']) +
      soft(
        many(
          7,
          n =>
            `<ellipse cx="${120 + n * 150}" cy="${(n * 331) % 1080}" rx="150" ry="40" fill="#5fb0ae" opacity=".22"/>`,
        ),
        16,
      ) +
      h.koi(360, 360, 1.35, 24) +
      h.koi(700, 620, 1.6, 200, '#ef8a2c') +
      h.koi(330, 820, 1.2, -40, '#2a2a30') +
      h.lilyPad(880, 240, 130, 40) +
      h.lilyPad(130, 600, 104, 200) +
      h.lilyPad(930, 930, 150, 120) +
      t.blossom(900, 260, 96, ['#ffe1ec', '#f78bb0']),
    layangan:
      l.air(side, side, ['#3f97dc', '#a5dbf5', '#eaf7f2']) +
      l.clouds(side, 120, 760, 9, '#fff', 12) +
      h.kite(680, 360, 1.35, 24, ['#ef4f4a', '#ffc93c']) +
      h.kite(260, 260, 0.6, -14, ['#7a5fd0', '#ff9ac0']) +
      h.kite(240, 690, 0.42, 10, ['#2f9e8f', '#fff']) +
      l.ridge(side, 930, 1080, ['#6db35c', '#3f8a48'], { seed: 4, steep: 0.4 }),
    bola:
      l.air(side, side, ['#ff9f6b', '#ffd59a', '#fff0cf']) +
      l.glow(760, 330, 60) +
      soft(town(side, 560, 190, '#b98a8f', '#ffe9b8'), 4) +
      l.ridge(side, 480, 620, ['#6d9a5c', '#4d7f48'], { seed: 3, steep: 0.5 }) +
      `<path d="M0 600H1080V1080H0Z" fill="#5fae54"/>${many(6, n => `<path d="M0 ${600 + n * n * 14}H1080V${600 + n * n * 14 + 8 + n * 9}H0Z" fill="#7cc468" opacity=".5"/>`)}<path d="M250 640V420H690V640" fill="none" stroke="#fff" stroke-width="13"/><g stroke="#fff" stroke-width="2" opacity=".6">${many(14, n => `<path d="M${262 + n * 32} 426V640"/>`)}${many(7, n => `<path d="M256 ${440 + n * 30}H684"/>`)}</g>` +
      cast(650, 1004, 150, 27, 0.5) +
      h.football(640, 860, 150) +
      l.grass(side, side, '#3f8a3c', 80, 6),
    jahit:
      h.wall(side, side, ['#f7e3d4', '#e9c2a8'], 840, '#a8703e') +
      windowLight(side, side, 0.4) +
      ['#d9566f', '#f2c14a', '#5cb0a4', '#6f7fd0', '#f4efe6']
        .map(
          (colour, n) =>
            `<rect x="${90 + n * 62}" y="${300 - (n % 2) * 20}" width="54" height="${360 + (n % 2) * 20}" rx="22" fill="${colour}"/><rect x="${96 + n * 62}" y="${300 - (n % 2) * 20}" width="12" height="${360 + (n % 2) * 20}" rx="6" fill="#fff" opacity=".3"/>`,
        )
        .join('') +
      `<rect x="60" y="650" width="380" height="22" rx="6" fill="#8a5f3a"/>` +
      h.machine(600, 900, 1.3) +
      `<path d="M300 836Q420 780 560 836T760 836L800 1000Q600 1040 260 990Z" fill="#f27a92"/><path d="M300 836Q420 780 560 836T760 836" stroke="#fff" stroke-width="6" fill="none" opacity=".6"/>`,
    roti:
      t.boards(side, side, ['#e9dcc6', '#cdb590']) +
      t.cloth(520, 540, 900, '#5f7f9a', 12) +
      h.bread(400, 340, 1.35, -18) +
      h.bread(690, 560, 1.35, -10) +
      h.bread(400, 770, 1.35, -22) +
      windowLight(side, side, 0.26),
  },
  wide: {
    kampung:
      l.air(side, low, ['#7cc3ec', '#dff2f5']) +
      l.clouds(side, 40, 170, 5, '#fff', 14) +
      l.ridge(side, 140, 300, ['#8fbf9a', '#5f9f74'], { seed: 6 }) +
      h.hillside(side, 280, 760, rainbow, 3),
    stasiun:
      l.air(side, low, ['#f7c48a', '#fbe6c4']) +
      l.glow(830, 210, 40) +
      l.ridge(side, 260, 420, ['#b59a8a', '#8f7f78'], { seed: 8 }) +
      `<path d="M0 470H1080V720H0Z" fill="#8a7a6c"/><path d="M120 720L500 470H560L470 720ZM590 720L610 470H670L900 720Z" fill="#4b423b" opacity=".7"/>` +
      h.train(400, 640, 1.05) +
      `<path d="M760 720L700 500H1080V720Z" fill="#d9cbb8"/><path d="M760 720L700 500H724L800 720Z" fill="#ffd34d"/><path d="M820 500V120M1010 500V90" stroke="#56483c" stroke-width="18"/><path d="M640 130L1080 40V110L640 170Z" fill="#a5462f"/><path d="M640 170L1080 110V124L640 182Z" fill="#000" opacity=".2"/>`,
    pasar:
      t.boards(side, low, ['#8a5f3c', '#6b4528']) +
      h.crate(40, 50, 300, 280, ['#ffb84a', '#e57a14'], 92, 2) +
      h.crate(390, 50, 300, 280, ['#ff7a5c', '#c92a1e'], 84, 3) +
      h.crate(740, 50, 300, 280, ['#b9e06a', '#5f9f2e'], 88, 4) +
      h.crate(40, 390, 300, 280, ['#a06ad0', '#5a2f86'], 78, 5) +
      h.crate(390, 390, 300, 280, ['#ffe27a', '#e0ae1e'], 94, 6) +
      h.crate(740, 390, 300, 280, ['#f0a07a', '#b55a34'], 86, 7) +
      windowLight(side, low, 0.2),
    warung:
      l.air(side, low, ['#f9d9a8', '#fdeed2']) +
      `<path d="M90 640V190H990V640Z" fill="#3f8f7f"/><path d="M90 190H990V214H90Z" fill="#000" opacity=".14"/>${many(12, n => `<path d="M${60 + n * 80} 250H${140 + n * 80}V330A40 40 0 0 1 ${60 + n * 80} 330Z" fill="${n % 2 ? '#fff' : '#e5632f'}"/>`)}<rect x="250" y="110" width="580" height="120" rx="20" fill="#7a3b1e"/><rect x="262" y="122" width="556" height="96" rx="14" fill="none" stroke="#ffd98a" stroke-width="5"/>${sign(540, 192, 'Warung Bu Siti', 60, '#ffe9c0')}<rect x="150" y="380" width="780" height="40" rx="8" fill="#c98f56"/><rect x="170" y="420" width="740" height="200" fill="#a86f3c"/>${many(7, n => `<path d="M${250 + n * 104} 420V620" stroke="#7f4f26" stroke-width="5"/>`)}` +
      many(
        6,
        n =>
          `<g transform="translate(${236 + n * 122} 380)"><path d="M-38 0V-64Q-38-80-24-80H24Q38-80 38-64V0Z" fill="${['#ffd98a', '#f7b0a0', '#c9e6a0'][n % 3]}"/><rect x="-38" y="-94" width="76" height="20" rx="6" fill="${['#e5484d', '#2f7f95', '#7a5fd0'][n % 3]}"/><path d="M-28-60V-12" stroke="#fff" stroke-width="8" opacity=".6" stroke-linecap="round"/></g>`,
      ) +
      `<path d="M0 640H1080V720H0Z" fill="#c9a47c"/>` +
      h.plant(70, 680, 0.9, 'bunga') +
      h.plant(1010, 680, 0.9, 'lidah', ['#5f9ea0', '#2f6568']) +
      windowLight(side, low, 0.24),
    kota:
      l.air(side, low, ['#10163c', '#3b2f66', '#a8566f']) +
      soft(town(side, 480, 330, '#2c2650', '#ffcf8a'), 3) +
      town(side, 560, 280, '#191634', '#ffd98a') +
      l.water(side, 560, low, ['#3a2f5c', '#0f1230'], 540, '#ffcf8a') +
      many(
        13,
        n =>
          `<circle cx="${40 + n * 84}" cy="558" r="7" fill="#fff1c0"/><circle cx="${40 + n * 84}" cy="558" r="24" fill="#ffd98a" opacity=".25"/>`,
      ),
    rel:
      l.air(side, low, ['#8fb6d6', '#f7dcb8']) +
      l.glow(540, 240, 40) +
      l.ridge(side, 200, 360, ['#8fa58f', '#6d8a74'], { seed: 13 }) +
      l.mist(side, 320, 40, '#fff3dc') +
      `<path d="M0 350H1080V720H0Z" fill="#7a9a56"/><path d="M500 350H580L980 720H100Z" fill="#a39888"/>${many(
        13,
        n => {
          const far = (n / 12) ** 2;
          const wide = 50 + far * 660;
          return `<rect x="${540 - wide / 2}" y="${356 + far * 350}" width="${wide}" height="${4 + far * 22}" fill="#5c4433"/>`;
        },
      )}<path d="M522 350L220 720H262L530 350ZM558 350L860 720H818L550 350Z" fill="#dfe4ea"/>` +
      l.grass(side, low, '#4f7a3a', 60, 11),
    skuter:
      h.wall(side, low, ['#f29a8a', '#dd6f6a'], 560, '#cfc0b0') +
      `<rect x="120" y="90" width="210" height="290" rx="105" fill="#fff" opacity=".9"/><rect x="142" y="112" width="166" height="268" rx="83" fill="#3d6f86"/><path d="M225 112V380M142 250H308" stroke="#fff" stroke-width="9"/>` +
      windowLight(side, low, 0.3) +
      h.plant(930, 610, 1.15, 'monstera', ['#f4efe6', '#cfc4b2']) +
      h.scooter(560, 640, 1.35),
  },
};
