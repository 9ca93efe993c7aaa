/** Things in houses, gardens and streets. The middle of each one's lower edge is at (x, y). */

import { chance } from '../scenery.ts';
import { cast, rounded, shaded, soft } from './light.ts';

/**
 * Builds SVG markup as strings, where later markup covers earlier, so the order inside each
 * template is the order of depth. Standing things are drawn up from local y = 0 into negative y
 * and placed by at, while flat or hanging ones write their own group. Tags passed to shaded and
 * rounded are left open for those helpers to finish, whereas soft gets whole elements. Repeated
 * parts go through many, which counts from 0 and joins without a separator. hillside and crate
 * scatter their parts with numbers from chance, so the order of those calls shapes the picture.
 */
const many = (count: number, draw: (n: number) => string) => Array.from({ length: count }, (_, n) => draw(n)).join('');
/**
 * The move comes before the scale, so x and y stay in the caller's units whatever the scale.
 * Mirroring negates only the horizontal scale, which flips the content about its own x = 0 and
 * leaves it standing on y.
 */
const at = (x: number, y: number, content: string, scale = 1, mirrored = false) =>
  `<g transform="translate(${x} ${y}) scale(${mirrored ? -scale : scale} ${scale})">${content}</g>`;

/**
 * With floor left at its default, it equals height and the result is a bare wall. A smaller floor
 * lays boards from there down. The light stroke is centred on the edge, so with floor 600 it
 * covers 593 to 607, and the dark one below it covers 606 to 612.
 */
export const wall = (width: number, height: number, colours: readonly string[], floor = height, boards = '#b58a5c') =>
  shaded(`<rect width="${width}" height="${height}"`, colours) +
  (floor < height
    ? `${shaded(`<rect y="${floor}" width="${width}" height="${height - floor}"`, [boards, '#6f4a2c'])}<path d="M0 ${floor}H${width}" stroke="#fff" stroke-width="14" opacity=".75"/><path d="M0 ${floor + 9}H${width}" stroke="#000" stroke-width="6" opacity=".16"/>`
    : '');

/**
 * Built once when the module loads and reused by each plant. Leaves and stems grow up from (0, 0)
 * and fan out evenly about the vertical: lidah from -27 to 27 degrees, monstera from -80.5 to
 * 80.5, bunga from -55 to 55. The remainders vary the lengths without random numbers: bunga stems
 * start 120, 160, 200, 140, 180 long, and each flower head sits 6 past its stem's end.
 */
const pots: Record<string, string> = {
  lidah: many(
    7,
    n =>
      `<g transform="rotate(${(n - 3) * 9})">${shaded(`<path d="M-15 0Q-22 ${-100 - (n % 3) * 30} 0 ${-190 - ((n * 5) % 4) * 24}Q22 ${-100 - (n % 3) * 30} 15 0Z"`, ['#8fc46a', '#2e6e45'])}<path d="M0-6Q-6-90 0-170" stroke="#d9ecae" stroke-width="4" fill="none" opacity=".6"/></g>`,
  ),
  monstera: many(
    8,
    n =>
      `<g transform="rotate(${(n - 3.5) * 23})"><path d="M0 0Q${n % 2 ? 8 : -8}-80 0-130" stroke="#3f7f4a" stroke-width="6" fill="none"/><g transform="translate(0 ${-140 - (n % 3) * 18})">${shaded('<path d="M0 30C-62 16-62-50 0-80C62-50 62 16 0 30Z"', ['#6fbf6a', '#23693f'])}<path d="M0 26V-66M0 0L-40-18M0 0L40-18M0-24L-36-44M0-24L36-44" stroke="#cfe9b4" stroke-width="3" opacity=".55"/></g></g>`,
  ),
  bunga: many(
    11,
    n =>
      `<g transform="rotate(${(n - 5) * 11})"><path d="M0 0V${-120 - ((n * 7) % 5) * 20}" stroke="#3f8a4a" stroke-width="6"/><g transform="translate(0 ${-126 - ((n * 7) % 5) * 20})">${many(8, m => `<ellipse cy="-15" rx="8" ry="17" fill="${n % 3 ? '#ff6f91' : '#ffc2d4'}" transform="rotate(${m * 45})"/>`)}<circle r="8" fill="#ffd34d"/></g></g>`,
  ),
};

