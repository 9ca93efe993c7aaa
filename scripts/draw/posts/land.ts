/** Country and sea, from the distant mountains to things near the camera. */

import { chance } from '../scenery.ts';
import { cast, rounded, shaded, soft } from './light.ts';

/**
 * Draw runs in order from 0, so a random generator used inside it is read in that order too. The
 * strings are joined without a separator, and a count of 0 gives an empty string.
 */
const many = (count: number, draw: (n: number) => string) => Array.from({ length: count }, (_, n) => draw(n)).join('');
/**
 * Content is drawn around its own origin and scaled there before it moves, so x and y are not
 * scaled themselves. With scale 2 at (100, 200), a point at (10, -20) lands on (120, 160). Wide
 * stretches only sideways and follows scale when left out.
 */
const at = (x: number, y: number, content: string, scale = 1, wide = scale) =>
  `<g transform="translate(${x} ${y}) scale(${wide} ${scale})">${content}</g>`;

/**
 * The tag stays open because shaded adds the fill and the end. It needs two colours or more, since
 * the stops are spread by dividing by their count less one.
 */
export const air = (width: number, height: number, colours: readonly string[]) =>
  shaded(`<rect width="${width}" height="${height}"`, colours);

/**
 * The halo reaches five times the radius, so a radius of 70 lights 350 units around it. The id
 * comes from the colour without its first sign, so glows of one colour repeat the same definition
 * and can't disturb each other.
 */
export const glow = (x: number, y: number, radius: number, colour = '#fff2c9') =>
  `<radialGradient id="glow${colour.slice(1)}"><stop stop-color="${colour}"/><stop offset=".2" stop-color="${colour}" stop-opacity=".6"/><stop offset="1" stop-color="${colour}" stop-opacity="0"/></radialGradient><circle cx="${x}" cy="${y}" r="${radius * 5}" fill="url(#glow${colour.slice(1)})" opacity=".75"/><circle cx="${x}" cy="${y}" r="${radius}" fill="${colour}"/>`;

/** Clouds as a camera sees them: lit from above, without an outline. */
export function clouds(width: number, top: number, bottom: number, count: number, colour = '#fff', seed = 1): string {
  // One generator serves the whole group: a cloud takes three numbers, then four for each of its
  // six puffs. A call added in between would change everything drawn after it.
  const next = chance(seed * 41);
  const puffs = many(count, () => {
    const [x, y, long] = [next() * width, top + next() * (bottom - top), 90 + next() * 190];
    // The spread follows the cloud's length and is far wider than it is high. Taking next() as a
    // share from 0 to 1, a length of 200 puts the centres up to 160 sideways and 20 up or down.
    return many(
      6,
      () =>
        `<ellipse cx="${(x + (next() - 0.5) * long * 1.6).toFixed(0)}" cy="${(y + (next() - 0.5) * long * 0.2).toFixed(0)}" rx="${(long * (0.3 + next() * 0.4)).toFixed(0)}" ry="${(long * (0.08 + next() * 0.1)).toFixed(0)}"/>`,
    );
  });
  // The opacity belongs to the group, so overlapping puffs don't add up to brighter patches.
  return soft(`<g fill="${colour}" opacity=".62">${puffs}</g>`, 9);
}

/** A jagged range from edge to edge, hazier towards its foot. */
export function ridge(
  width: number,
  top: number,
  bottom: number,
  colours: readonly string[],
  { seed = 1, steep = 1, points = 26 } = {},
): string {
  const next = chance(seed * 97);
  // One corner more than there are steps, so that the last share is exactly 1 and the range meets
  // the right edge.
  const line = many(points + 1, n => {
    const share = n / points;
    const swell = Math.sin(share * 6.3 * steep + seed) * 0.5 + Math.sin(share * 15 + seed * 3) * 0.22;
    // Swell stays within 0.72 either way. For a top of 320 and a bottom of 500 the line runs
    // between about 335 and 411, before the random step of up to 17 times steep. That step doesn't
    // shrink with the span, so a low range looks rougher.
    return `L${(share * width).toFixed(0)} ${(top + (bottom - top) * 0.42 * (1 - swell) * 0.7 + (next() - 0.5) * 34 * steep).toFixed(0)}`;
  });
  // The land continues behind things in front of it.
  return shaded(`<path d="M0 ${bottom + 300}${line}L${width} ${bottom + 300}Z"`, colours);
}

