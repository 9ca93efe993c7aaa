/*
 * Builds tabletop scenes as strings of SVG, grouped by picture format and keyed by dish. All of
 * them are put together once, when the module loads, by joining the pieces drawn by the table
 * module. The order of joining is the order of painting: a ground of boards, marble or cloth
 * first, then the things on it, and `windowLight` last, over everything. Things on the table are
 * placed in picture coordinates, while whatever is passed as the content of a plate or bowl counts
 * from the middle of that dish. The strings have no `svg` element around them, so the user of a
 * scene has to supply one of the matching size.
 */
import { windowLight } from './light.ts';
import * as t from './table.ts';

/**
 * The pairs are light tone first, dark tone second, as `boards` takes them apart. `as const` is
 * needed: without it the type would be `string[]`, which does not fit the two-item tuple `boards`
 * asks for. Pairs written directly in a call do without it, because the parameter gives them their
 * type. This pair is shared by nasiCampur, lemper, tumpeng and takjil, so a change recolours all
 * four.
 */
const oak = ['#c99a66', '#a87746'] as const;
/**
 * Shared by kopi, klepon, lapisLegit and sate. The dark tone does more than end the gradient on
 * even boards: `boards` also draws the grain with it and lays it as a thin veil over each board,
 * so changing it shifts the look of the whole table.
 */
const walnut = ['#7a4f33', '#573522'] as const;
/**
 * Shared by melati and nastar. The two tones lie close together, which keeps the grain faint,
 * since it is the dark tone drawn over the light one; moving them apart makes the lines stand out.
 */
const white = ['#ece7de', '#d8d1c4'] as const;

/**
 * Sets things evenly round a circle centred on (0, 0). The caller either adds the centre, as with
 * 540 + x, or passes the result as the content of a dish, where (0, 0) is already the middle. Note
 * the units: `from` is in radians, but `turn` is handed on in degrees. In tumpeng two rings of six
 * start at 0.2 and 0.72; the step is about 1.05 radians, so the second ring falls almost exactly
 * midway between the eggs of the first. A count of 0 gives an empty string.
 */
const ring = (count: number, radius: number, draw: (x: number, y: number, turn: number) => string, from = 0) =>
  Array.from({ length: count }, (_, n) => {
    // Dividing by `count` and not by `count - 1` leaves out the full turn, so the last item does
    // not land on the first. Four items stand at 0, 90, 180 and 270 degrees when `from` is 0. The
    // first is on the right, and they go round clockwise because y runs downwards.
    const angle = from + (n / count) * Math.PI * 2;
    // `turn` is the direction from the middle out to the item, in the degrees that the drawing
    // functions expect, so passing it on makes things point outwards. For the second of nine at
    // radius 250 the angle is 40 degrees, which gives x of about 191.5, y of about 160.7 and a
    // turn of 40. A callback may ignore it, as the one in klepon does, or add to it to set an
    // inner ring at a slant.
    return draw(Math.cos(angle) * radius, Math.sin(angle) * radius, (angle * 180) / Math.PI);
  }).join('');

/**
 * All pictures are 1080 wide; upright ones are 1350 high, square ones 1080 and wide ones 720.
 * These sizes reach only the grounds and `windowLight`. The things on the tables stand at fixed
 * numbers, so a new size does not move them and each scene would have to be laid out again. It
 * also changes the random patterns, as `boards` seeds from the width and `marble` from the height.
 * Like `ring` and the wood tones, this line must stay above `tables`, which reads it while the
 * module is loading.
 */
const [high, side, low] = [1350, 1080, 720];