/**
 * The leaves start at y = -92 and are drawn before the pot, so the rim, from -112 to -86, hides
 * where they meet. The type of kind accepts any string, so the compiler does not catch a misspelt
 * one. pot needs two colours, the first of which also paints the rim.
 */
export const plant = (x: number, y: number, scale: number, kind: keyof typeof pots, pot = ['#d98a5c', '#a3522c']) =>
  at(
    x,
    y,
    `${cast(10, 0, 80, 14)}<g transform="translate(0 -92)">${pots[kind]}</g>${shaded('<path d="M-62-100H62L46 0H-46Z"', pot, 0)}<path d="M-70-112H70V-86H-70Z" fill="${pot[0]}"/><path d="M-70-92H70V-86H-70Z" fill="#000" opacity=".15"/>`,
    scale,
  );

/**
 * Tail and ears come before the body and head so that their roots are hidden, and the face goes on
 * last. The ears reach y = -330, so a scale of 0.5 gives a cat about 165 high. fur[1] also colours
 * the tail, ears and stripes, so it has to stand out from fur[0].
 */
export const cat = (x: number, y: number, scale: number, fur = ['#f2a65a', '#d97f33'], belly = '#fff3e2') =>
  at(
    x,
    y,
    `${cast(0, 2, 120, 18, 0.4)}<path d="M84-20Q190-20 176-110Q170-150 146-138Q158-60 80-56Z" fill="${fur[1]}"/>${rounded('<path d="M-92 0C-110-110-70-190 0-190S110-110 92 0Z"', fur)}<path d="M-46 0C-52-80-30-120 0-120S52-80 46 0Z" fill="${belly}"/><path d="M-70-330L-58-246L-4-270ZM70-330L58-246L4-270Z" fill="${fur[1]}"/><path d="M-60-306L-52-258L-22-272ZM60-306L52-258L22-272Z" fill="#f7b8a8"/>${rounded('<ellipse cy="-226" rx="88" ry="72"', fur)}<path d="M-22-296L-14-262M0-300V-262M22-296L14-262M-86-226L-58-220M86-226L58-220" stroke="${fur[1]}" stroke-width="9" stroke-linecap="round"/><ellipse cy="-200" rx="40" ry="28" fill="${belly}"/><circle cx="-34" cy="-234" r="14" fill="#33402a"/><circle cx="34" cy="-234" r="14" fill="#33402a"/><circle cx="-30" cy="-239" r="5" fill="#fff"/><circle cx="38" cy="-239" r="5" fill="#fff"/><path d="M-8-214H8L0-204Z" fill="#d9605c"/><path d="M0-204Q-4-190-18-194M0-204Q4-190 18-194" fill="none" stroke="#7a4a30" stroke-width="4" stroke-linecap="round"/><path d="M-40-200L-104-212M-40-192L-102-188M40-200L104-212M40-192L102-188" stroke="#fff" stroke-width="3" opacity=".85"/><ellipse cx="-30" cy="-6" rx="27" ry="16" fill="${belly}"/><ellipse cx="30" cy="-6" rx="27" ry="16" fill="${belly}"/>`,
    scale,
  );

/**
 * The hub lies one radius above the ground line, so the wheel's circle touches y = 0. Fourteen
 * steps of a seventh of pi make a full turn; with radius 92, spoke 0 ends at (92, 0) from the hub
 * and spoke 7 at (-92, 0).
 */