/** One great mountain; its lit side looks to the left. */
export const peak = (
  x: number,
  base: number,
  wide: number,
  high: number,
  [lit = '', dark = '']: readonly string[],
  snow = false,
) =>
  at(
    x,
    base,
    `${shaded(`<path d="M${-wide} 0C${-wide * 0.5} ${-high * 0.16} ${-wide * 0.22} ${-high * 0.72} ${-wide * 0.07} ${-high}L${wide * 0.03} ${-high * 0.95}L${wide * 0.09} ${-high * 0.99}C${wide * 0.24} ${-high * 0.7} ${wide * 0.55} ${-high * 0.14} ${wide} 0Z"`, [lit, dark])}<path d="M${wide * 0.03} ${-high * 0.95}L${wide * 0.09} ${-high * 0.99}C${wide * 0.24} ${-high * 0.7} ${wide * 0.55} ${-high * 0.14} ${wide} 0H${wide * 0.18}C${wide * 0.06} ${-high * 0.3} ${wide * 0.1} ${-high * 0.6} ${wide * 0.03} ${-high * 0.95}Z" fill="${dark}" opacity=".5"/>${snow ? `<path d="M${-wide * 0.07} ${-high}L${wide * 0.03} ${-high * 0.95}L${wide * 0.09} ${-high * 0.99}L${wide * 0.17} ${-high * 0.8}L${wide * 0.1} ${-high * 0.84}L${wide * 0.05} ${-high * 0.74}L${-wide * 0.02} ${-high * 0.85}L${-wide * 0.08} ${-high * 0.76}L${-wide * 0.13} ${-high * 0.8}Z" fill="#fff" opacity=".9"/>` : ''}${many(7, n => `<path d="M${wide * (0.01 + n * 0.02)} ${-high * (0.86 - n * 0.05)}q${wide * (n - 3) * 0.05} ${high * 0.3} ${wide * (n - 3) * 0.17} ${high * 0.62}" fill="none" stroke="${dark}" stroke-width="${wide * 0.008}" opacity=".25"/>`)}`,
  );

/**
 * Plain arithmetic on n replaces a generator here, so the banks always lie the same. At 1080 wide
 * the centres are 180 apart with a radius of 205, which leaves no gap between neighbours.
 */
export const mist = (width: number, y: number, high: number, colour = '#fff', strength = 0.75) =>
  soft(
    `<g fill="${colour}" opacity="${strength}">${many(7, n => `<ellipse cx="${(n * width) / 6}" cy="${y + ((n * 37) % 5) * 9}" rx="${width * 0.19}" ry="${high * (0.5 + ((n * 53) % 7) / 12)}"/>`)}</g>`,
    24,
  );

/** Water with the light that dances below (x). */
export function water(
  width: number,
  top: number,
  height: number,
  colours: readonly string[],
  x = width / 2,
  spark = '#fff3cf',
): string {
  const next = chance(width + top);
  const glints = many(60, n => {
    const far = n / 60;
    // Height is the lower edge of the picture, not the depth of the water. The power packs the
    // glints near the horizon: with 560 and 720, glint 30 of 60 lies at 617, well above the
    // middle.
    const y = top + 8 + far ** 1.5 * (height - top - 20);
    const wide = (14 + far * 90) * (0.5 + next());
    // The scatter widens from 30 to over 190 units each way, so the path of light fans out towards
    // the viewer.
    const off = (next() - 0.5) * (60 + far * 330);
    return `<rect x="${(x + off - wide / 2).toFixed(0)}" y="${y.toFixed(0)}" width="${wide.toFixed(0)}" height="${(2 + far * 6).toFixed(1)}" rx="3" opacity="${(0.25 + next() * 0.6).toFixed(2)}"/>`;
  });
  // The waves read the same generator after the glints, so another number of glints would move the
  // waves as well, though they are painted underneath.
  const waves = many(34, n => {
    const far = n / 34;
    const y = top + 6 + far ** 1.5 * (height - top);
    return `<path d="M${(next() * width * 0.8).toFixed(0)} ${y.toFixed(0)}q${(30 + far * 70).toFixed(0)} ${(-3 - far * 7).toFixed(0)} ${(60 + far * 150).toFixed(0)} 0" stroke-width="${(1.5 + far * 3).toFixed(1)}"/>`;
  });
  return `${shaded(`<rect y="${top}" width="${width}" height="${height - top}"`, colours)}<g fill="none" stroke="#fff" opacity=".2" stroke-linecap="round">${waves}</g><g fill="${spark}">${glints}</g>`;
}