/** Tables seen from above, by the shape of the picture. */
export const tables: Record<'upright' | 'square' | 'wide', Record<string, string>> = {
  upright: {
    kopi:
      t.boards(side, high, walnut) +
      t.openBook(420, 900, 880, -9) +
      t.cup(720, 400, 190) +
      t.leaf(140, 230, 420, 40) +
      t.leaf(60, 420, 320, 5, ['#7cc062', '#35803c']) +
      t.spoon(330, 470, 330, 62) +
      windowLight(side, high),
    soto:
      t.marble(side, high, '#e9eef0', '#aebac0') +
      t.cloth(820, 1080, 760, '#d0574b', 14) +
      t.soup(
        520,
        640,
        400,
        ['#f6c453', '#e09a22'],
        t.noodles(300) +
          t.egg(-130, -120, 190, 20) +
          t.egg(60, -190, 190, -14) +
          t.tomato(170, 20, 66) +
          t.tomato(120, 130, 58) +
          t.leaf(-150, 120, 170, 30) +
          t.leaf(-90, 170, 150, -20) +
          t.chili(-40, 40, 130, 24),
      ) +
      t.lime(900, 300, 92) +
      t.lime(965, 450, 76) +
      t.plate(170, 1160, 190, t.rice(0, 0, 112)) +
      t.spoon(930, 830, 460, 96) +
      windowLight(side, high, 0.18),
    nasiCampur:
      t.boards(side, high, oak) +
      t.leaf(540, 700, 1180, -32) +
      t.leaf(560, 720, 1120, 38, ['#6fbd57', '#2f7f3c']) +
      t.rice(540, 690, 200) +
      t.egg(330, 480, 200, 30) +
      t.skewer(800, 480, 430, -28) +
      t.skewer(820, 560, 430, -24) +
      t.cucumber(300, 760, 76) +
      t.cucumber(380, 850, 76) +
      t.tomato(690, 900, 84) +
      t.chili(560, 980, 190, 10) +
      t.chili(600, 1030, 170, -14, '#3f9a3a') +
      t.plate(880, 1190, 160, t.soup(0, 0, 104, ['#e2452c', '#9c1f14'], '', ['#f4efe6', '#cfc5b3'])) +
      windowLight(side, high, 0.2),
    resep:
      t.marble(side, high, '#f6efe6', '#d9c8b4') +
      t.openBook(480, 470, 820, 7) +
      t.soup(330, 1040, 250, ['#fffdf7', '#eee3cf'], '', ['#8fb5c4', '#4f7f95']) +
      [
        [760, 900, 20],
        [900, 980, -30],
        [780, 1060, 60],
      ]
        .map(([x = 0, y = 0, turn = 0]) => t.wholeEgg(x, y, 150, turn))
        .join('') +
      t.spoon(620, 1230, 470, -12, ['#d9a066', '#8a5a30']) +
      t.lime(940, 170, 84, ['#f2b632', '#fff3c2', '#ffdf7a']) +
      windowLight(side, high, 0.3),
    bunga:
      t.boards(side, high, ['#4b5a66', '#34404b']) +
      ring(9, 250, (x, y, turn) =>
        t.blossom(540 + x, 620 + y, 190, turn % 80 ? ['#ff9ab0', '#ffe0e6'] : ['#fff', '#ffe9b8'], turn),
      ) +
      ring(5, 110, (x, y, turn) => t.blossom(540 + x, 620 + y, 170, ['#fff', '#ffd9c2'], turn + 20)) +
      t.leaf(210, 330, 360, 210) +
      t.leaf(880, 350, 360, -30) +
      t.leaf(240, 960, 360, 140) +
      t.leaf(860, 950, 360, 40) +
      `<path d="M380 960Q540 1080 700 960L760 1230L600 1130L540 1250L480 1130L330 1230Z" fill="#f4e6d2"/><path d="M380 960Q540 1080 700 960L690 1000Q540 1110 390 1000Z" fill="#d9566f"/>` +
      windowLight(side, high, 0.2),
    melati:
      t.boards(side, high, white) +
      t.cup(560, 780, 215, ['#e8a13c', '#b56a17'], 40, false) +
      [
        [240, 330, 92],
        [410, 240, 74],
        [170, 520, 66],
        [880, 1150, 96],
        [760, 1230, 66],
        [950, 980, 58],
      ]
        .map(([x = 0, y = 0, radius = 0], n) => t.blossom(x, y, radius, ['#fff', '#f3ead2'], n * 31))
        .join('') +
      t.leaf(330, 430, 230, 64) +
      t.leaf(820, 1080, 230, 20) +
      t.nastar(850, 420, 62) +
      t.nastar(745, 340, 62, 30) +
      windowLight(side, high, 0.3),
  },
  square: {
    klepon:
      t.boards(side, side, walnut) +
      t.leaf(540, 540, 1160, -24) +
      ring(7, 240, (x, y) => t.klepon(540 + x, 540 + y, 104, x + 900)) +
      t.klepon(540, 540, 108, 5) +
      windowLight(side, side),
    lemper:
      t.boards(side, side, oak) +
      t.cloth(560, 560, 900, '#3f8f63', -8) +
      t.plate(
        540,
        540,
        430,
        [-190, -95, 0, 95, 190]
          .map((y, n) => t.lemper((n % 2) * 24 - 12, y, 440 - Math.abs(y) * 0.7, n % 2 ? 4 : -3))
          .join(''),
      ) +
      t.chili(860, 170, 150, 20, '#3f9a3a') +
      t.chili(900, 240, 140, 50, '#3f9a3a') +
      windowLight(side, side, 0.2),
    lapis:
      t.marble(side, side, '#fbf3ee', '#dfc9bd') +
      t.leaf(520, 560, 1120, 18) +
      t.lapis(350, 380, 330, ['#f2788c', '#fff3ee', '#7fbf6a'], -12) +
      t.lapis(720, 420, 330, ['#f2788c', '#fff3ee', '#7fbf6a'], 9) +
      t.lapis(420, 740, 330, ['#f2788c', '#fff3ee', '#7fbf6a'], 6) +
      t.lapis(790, 790, 330, ['#f2788c', '#fff3ee', '#7fbf6a'], -10) +
      windowLight(side, side, 0.26),
    nastar:
      t.boards(side, side, white) +
      t.plate(
        540,
        540,
        440,
        ring(12, 250, (x, y, turn) => t.nastar(x, y, 62, turn)) +
          ring(7, 128, (x, y, turn) => t.nastar(x, y, 62, turn + 20)) +
          t.nastar(0, 0, 64),
        ['#cfe5e1', '#8dbab2'],
      ) +
      t.blossom(130, 150, 90) +
      t.blossom(960, 930, 80, ['#fff', '#ffd7e0'], 30) +
      windowLight(side, side, 0.26),
    donat:
      t.marble(side, side, '#e9f2f6', '#b9ccd6') +
      [
        [280, 290, ['#f58bb0', '#e2608f'], 1],
        [790, 280, ['#7a4526', '#4f2a14'], 2],
        [290, 800, ['#fff6e0', '#f1ddb0'], 4],
        [800, 800, ['#86cbe0', '#4ba4c4'], 5],
      ]
        .map(([x, y, glaze, seed]) => t.donut(Number(x), Number(y), 225, glaze as string[], Number(seed)))
        .join('') +
      windowLight(side, side, 0.24),
    tumpeng:
      t.boards(side, side, oak) +
      t.plate(
        540,
        540,
        470,
        t.leaf(0, 0, 820, 20) +
          t.leaf(0, 0, 820, 80, ['#6fbd57', '#2f7f3c']) +
          t.leaf(0, 0, 820, 140) +
          t.rice(0, 0, 190, ['#ffe36b', '#e8ac1e']) +
          t.rice(0, 0, 92, ['#fff0a0', '#f5c63c'], 7) +
          t.blossom(0, 0, 56, ['#e5394d', '#ff8a7a']) +
          ring(6, 290, (x, y, turn) => t.egg(x, y, 130, turn), 0.2) +
          ring(6, 290, (x, y) => (x > 0 ? t.cucumber(x, y, 54) : t.tomato(x, y, 54)), 0.72),
      ) +
      windowLight(side, side, 0.2),
    esCampur:
      t.marble(side, side, '#e6f3f3', '#b0cdd0') +
      t.soup(
        540,
        540,
        400,
        ['#fff4f4', '#ffc4cf'],
        t.klepon(-130, -130, 74, 3, ['#9ccf5d', '#4d8a2c']) +
          t.klepon(100, -150, 70, 4, ['#f5a742', '#c9701c']) +
          t.klepon(170, 60, 74, 5, ['#a06ad0', '#5a2f86']) +
          t.klepon(-170, 90, 70, 6, ['#ff8a9c', '#d9425c']) +
          t.klepon(10, 170, 74, 7, ['#fff', '#e0d8cc']) +
          `<g fill="#fff" opacity=".75" stroke="#fff" stroke-width="3">${ring(7, 64, (x, y, turn) => `<rect x="${x - 44}" y="${y - 44}" width="88" height="88" rx="16" transform="rotate(${turn * 0.7} ${x} ${y})" fill-opacity=".55"/>`)}</g>`,
        ['#f2c14a', '#c98a1c'],
      ) +
      t.spoon(930, 900, 420, 130) +
      t.blossom(140, 930, 96, ['#fff', '#ffe9b8']) +
      windowLight(side, side, 0.26),
    lapisLegit:
      t.boards(side, side, walnut) +
      t.plate(
        540,
        560,
        440,
        t.lapis(-110, -90, 340, ['#8a5226', '#f2c97a'], -14) + t.lapis(90, 110, 340, ['#8a5226', '#f2c97a'], 8),
      ) +
      t.cup(870, 170, 128, ['#e8a13c', '#b56a17'], 20, false) +
      windowLight(side, side, 0.22),
    kurma:
      t.cloth(540, 540, 1500, '#b98a4a', 20) +
      t.plate(500, 560, 370, t.dates(0, 0, 205, 24), ['#2f6f74', '#174449']) +
      t.cup(880, 230, 120, ['#e8a13c', '#b56a17'], 20, false) +
      t.leaf(120, 140, 330, 50) +
      windowLight(side, side, 0.22),
  },
  wide: {
    sate:
      t.boards(side, low, walnut) +
      t.leaf(470, 370, 1000, -8) +
      [-150, -75, 0, 75, 150].map((y, n) => t.skewer(450 + (n % 2) * 26, 360 + y, 620, -8 + (n % 3))).join('') +
      t.plate(890, 200, 150, t.soup(0, 0, 104, ['#c98544', '#8a4e1c'], '', ['#f4efe6', '#cfc5b3'])) +
      t.lime(860, 500, 70) +
      t.lime(960, 560, 62) +
      windowLight(side, low),
    sarapan:
      t.boards(side, low, ['#dcc6a4', '#b99a70']) +
      t.plate(
        330,
        380,
        260,
        t.egg(-70, -50, 190, 20) + t.egg(70, 40, 190, -30) + t.tomato(90, -110, 50) + t.cucumber(-110, 110, 50),
        ['#f7b5a0', '#d9785c'],
      ) +
      t.cup(800, 270, 165) +
      t.lapis(760, 590, 210, ['#f2788c', '#fff3ee', '#7fbf6a'], -8) +
      t.lapis(985, 600, 210, ['#f2788c', '#fff3ee', '#7fbf6a'], 12) +
      windowLight(side, low, 0.3),
    toples:
      t.cloth(540, 360, 1500, '#d0574b', 45) +
      [
        [210, '#5f9ea0', '#2f6568'],
        [560, '#f2c14a', '#c98a1c'],
        [910, '#d9566f', '#9c2f48'],
      ]
        .map(([x, ...colours], n) =>
          t.plate(
            Number(x),
            360 + (n % 2) * 40 - 20,
            165,
            ring(7, 78, (left, top, turn) => t.nastar(left, top, 38, turn)) + t.nastar(0, 0, 38),
            colours.map(String),
          ),
        )
        .join('') +
      windowLight(side, low, 0.24),
    takjil:
      t.boards(side, low, oak) +
      t.soup(
        250,
        350,
        215,
        ['#fbf6ec', '#efe3cf'],
        t.klepon(-60, -40, 46, 3) +
          t.klepon(50, 20, 46, 4, ['#f59ab2', '#c9486f']) +
          t.klepon(-30, 80, 44, 6, ['#fff', '#e5ddd0']),
        ['#c9554a', '#8c2d25'],
      ) +
      t.plate(640, 230, 180, t.dates(0, 0, 96, 12)) +
      t.cup(890, 470, 130, ['#e86a3c', '#b53a1a'], 20, false) +
      t.lemper(590, 540, 300, -14) +
      t.lemper(640, 620, 300, -10) +
      windowLight(side, low),
  },
};