const spokes = (x: number, radius: number) =>
  `<circle cx="${x}" cy="${-radius}" r="${radius}" fill="none" stroke="#2a2f38" stroke-width="11"/><circle cx="${x}" cy="${-radius}" r="${radius - 9}" fill="none" stroke="#dfe4ea" stroke-width="3"/><g stroke="#aab2bd" stroke-width="1.6">${many(14, n => `<path d="M${x} ${-radius}l${(Math.cos((n * Math.PI) / 7) * radius).toFixed(0)} ${(Math.sin((n * Math.PI) / 7) * radius).toFixed(0)}"/>`)}</g><circle cx="${x}" cy="${-radius}" r="8" fill="#2a2f38"/>`;

/**
 * The frame path ends at (-165, -92) and (165, -92), which are the hubs made by the two spokes
 * calls, so wheel position, radius and frame must change together. In the basket n % 3 picks both
 * colour and height, so flowers of one colour sit level, at -14, -27 or -40.
 */
export const bicycle = (x: number, y: number, scale: number, colour = '#2f9e8f') =>
  at(
    x,
    y,
    `${cast(0, 4, 250, 14, 0.35)}${spokes(-165, 92)}${spokes(165, 92)}<g fill="none" stroke="${colour}" stroke-width="13" stroke-linecap="round" stroke-linejoin="round"><path d="M-165-92L-60-92L-96-226L100-236L-60-92M-96-226L-165-92M100-236L165-92"/></g><path d="M100-236L88-280L132-296" fill="none" stroke="#3b4450" stroke-width="10" stroke-linecap="round"/><path d="M-96-226L-104-256" stroke="#3b4450" stroke-width="10"/><path d="M-150-262Q-104-276-62-258Q-100-240-150-262Z" fill="#7a4a2c"/><circle cx="-60" cy="-92" r="24" fill="none" stroke="#3b4450" stroke-width="7"/><g transform="translate(150 -300)"><path d="M-48 0H64L50 76H-34Z" fill="#c99a5c"/><path d="M-44 18H60M-40 38H56M-37 58H53" stroke="#8a5f2e" stroke-width="5"/>${many(7, n => `<circle cx="${-36 + n * 15}" cy="${-14 - (n % 3) * 13}" r="16" fill="${['#ff8aa5', '#ffd34d', '#fff'][n % 3]}"/>`)}</g>`,
    scale,
  );

/**
 * The wheels have radius 48 and centres at y = -48, so they rest on the ground line, and the body
 * drawn after them covers their tops. The headlight is on the right, so the scooter faces right.
 */
export const scooter = (x: number, y: number, scale: number, colours = ['#5cc0b4', '#2a8378']) =>
  at(
    x,
    y,
    `${cast(0, 4, 230, 16, 0.4)}${[-140, 150].map(wheel => `<circle cx="${wheel}" cy="-48" r="48" fill="#23272f"/><circle cx="${wheel}" cy="-48" r="24" fill="#cfd6de"/><circle cx="${wheel}" cy="-48" r="9" fill="#5c6673"/>`).join('')}${shaded('<path d="M-214-72C-216-150-150-176-60-172L-20-92H70L112-250L142-244L168-110C190-108 206-90 206-64H118C110-90 60-60 40-60H-70C-84-112-196-120-200-66Z"', colours)}<path d="M-178-186C-150-206-60-206-40-178L-52-168H-170Z" fill="#6b3f28"/><path d="M112-250L98-292L60-300M98-292L134-304" fill="none" stroke="#30363f" stroke-width="11" stroke-linecap="round"/><circle cx="140" cy="-226" r="19" fill="#fff4c2" stroke="#d9dfe5" stroke-width="6"/><path d="M-206-120h26v22h-26z" fill="#e5484d"/><path d="M-150-150Q-100-160-72-150" stroke="#fff" stroke-width="6" fill="none" opacity=".5" stroke-linecap="round"/>`,
    scale,
  );