/** Fields in steps, each with its wet edge. */
export function terraces(
  width: number,
  top: number,
  bottom: number,
  greens: readonly string[],
  steps = 11,
  seed = 2,
): string {
  const next = chance(seed * 53);
  // Steps run from far to near and each fill reaches below the bottom, so every later step covers
  // the lower part of those before it.
  return many(steps, n => {
    const far = n / steps;
    const y = top + far ** 1.35 * (bottom - top);
    // The sign changes with each step, so neighbouring edges curve against each other, and nearer
    // ones curve more.
    const bend = (30 + far * 130) * (n % 2 ? 1 : -1) * (0.6 + next() * 0.7);
    const line = `M0 ${y.toFixed(0)}C${width * 0.3} ${(y - bend).toFixed(0)} ${width * 0.62} ${(y + bend).toFixed(0)} ${width} ${(y - bend * 0.3).toFixed(0)}`;
    // The dark colour of one step is the light colour of the next, which ties the steps together.
    // The list starts again when it runs out.
    const [light, dark] = [greens[n % greens.length], greens[(n + 1) % greens.length]];
    const blades = many(Math.round(30 - far * 8), m => {
      // Thirty blades at a 24th of the width pass the right edge, and the picture cuts off the
      // rest.
      const x = (m + next() * 0.8) * (width / 24);
      return `<path d="M${x.toFixed(0)} ${(y + 22 + far * 34 + Math.sin((x / width) * 6) * -bend * 0.3).toFixed(0)}v${(-6 - far * 16).toFixed(0)}"/>`;
    });
    return `${shaded(`<path d="${line}V${bottom + 60}H0Z"`, [light ?? '', dark ?? ''])}<path d="${line}" fill="none" stroke="#fdf6d0" stroke-width="${(3 + far * 5).toFixed(1)}" opacity=".5"/><g stroke="#2c5d20" stroke-width="${(1.5 + far * 3).toFixed(1)}" opacity=".3" stroke-linecap="round">${blades}</g>`;
  });
}

/**
 * The outer scale also stretches the distances: at scale 2 the second bird is 104 to the right, 40
 * up and drawn at 1.5.
 */
export const birds = (x: number, y: number, scale = 1, colour = '#2a2438') =>
  at(
    x,
    y,
    [
      [0, 0, 1],
      [52, -20, 0.75],
      [88, 12, 0.85],
      [-44, -26, 0.6],
      [128, -14, 0.55],
    ]
      .map(([left = 0, top = 0, size = 1]) =>
        at(left, top, `<path d="M-20-6Q-10-13 0 0Q10-13 20-6Q9-8 0 6Q-9-8-20-6Z" fill="${colour}"/>`, size),
      )
      .join(''),
    scale,
  );

/** Leaves from the picture's edge, close to the lens. */
export function fronds(x: number, y: number, scale: number, turn: number, colour = '#1d4a2b'): string {
  const leaves = many(13, n => {
    const along = n * 26;
    const long = 150 - n * 9;
    // Both leaves of a pair start on the stem and return to the same point, mirrored across it.
    return `<path d="M${along} 0q${long * 0.34} ${-long * 0.42} ${long * 0.3} ${-long}q${-long * 0.36} ${long * 0.34} ${-long * 0.3} ${long}ZM${along} 0q${long * 0.34} ${long * 0.42} ${long * 0.3} ${long}q${-long * 0.36} ${-long * 0.34} ${-long * 0.3} ${-long}Z"/>`;
  });
  // The stem starts at (x, y) and turns around that point, in degrees, since the turn comes before
  // the move.
  return `<g transform="translate(${x} ${y}) rotate(${turn}) scale(${scale})" fill="${colour}">${leaves}<path d="M0-4H350V4H0Z"/></g>`;
}

/** Grass along the lower edge. */
export function grass(width: number, height: number, colour: string, tall = 90, seed = 1): string {
  const next = chance(seed * 29);
  // One blade for every 9 units makes 120 at a width of 1080. The heights run from 0.4 to 1.2
  // times tall.
  return `<g fill="${colour}">${many(Math.round(width / 9), n => {
    const [x, high, lean] = [n * 9 + next() * 8, tall * (0.4 + next() * 0.8), (next() - 0.5) * 46];
    return `<path d="M${x.toFixed(0)} ${height}q${(lean * 0.2).toFixed(0)} ${(-high * 0.6).toFixed(0)} ${lean.toFixed(0)} ${(-high).toFixed(0)}q${(-lean * 0.1 + 5).toFixed(0)} ${(high * 0.5).toFixed(0)} 9 ${high.toFixed(0)}Z"/>`;
  })}</g>`;
}