/** A train that comes towards the platform. */
export const train = (x: number, y: number, scale: number, stripe = '#e5632f') =>
  at(
    x,
    y,
    `${cast(0, 6, 240, 26, 0.5)}${shaded('<path d="M-200 0V-330Q-196-440 0-446Q196-440 200-330V0Z"', ['#fbfcfd', '#c3ccd6'])}<path d="M-160-300Q-156-394 0-398Q156-394 160-300V-210H-160Z" fill="#1f2c3d"/><path d="M-140-300Q-136-376-20-380L-90-214H-140Z" fill="#8fb6d6" opacity=".5"/><path d="M-200-170H200V-112H-200Z" fill="${stripe}"/><path d="M-200-112H200V-98H-200Z" fill="#2b4a86"/>${[-138, 138].map(lamp => `<circle cx="${lamp}" cy="-62" r="22" fill="#fff7d2"/><circle cx="${lamp}" cy="-62" r="58" fill="#fff3b8" opacity=".35"/>`).join('')}<path d="M-60-84H60V-24H-60Z" fill="#8e99a6"/><path d="M-200-14H200V12H-200Z" fill="#39424e"/><path d="M0-398V-210" stroke="#394a60" stroke-width="7"/>`,
    scale,
  );

/**
 * Candles are spaced 44 apart and centred: five stand at -88, -44, 0, 44 and 88, four at -66, -22,
 * 22 and 66. They end at y = -320, the middle of the top tier, whose half-width is 130, so six
 * still fit and a seventh would put the outer ones over the edge. The nine berries dip from -190
 * at the ends to -178 in the middle, to follow the rounded front.
 */
export const cake = (x: number, y: number, scale: number, cream = ['#ffe3ea', '#f5b3c4'], candles = 5) =>
  at(
    x,
    y,
    `${cast(0, 6, 260, 24, 0.4)}<ellipse rx="270" ry="34" fill="#f4efe8"/><ellipse cy="-8" rx="262" ry="30" fill="#fff"/>${shaded('<path d="M-200-14V-170H200V-14Q0 24-200-14Z"', cream, 0)}<path d="M-200-170Q-180-120-150-140T-96-134T-40-118T20-136T80-116T140-136T200-170V-196H-200Z" fill="#fffaf4"/><ellipse cy="-190" rx="200" ry="30" fill="#fffdf9"/>${shaded('<path d="M-130-196V-310H130V-196Q0-170-130-196Z"', cream, 0)}<path d="M-130-310Q-110-264-86-280T-36-266T20-280T76-264T130-310V-326H-130Z" fill="#fffaf4"/><ellipse cy="-320" rx="130" ry="22" fill="#fffdf9"/>${many(9, n => `<circle cx="${-176 + n * 44}" cy="${-178 + Math.abs(n - 4) * -3}" r="15" fill="#e5394d"/><circle cx="${-181 + n * 44}" cy="${-184 + Math.abs(n - 4) * -3}" r="4" fill="#fff" opacity=".8"/>`)}${many(
      candles,
      n => {
        const left = (n - (candles - 1) / 2) * 44;
        return `<rect x="${left - 6}" y="-400" width="12" height="80" rx="5" fill="${['#5cc0e8', '#ffc94a', '#8fd16a'][n % 3]}"/><circle cx="${left}" cy="-424" r="44" fill="#ffdf8a" opacity=".35"/><path d="M${left}-452Q${left + 16}-424 ${left}-404Q${left - 16}-424 ${left}-452Z" fill="#ffb02e"/><path d="M${left}-436Q${left + 7}-422 ${left}-408Q${left - 7}-422 ${left}-436Z" fill="#fff6cf"/>`;
      },
    )}`,
    scale,
  );

/**
 * Here (x, y) is the middle of the glowing body, not a lower edge: the cord rises to -400 and the
 * tassel hangs to 130, both times the scale. A pale tone is put ahead of the given colours, and
 * colours[0] also tints the halo.
 */
export const lantern = (x: number, y: number, scale: number, colours = ['#ff8a5c', '#d9342b']) =>
  at(
    x,
    y,
    `<circle r="150" fill="${colours[0]}" opacity=".2"/><path d="M0-400V-84" stroke="#3a2a20" stroke-width="4"/>${rounded('<ellipse rx="78" ry="66"', ['#ffe9a8', ...colours], [0.5, 0.5])}<g fill="none" stroke="#8a1f1a" stroke-width="3" opacity=".5"><ellipse rx="46" ry="66"/><ellipse rx="16" ry="66"/></g><path d="M-32-74H32V-58H-32ZM-32 58H32V74H-32Z" fill="#f2c14a"/><path d="M0 74V130M-10 74V118M10 74V118" stroke="#f2c14a" stroke-width="5" stroke-linecap="round"/>`,
    scale,
  );

/**
 * The point (x, y) lies inside the sail, and the tail turns and scales with it. The tail runs from
 * y = 120 to 520, with bows at 170, 232, 294, 356 and 418. At least two colours are needed, one
 * for each half; the bows cycle through the whole list.
 */
export const kite = (x: number, y: number, scale: number, turn: number, colours: readonly string[]) =>
  `<g transform="translate(${x} ${y}) rotate(${turn}) scale(${scale})"><path d="M0 120q40 60 0 130t20 140t-30 130" fill="none" stroke="#fff" stroke-width="4"/>${many(5, n => `<path transform="translate(${n % 2 ? 16 : -2} ${170 + n * 62}) rotate(${n * 24})" d="M0 0L-26-14V14ZM0 0L26-14V14Z" fill="${colours[n % colours.length]}"/>`)}<path d="M0-150L100-20L0 120Z" fill="${colours[1]}"/><path d="M0-150L-100-20L0 120Z" fill="${colours[0]}"/><path d="M0-150L-100-20H0Z" fill="#fff" opacity=".22"/><path d="M0-150V120M-100-20H100" stroke="#5a3a20" stroke-width="4"/></g>`;

/** Houses that climb a hill, each in its own colour. */
export function hillside(width: number, top: number, bottom: number, colours: readonly string[], seed = 1): string {
  // One generator serves all the rows, so adding, removing or moving a next() call changes the
  // values used by every house after it.
  const next = chance(seed * 61);
  // Rows are drawn from the top of the hill down, so each lower row overlaps the one above it.
  return many(9, row => {
    // Runs from 0 in the top row to 1 in the bottom row, so the larger value belongs to the
    // nearer, bigger houses.
    const far = row / 8;
    const base = top + far * (bottom - top);
    // House width grows from 62 in the top row to 146 in the bottom one.
    const side = 62 + far * 84;
    // Each house may slide left by up to half its width, so one more is drawn than the width
    // needs; otherwise the right edge could stay bare. For width 1000 the top row gets 17 + 1 = 18
    // houses.
    return many(Math.ceil(width / side) + 1, n => {
      const [x, high] = [n * side - next() * side * 0.5, side * (0.8 + next() * 0.5)];
      // The index stays in range only while next() returns less than 1 and colours is not empty.
      const colour = colours[Math.floor(next() * colours.length)];
      // Exactly one of the two windows is bright: the left one when this is true, the right one
      // when not.
      const lit = next() > 0.5;
      return `<g transform="translate(${x.toFixed(0)} ${base.toFixed(0)})"><path d="M0 0V${-high}H${side}V0Z" fill="${colour}"/><path d="M${side * 0.72} 0V${-high}H${side}V0Z" fill="#000" opacity=".14"/><path d="M${-side * 0.08} ${-high}L${side * 0.5} ${-high - side * 0.36}L${side * 1.08} ${-high}Z" fill="${n % 2 ? '#b5523a' : '#8f4534'}"/><path d="M${-side * 0.08} ${-high}L${side * 0.5} ${-high - side * 0.36}L${side * 0.5} ${-high}Z" fill="#fff" opacity=".14"/><rect x="${side * 0.16}" y="${-high * 0.72}" width="${side * 0.2}" height="${side * 0.26}" fill="${lit ? '#fff0b8' : '#3f5064'}"/><rect x="${side * 0.5}" y="${-high * 0.72}" width="${side * 0.2}" height="${side * 0.26}" fill="${lit ? '#3f5064' : '#fff0b8'}"/></g>`;
    });
  });
}