export const tent = (x: number, base: number, scale: number, colour: readonly string[] = ['#ffb44a', '#e0641c']) =>
  at(
    x,
    base,
    `${cast(0, 4, 170, 20, 0.5)}${shaded('<path d="M-150 0L-18-150L24-150L150 0Z"', colour)}<path d="M-18-150L-66 0H44Z" fill="#fff2c8" opacity=".92"/><path d="M-18-150L-10 0H44Z" fill="#c2571a" opacity=".55"/><path d="M-18-150L-150 0M24-150L150 0" stroke="#5a2a10" stroke-width="3" opacity=".5"/>`,
    scale,
  );

/** A bell of stone from an old temple. */
export const stupa = (x: number, base: number, scale: number, stone: readonly string[] = ['#8d8378', '#4b443f']) =>
  at(
    x,
    base,
    `${shaded('<path d="M-96 0V-20H96V0ZM-84-20V-38H84V-20Z"', stone, 0)}${shaded('<path d="M-74-38C-76-110-48-150-22-158H22C48-150 76-110 74-38Z"', stone, 0)}<g fill="#2b2622" opacity=".65">${many(3, row => many(6 - row, n => `<path transform="translate(${(n - (5 - row) / 2) * 23} ${-58 - row * 30})" d="M0-11L8 0L0 11L-8 0Z"/>`))}</g>${shaded('<path d="M-22-158H22V-176H-22ZM-11-176H11L6-232H-6Z"', stone, 0)}`,
    scale,
  );

/**
 * Base is the foot of the pole. The tip is 236 above it and the rim 150, before scaling. Each of
 * the six panels begins where the last one ended, and two colours alternate.
 */
export const umbrella = (x: number, base: number, scale: number, colours: readonly string[]) =>
  at(
    x,
    base,
    `<path d="M-3-190H3V0H-3Z" fill="#f4ead8"/>${many(6, n => `<path d="M0-236L${-130 + n * 43.4}-150Q${-108 + n * 43.4}-166 ${-86.6 + n * 43.4}-150Z" fill="${colours[n % colours.length]}"/>`)}<path d="M0-236L-130-150Q-60-216 0-236Z" fill="#fff" opacity=".2"/>`,
    scale,
  );

/** A tall palm with coconuts, leaning into the picture. */
export function coconutPalm(
  x: number,
  base: number,
  scale: number,
  lean: number,
  colour = '#2c6b3c',
  trunk = '#6b4a33',
): string {
  const leaves = many(9, n => {
    // A leaf is drawn pointing right, and the nine turns run from -200 to 16 degrees, over the top
    // of the crown.
    const turn = -200 + n * 27;
    return `<g transform="rotate(${turn})"><path d="M0 0Q90-44 186 26Q100-8 0 12Z"/>${many(8, m => `<path d="M${24 + m * 19} ${-13 + Math.abs(m - 3) * 3}q-2 20-12 ${36 - m}q20-8 24-${28 - m}Z"/>`)}</g>`;
  });
  // Lean is how far the trunk's top moves sideways before scaling. The crown sits at the middle of
  // that top and is painted last to hide the join. The coconuts carry their own fill, which wins
  // over the group's colour.
  return at(
    x,
    base,
    `<path d="M-13 0Q${lean * 0.3}-220 ${lean}-430L${lean + 14}-428Q${lean * 0.3 + 26}-220 17 0Z" fill="${trunk}"/>${many(12, n => `<path d="M${lean * (n / 13) ** 1.8 - 10} ${-n * 34 - 18}q12 7 25 0" fill="none" stroke="#000" stroke-width="3" opacity=".22"/>`)}<g transform="translate(${lean + 7} -430)" fill="${colour}">${leaves}${rounded('<circle cx="-12" cy="16" r="15"', ['#a9793c', '#5d3d1c'])}${rounded('<circle cx="14" cy="20" r="15"', ['#a9793c', '#5d3d1c'])}</g>`,
    scale,
  );
}