/** Rows of arches that lead into the light. */
export const arcade = (width: number, height: number, stone: readonly string[], deep: readonly string[]) => {
  // Goes from the outermost arch to the innermost, since each ring is painted over the opening of
  // the one before.
  const rings = many(6, n => {
    // Shrinks from 1 to 0.25 over the six rings.
    const share = 1 - n * 0.15;
    // wide is half the arch's width, measured from the centre line, while high is its full height.
    const [wide, high] = [width * 0.46 * share, height * 0.86 * share];
    // The foot of each ring rises as the ring shrinks, which gives the floor its depth: for height
    // 1000 it goes from 990 to 765.
    const base = height * (0.99 - n * 0.045);
    // Gives only path data, so one outline can serve the stone, the opening and their overlays.
    // The sides run straight up to 52% of h, then curve in to meet at the top.
    const arch = (w: number, h: number) =>
      `M${width / 2 - w} ${base}V${base - h * 0.52}C${width / 2 - w} ${base - h * 0.84} ${width / 2 - w * 0.34} ${base - h * 0.86} ${width / 2} ${base - h}C${width / 2 + w * 0.34} ${base - h * 0.86} ${width / 2 + w} ${base - h * 0.84} ${width / 2 + w} ${base - h * 0.52}V${base}Z`;
    const light = n / 5;
    // reverse() works in place, so the stone list is copied first to leave the caller's array
    // alone. Turning it on even rings sets neighbouring rings apart. For height 1000 the first
    // opening spans 216 to 990 and the next ring 214 to 945, so a strip of the deep colour stays
    // visible at its foot.
    return `${shaded(`<path d="${arch(wide, high)}"`, n % 2 ? stone : [...stone].reverse(), 0)}<path d="${arch(wide, high)}" fill="#fff3d6" opacity="${(light * 0.3).toFixed(2)}"/>${shaded(`<path d="${arch(wide * 0.84, high * 0.9)}"`, deep)}<path d="${arch(wide * 0.84, high * 0.9)}" fill="none" stroke="#fff" stroke-width="4" opacity=".45"/>`;
  });
  return `${shaded(`<rect width="${width}" height="${height}"`, [...stone].reverse())}${rings}`;
};

/** Wax-dyed cloth with rows of four petals. */
export const batik = (
  width: number,
  height: number,
  [ground = '', petal = '', line = '']: readonly string[],
  side = 120,
) =>
  `<pattern id="batik${ground.slice(1)}" width="${side}" height="${side}" patternUnits="userSpaceOnUse"><rect width="${side}" height="${side}" fill="${ground}"/>${many(4, n => `<g transform="translate(${side / 2} ${side / 2}) rotate(${n * 90 + 45})"><ellipse cy="${-side * 0.35}" rx="${side * 0.17}" ry="${side * 0.3}" fill="${petal}" stroke="${line}" stroke-width="4"/><circle cy="${-side * 0.3}" r="5" fill="${line}"/><circle cy="${-side * 0.42}" r="5" fill="${line}"/></g>`)}<circle cx="${side / 2}" cy="${side / 2}" r="7" fill="${line}"/><path d="M0 0l9 9M${side} 0l-9 9M0 ${side}l9-9M${side} ${side}l-9-9" stroke="${line}" stroke-width="5"/></pattern><rect width="${width}" height="${height}" fill="url(#batik${ground.slice(1)})"/>`;

/**
 * Seen from above, with (x, y) near the middle of the body; at turn 0 the head points left. The
 * shadow is inside the rotated group, so its offset turns with the fish.
 */
export const koi = (x: number, y: number, scale: number, turn: number, spots = '#f2642c') =>
  `<g transform="translate(${x} ${y}) rotate(${turn}) scale(${scale})">${soft('<ellipse cx="14" cy="30" rx="130" ry="34" fill="#06181c" opacity=".5"/>', 10)}<path d="M110 0Q170-50 206-40Q182 0 206 40Q170 50 110 0Z" fill="#fff" opacity=".82"/><path d="M-30-34Q-4-92 30-84Q14-52 24-30ZM-30 34Q-4 92 30 84Q14 52 24 30Z" fill="#fff" opacity=".75"/>${rounded('<path d="M-140 0C-120-46-30-56 40-34C90-20 120-8 130 0C120 8 90 20 40 34C-30 56-120 46-140 0Z"', ['#fff', '#e7e1da'])}<path d="M-118-16C-90-44-50-46-42-20C-36 6-80 20-104 10ZM0-36C40-44 66-20 50 2C30 20-14 12-12-12Z" fill="${spots}"/><circle cx="-112" cy="-17" r="5" fill="#1c1c1c"/><circle cx="-112" cy="17" r="5" fill="#1c1c1c"/></g>`;

/**
 * The outline leaves a notch of about 28 degrees, facing right at turn 0. Its two corners lie
 * almost exactly on the circle, as 0.97 and 0.24 squared add up to about 1, and the arc flags take
 * the long way round. The veins run from 0.5 to 5.78 radians, which keeps them out of the notch.
 */
export const lilyPad = (x: number, y: number, radius: number, turn = 0) =>
  `<g transform="translate(${x} ${y}) rotate(${turn})">${soft(`<circle cx="8" cy="16" r="${radius}" fill="#06181c" opacity=".45"/>`, 9)}${rounded(`<path d="M0 0L${radius * 0.97} ${-radius * 0.24}A${radius} ${radius} 0 1 0 ${radius * 0.97} ${radius * 0.24}Z"`, ['#8fd07a', '#3a8a50'])}<g stroke="#d3f0b8" stroke-width="2.5" opacity=".5">${many(9, n => `<path d="M0 0l${(Math.cos(0.5 + n * 0.66) * radius * 0.9).toFixed(0)} ${(Math.sin(0.5 + n * 0.66) * radius * 0.9).toFixed(0)}"/>`)}</g></g>`;

/** A crate full of something round. */
export const crate = (
  x: number,
  y: number,
  wide: number,
  high: number,
  fruit: readonly string[],
  size: number,
  seed = 1,
) => {
  // Each fruit takes two numbers, first for its left offset and then for its top.
  const next = chance(seed * 19);
  // Dividing by 0.84 while the fruit are set 0.86 of a size apart, plus one more column, carries
  // each row past the right side. For wide 400 and size 80 this gives 7 columns, the last starting
  // at 413.
  const columns = Math.ceil(wide / size / 0.84) + 1;
  // The draw count below adds one further row. For high 240 and size 80 this gives 4, and the
  // fifth row, centred near 256, fills the bottom that the fourth could leave open.
  const rows = Math.ceil(high / size / 0.8);
  // Ids are shared by the whole SVG document, so two crates in one picture need different
  // positions, or the clip reference could pick up the other crate's shape.
  const id = `crate${x}x${y}`;
  // Here (x, y) is the top left corner of the opening, and the frame extends 14 beyond it on each
  // side. The clip trims fruit that spill over the edges.
  return `<g transform="translate(${x} ${y})"><rect x="-14" y="-14" width="${wide + 28}" height="${high + 28}" rx="8" fill="#b98350"/><path d="M-14-14H${wide + 14}V-4H-14Z" fill="#fff" opacity=".25"/><rect width="${wide}" height="${high}" fill="#3a2413"/><clipPath id="${id}"><rect width="${wide}" height="${high}"/></clipPath><g clip-path="url(#${id})">${many(
    columns * rows + columns,
    n => {
      const left = (n % columns) * size * 0.86 + (Math.floor(n / columns) % 2) * size * 0.42 + next() * 8;
      const top = Math.floor(n / columns) * size * 0.8 + next() * 8;
      return `<g transform="translate(${left.toFixed(0)} ${top.toFixed(0)})">${rounded(`<circle r="${size / 2}"`, fruit)}<circle cx="${-size * 0.14}" cy="${-size * 0.18}" r="${size * 0.07}" fill="#fff" opacity=".65"/><circle cx="${size * 0.04}" cy="${size * 0.02}" r="${size * 0.05}" fill="#000" opacity=".35"/></g>`;
    },
  )}</g></g>`;
};

/**
 * The drawing is not symmetrical about x: the hand wheel reaches 382 to the right, while the table
 * ends at 320 on the left. The wheel's inner disc uses colours[1], so two colours are needed.
 */
export const machine = (x: number, y: number, scale: number, colours = ['#2f5f7a', '#173447']) =>
  at(
    x,
    y,
    `${cast(0, 6, 330, 22, 0.4)}<path d="M-320-52H330V0H-320Z" fill="#a8703e"/><path d="M-320-52H330V-40H-320Z" fill="#fff" opacity=".25"/>${shaded('<path d="M-300-52V-84H190V-230H-160Q-196-230-200-196L-206-150H-262L-268-256Q-268-340-190-340H230Q300-340 300-270V-52Z"', colours)}<path d="M-234-150V-84" stroke="#cfd6de" stroke-width="9"/><path d="M-234-110V-62" stroke="#e8edf2" stroke-width="4"/><circle cx="326" cy="-250" r="56" fill="#d9b45c"/><circle cx="326" cy="-250" r="36" fill="${colours[1]}"/><path d="M-120-312H180" stroke="#e8c56c" stroke-width="7" stroke-linecap="round"/><path d="M-60-288q40 26 80 0t80 0" stroke="#e8c56c" stroke-width="5" fill="none"/><path d="M40-340V-390" stroke="#cfd6de" stroke-width="6"/>${shaded('<path d="M18-400H62V-346H18Z"', ['#f27a9a', '#c9446a'], 0)}`,
    scale,
  );

/**
 * Here (x, y) is the middle of the loaf, and the shadow turns with it. The four cuts start 66
 * apart, at -110, -44, 22 and 88.
 */
export const bread = (x: number, y: number, scale: number, turn = 0) =>
  `<g transform="translate(${x} ${y}) rotate(${turn}) scale(${scale})">${soft('<ellipse cx="8" cy="18" rx="170" ry="70" fill="#20140a" opacity=".35"/>', 11)}${rounded('<path d="M-170 0C-170-84-90-88 0-88S170-84 170 0S90 84 0 84S-170 84-170 0Z"', ['#f2bb6c', '#c47a2e', '#8a4a18'])}${many(4, n => `<path d="M${-110 + n * 66}-54q26 50 10 104" fill="none" stroke="#ffe6b8" stroke-width="17" stroke-linecap="round"/>`)}</g>`;

/**
 * Drawn with a radius of 100 about its centre and then scaled, so line widths shrink too: at
 * radius 40 a seam of 5 becomes 2. Five patches 72 degrees apart complete the turn.
 */
export const football = (x: number, y: number, radius: number) =>
  `<g transform="translate(${x} ${y}) scale(${radius / 100})">${rounded('<circle r="100"', ['#fff', '#c9ced6'])}<path d="M0-34L33-10L20 28H-20L-33-10Z" fill="#23272f"/>${many(5, n => `<g transform="rotate(${n * 72})"><path d="M0-34V-62" stroke="#23272f" stroke-width="5"/><path d="M-24-80L0-62L24-80Q14-98 0-100Q-14-98-24-80Z" fill="#23272f"/></g>`)}</g>`;
