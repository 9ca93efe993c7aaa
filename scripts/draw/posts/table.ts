/** Food and things on a table, seen from above. The middle of each is at (x, y). */

import { chance } from '../scenery.ts';
import { rounded, shaded, soft } from './light.ts';

/**
 * Wraps content drawn around (0, 0) and puts that origin at (x, y). SVG applies the list from the
 * right: scale, then rotate, then move, so an item turns about its own origin. With at(100, 50, c,
 * 90, 2) the point (10, 0) becomes (20, 0), then (0, 20), and lands on (100, 70). A positive turn
 * is clockwise, as y runs downwards.
 */
const at = (x: number, y: number, content: string, turn = 0, scale = 1) =>
  `<g transform="translate(${x} ${y}) rotate(${turn}) scale(${scale})">${content}</g>`;

/**
 * Shadow for round things, pushed right by 0.1 and down by 0.16 of the radius: at radius 100 its
 * centre is (10, 16). It has to come first in an item's string, since later SVG elements paint
 * over earlier ones. The push is in the item's own axes, so a turn given to `at` swings it round
 * as well.
 */
const drop = (radius: number, strength = 0.34) =>
  soft(`<circle cx="${radius * 0.1}" cy="${radius * 0.16}" r="${radius}" fill="#20140a" opacity="${strength}"/>`, 11);

/**
 * Calls `draw` with 0 to count - 1, in that order, and joins the pieces with nothing between them;
 * a count of 0 gives an empty string. The order matters to callers whose `draw` takes numbers from
 * a shared `next`.
 */
const many = (count: number, draw: (n: number) => string) => Array.from({ length: count }, (_, n) => draw(n)).join('');

/** Boards from edge to edge, with their grain. */
export function boards(width: number, height: number, [light, dark]: readonly [string, string], wide = 190): string {
  // One `next` serves all the boards, so adding, removing or moving a call shifts the numbers for
  // everything drawn after it. The seed leaves out height and colours: a width of 1080 with boards
  // of 190 gives 1270 for any height.
  const next = chance(width + wide);
  // Rounding up keeps the bottom edge covered. A height of 1350 with boards of 190 gives 7.1, so 8
  // boards reaching down to 1520; the surplus is not cut off here.
  return many(Math.ceil(height / wide), n => {
    const y = n * wide;
    const grain = many(9, () => {
      // Array items are evaluated left to right, so the three draws are taken as start, height and
      // length. The 12 units kept free at both sides hold the start of a grain line off the
      // joints: on the first board of 190 it lies between 12 and 178. This needs `wide` to be
      // above 24.
      const [x, line, long] = [next() * width, y + 12 + next() * (wide - 24), 160 + next() * 420];
      // A relative curve that ends at the height it started from, with its control point halfway
      // along and at most 7 units above or below, so the line sags only slightly.
      return `<path d="M${x.toFixed(0)} ${line.toFixed(0)}q${(long / 2).toFixed(0)} ${(next() * 14 - 7).toFixed(0)} ${long.toFixed(0)} 0" stroke="${dark}" stroke-width="${(1.5 + next() * 3).toFixed(1)}" opacity="${(0.16 + next() * 0.24).toFixed(2)}" fill="none" stroke-linecap="round"/>`;
    });
    // Even boards run from light to dark and odd ones are plain light, then a veil of the dark
    // tone at up to 0.28 sets each board apart. The dark line with a pale one 4 units below reads
    // as a joint. The veil's draw comes after the nine grain lines have taken theirs, because
    // `grain` is already built.
    return `${shaded(`<rect y="${y}" width="${width}" height="${wide}"`, n % 2 ? [light, light] : [light, dark], 0)}<rect y="${y}" width="${width}" height="${wide}" fill="${dark}" opacity="${(next() * 0.28).toFixed(2)}"/>${grain}<path d="M0 ${y}H${width}" stroke="#000" stroke-width="5" opacity=".28"/><path d="M0 ${y + 4}H${width}" stroke="#fff" stroke-width="2" opacity=".18"/>`;
  });
}

export function marble(width: number, height: number, ground = '#f3f1ee', vein = '#b9b6b5'): string {
  // Seeded from the height alone, so a height of 1350 gives 1355 whatever the width or colours.
  const next = chance(height + 5);
  const veins = many(9, () => {
    const x = next() * width;
    // A function and not a value, because each call must take a fresh sideways shift between -130
    // and 130; one vein uses four of them.
    const bend = () => (next() * 260 - 130).toFixed(0);
    // Each `t` mirrors the control point before it, so the three stretches of a vein join without
    // a corner.
    return `<path d="M${x.toFixed(0)} -20q${bend()} 200 ${bend()} 420t${bend()} 420t${bend()} 520" fill="none" stroke="${vein}" stroke-width="${(2 + next() * 7).toFixed(1)}" opacity="${(0.15 + next() * 0.3).toFixed(2)}"/>`;
  });
  // The ground is opaque and must come before the veins. They go through `soft` together, as one
  // string, not one at a time.
  return `<path d="M0 0H${width}V${height}H0Z" fill="${ground}"/>${soft(veins, 3)}`;
}

/** A checked cloth, laid at an angle. */
export const cloth = (x: number, y: number, side: number, colour: string, turn = 0) => {
  // Nine bands each way, each half as wide as the spacing, so colour and gap are equal. A side of
  // 900 gives bands of 50 at every 100, the first at -450 and the last ending at 400. Where two
  // bands cross, 0.55 over 0.55 covers about 0.8, which makes the darker squares of the check.
  const stripes = many(
    9,
    n =>
      `<rect x="${-side / 2 + (n * side) / 9}" y="${-side / 2}" width="${side / 18}" height="${side}" fill="${colour}" opacity=".55"/><rect y="${-side / 2 + (n * side) / 9}" x="${-side / 2}" height="${side / 18}" width="${side}" fill="${colour}" opacity=".55"/>`,
  );
  // Shadow, then opaque cloth, then stripes. All three are centred on (0, 0) and share one group,
  // so the turn keeps them together.
  return at(
    x,
    y,
    `${soft(`<rect x="${-side / 2 + 8}" y="${-side / 2 + 14}" width="${side}" height="${side}" fill="#20140a" opacity=".3"/>`, 11)}<rect x="${-side / 2}" y="${-side / 2}" width="${side}" height="${side}" rx="6" fill="#fbf8f2"/>${stripes}`,
    turn,
  );
};

/**
 * The rim takes the colours as given and the well, at 0.72 of the radius, takes them reversed, so
 * that it looks sunken. The array is copied first because `reverse` works in place and would flip
 * the caller's own. `content` is painted last, with (0, 0) at the middle of the plate, and is not
 * clipped: on a radius of 430 the well ends near 310 and anything longer lies over the rim.
 */
export const plate = (x: number, y: number, radius: number, content = '', colours = ['#ffffff', '#e4dfd6']) =>
  at(
    x,
    y,
    `${drop(radius)}${rounded(`<circle r="${radius}"`, colours)}<circle r="${radius * 0.95}" fill="none" stroke="#fff" stroke-width="3" opacity=".7"/>${rounded(`<circle r="${radius * 0.72}"`, [...colours].reverse(), [0.4, 0.34])}${content}`,
  );

/**
 * Lies along the x axis with its tips at -half and half, before the turn.
 */
export const leaf = (x: number, y: number, long: number, turn = 0, colours = ['#5fae4f', '#2f7a3a']) => {
  const half = long / 2;
  // Half the breadth, not the whole: the leaf is about 0.4 of its length across.
  const wide = long * 0.2;
  // Two curves from tip to tip and back. The control points stand at about 1.3 times `wide`
  // because a cubic reaches only three quarters of their height: for a length of 400, controls at
  // 108 and 104 give a peak of about 79.5, close to the `wide` of 80 used for shadow and veins.
  const outline = `M${-half} 0C${-half * 0.5} ${-wide * 1.35} ${half * 0.5} ${-wide * 1.3} ${half} 0C${half * 0.5} ${wide * 1.3} ${-half * 0.5} ${wide * 1.35} ${-half} 0Z`;
  const veins = many(12, n => {
    // Starts run from -0.45 to about 0.34 of the length. A vein goes 0.12 further forward, so the
    // last one ends near 0.46, short of the tip at 0.5.
    const from = -half * 0.9 + (n * long * 0.86) / 12;
    // Two mirrored strokes from one point on the midrib. They go out to the full `wide`, past the
    // outline near the tips, which is why the group holding them is clipped.
    return `<path d="M${from} 0q${long * 0.06} ${-wide * 0.7} ${long * 0.12} ${-wide}M${from} 0q${long * 0.06} ${wide * 0.7} ${long * 0.12} ${wide}"/>`;
  });
  // The clip id holds only the length, so leaves of equal length repeat it. That works because the
  // outline depends on nothing but the length, and a clip path follows the axes of the element
  // using it. If the outline comes to depend on another argument, that argument has to go into the
  // id too.
  return at(
    x,
    y,
    `${soft(`<ellipse cx="6" cy="12" rx="${half}" ry="${wide}" fill="#20140a" opacity=".3"/>`, 9)}${shaded(`<path d="${outline}"`, colours)}<clipPath id="leaf${long}"><path d="${outline}"/></clipPath><g clip-path="url(#leaf${long})" fill="none" stroke="#1c5a2a" stroke-width="${long * 0.006}" opacity=".35">${veins}</g><path d="M${-half} 0H${half}" stroke="#bfe3a0" stroke-width="${long * 0.012}" opacity=".8"/>`,
    turn,
  );
};

/** A cup on its saucer; `cream` is drawn on the drink. */
export const cup = (x: number, y: number, radius: number, drink = ['#b5793f', '#5b3116'], turn = -35, cream = true) =>
  plate(
    x,
    y,
    radius * 1.5,
    `<g transform="rotate(${turn})"><rect x="${radius * 0.8}" y="${-radius * 0.16}" width="${radius * 0.72}" height="${radius * 0.32}" rx="${radius * 0.15}" fill="#f6f2ea" stroke="#d5cdbf" stroke-width="3"/></g>${drop(radius, 0.26)}${rounded(`<circle r="${radius}"`, ['#fff', '#ddd5c8'])}${rounded(`<circle r="${radius * 0.84}"`, drink, [0.5, 0.45])}${
      cream
        ? `<g transform="rotate(${turn + 40}) scale(${radius / 100})" fill="#f7e7cd"><path d="M0 62C-66 18-52-42-20-38C-6-36 0-26 0-18C0-26 6-36 20-38C52-42 66 18 0 62Z"/><path d="M0 44C-38 12-30-20-14-18C-4-17 0-8 0-2C0-8 4-17 14-18C30-20 38 12 0 44Z" fill="${drink[0]}" opacity=".55"/><path d="M0 28C-18 8-12-6-5-5C-1-4 0 0 0 4C0 0 1-4 5-5C12-6 18 8 0 28Z"/></g>`
        : ''
    }<path d="M${-radius * 0.6} ${-radius * 0.38}A${radius * 0.72} ${radius * 0.72} 0 0 1 ${-radius * 0.1} ${-radius * 0.7}" fill="none" stroke="#fff" stroke-width="${radius * 0.05}" stroke-linecap="round" opacity=".5"/>`,
  );

/**
 * `seed` decides the topping as well as the random numbers: a multiple of 3 gets seven curved
 * lines of icing, any other seed gets sprinkles. `glaze[0]` also colours the stroke round the
 * glaze.
 */
export const donut = (x: number, y: number, radius: number, glaze: readonly string[], seed = 1) => {
  const next = chance(seed);
  const edge = many(24, n => {
    // Points stand 15 degrees apart with a wobble of 0.84 to 0.92 of the radius. The stroke adds
    // 0.06 outside that, so the glaze stays within 0.98 and leaves a rim of dough: at radius 225
    // it reaches at most 220.5 or so.
    const [angle, far] = [(n / 24) * Math.PI * 2, radius * (0.84 + next() * 0.08)];
    // The first point has to be a move and the rest lines; the closing `Z` is added where the path
    // is used.
    return `${n ? 'L' : 'M'}${(Math.cos(angle) * far).toFixed(1)} ${(Math.sin(angle) * far).toFixed(1)}`;
  });
  const sprinkles = many(26, () => {
    // The band from 0.46 to 0.76 leaves room for half a sprinkle, about 0.07 of the radius, so
    // none touches the hole at 0.31 or passes the glaze at 0.84.
    const [angle, far] = [next() * Math.PI * 2, radius * (0.46 + next() * 0.3)];
    // The index needs `next()` to stay below 1; a full 1 would give 5, past the end of the list.
    const colour = ['#fff', '#ffd34d', '#5cc8e8', '#ff7aa8', '#8fd16a'][Math.floor(next() * 5)];
    return `<rect x="-9" y="-3" width="18" height="6" rx="3" fill="${colour}" transform="translate(${(Math.cos(angle) * far).toFixed(1)} ${(Math.sin(angle) * far).toFixed(1)}) rotate(${(next() * 180).toFixed(0)}) scale(${radius / 130})"/>`;
  });
  // The hole is not cut out but painted: a disc of 0.31 of the radius laid over glaze and topping,
  // so it must come after both. The ground below never shows through it.
  return at(
    x,
    y,
    `${drop(radius)}${rounded(`<circle r="${radius}"`, ['#f0b76c', '#b87432'])}<g stroke-linejoin="round" stroke-width="${radius * 0.12}" stroke="${glaze[0]}">${shaded(`<path d="${edge}Z"`, glaze)}</g>${seed % 3 ? sprinkles : many(7, n => `<path d="M${-radius * 0.8} ${-radius * 0.62 + n * radius * 0.21}q${radius * 0.8} ${radius * 0.16} ${radius * 1.6} 0" fill="none" stroke="#fff" stroke-width="${radius * 0.05}" opacity=".8"/>`)}${rounded(`<circle r="${radius * 0.31}"`, ['#7a4a20', '#c98b4a'], [0.6, 0.65])}<path d="M${-radius * 0.62} ${-radius * 0.3}A${radius * 0.7} ${radius * 0.7} 0 0 1 ${-radius * 0.2} ${-radius * 0.66}" fill="none" stroke="#fff" stroke-width="${radius * 0.07}" stroke-linecap="round" opacity=".5"/>`,
  );
};

/** Balls of rice flour in grated coconut. */
export const klepon = (x: number, y: number, radius: number, seed = 1, colours = ['#9ccf5d', '#4d8a2c']) => {
  const next = chance(seed * 13);
  const flakes = many(34, () => {
    // The square root spreads flakes evenly over the disc. Without it half of them would fall
    // inside half the radius, which is only a quarter of the area; with it a draw of 0.25 lands at
    // half way. The factor 1.05 lets some stick out past the edge of the ball.
    const [angle, far] = [next() * Math.PI * 2, radius * 1.05 * Math.sqrt(next())];
    // Flakes are drawn for a radius of 62 and scaled from there: at 104 the 16 units become about
    // 27.
    return `<rect x="-8" y="-2.5" width="16" height="5" rx="2.5" transform="translate(${(Math.cos(angle) * far).toFixed(1)} ${(Math.sin(angle) * far).toFixed(1)}) rotate(${(next() * 180).toFixed(0)}) scale(${radius / 62})"/>`;
  });
  return at(x, y, `${drop(radius, 0.3)}${rounded(`<circle r="${radius}"`, colours)}<g fill="#fffdf6">${flakes}</g>`);
};

/** A biscuit with a clove on top. */
export const nastar = (x: number, y: number, radius: number, turn = 0) =>
  at(
    x,
    y,
    `${drop(radius, 0.3)}${rounded(`<circle r="${radius}"`, ['#ffd678', '#e59a2c', '#b56a17'])}<path d="M${-radius * 0.5} ${-radius * 0.42}A${radius * 0.68} ${radius * 0.68} 0 0 1 ${radius * 0.05} ${-radius * 0.68}" fill="none" stroke="#fff3cf" stroke-width="${radius * 0.12}" stroke-linecap="round" opacity=".75"/><path d="M0 ${-radius * 0.16}V${radius * 0.2}M${-radius * 0.12} ${-radius * 0.08}L${radius * 0.12} ${-radius * 0.02}M${radius * 0.12} ${-radius * 0.1}L${-radius * 0.12} ${radius * 0.02}" stroke="#4a2410" stroke-width="${radius * 0.09}" stroke-linecap="round"/>`,
    turn,
  );

/** Filled rice in a banana leaf. */
export const lemper = (x: number, y: number, long: number, turn = 0) =>
  at(
    x,
    y,
    `${soft(`<rect x="${-long / 2 + 6}" y="${-long * 0.15 + 12}" width="${long}" height="${long * 0.32}" rx="${long * 0.08}" fill="#20140a" opacity=".32"/>`, 8)}${shaded(`<rect x="${-long / 2}" y="${-long * 0.16}" width="${long}" height="${long * 0.32}" rx="${long * 0.07}"`, ['#7cc062', '#4d9443', '#2c6a33'])}${many(9, n => `<path d="M${-long * 0.46 + n * long * 0.115} ${-long * 0.15}v${long * 0.3}" stroke="#245a2b" stroke-width="2.5" opacity=".35"/>`)}<path d="M${-long * 0.44} ${-long * 0.09}H${long * 0.44}" stroke="#d7f0b4" stroke-width="${long * 0.02}" opacity=".55" stroke-linecap="round"/><path d="M${-long * 0.5} 0l${long * 0.1} ${-long * 0.12}v${long * 0.24}ZM${long * 0.5} 0l${-long * 0.1} ${-long * 0.12}v${long * 0.24}Z" fill="#1f5128" opacity=".4"/><path d="M${long * 0.3} ${-long * 0.2}L${long * 0.4} ${long * 0.2}" stroke="#e8cf9c" stroke-width="${long * 0.018}" stroke-linecap="round"/>`,
    turn,
  );

/** A slice of steamed cake, layer upon layer. */
export const lapis = (x: number, y: number, side: number, layers: readonly string[], turn = 0) =>
  at(
    x,
    y,
    `${soft(`<rect x="${-side / 2 + 8}" y="${-side * 0.32 + 14}" width="${side}" height="${side * 0.66}" rx="8" fill="#20140a" opacity=".32"/>`, 9)}<clipPath id="slice${Math.round(side)}"><rect x="${-side / 2}" y="${-side * 0.34}" width="${side}" height="${side * 0.68}" rx="${side * 0.05}"/></clipPath><g clip-path="url(#slice${Math.round(side)})">${many(9, n => `<rect x="${-side / 2}" y="${-side * 0.34 + (n * side * 0.68) / 9}" width="${side}" height="${(side * 0.68) / 9 + 1}" fill="${layers[n % layers.length]}"/>`)}<rect x="${-side / 2}" y="${-side * 0.34}" width="${side * 0.2}" height="${side}" fill="#fff" opacity=".16"/><rect x="${-side / 2}" y="${-side * 0.34}" width="${side}" height="${side * 0.05}" fill="#fff" opacity=".35"/></g>`,
    turn,
  );

/**
 * Five pieces, 0.125 of the length wide and 0.132 apart, so a sliver of stick shows between them.
 * They cover -0.34 to about 0.31 and leave more bare stick at the right. Odd pieces sit 3 units
 * higher, whatever the length. The stick is painted before the meat so that the pieces hide it.
 */
export const skewer = (x: number, y: number, long: number, turn = 0) =>
  at(
    x,
    y,
    `${soft(`<rect x="${-long * 0.34}" y="4" width="${long * 0.7}" height="${long * 0.12}" rx="14" fill="#20140a" opacity=".35"/>`, 7)}<path d="M${-long / 2} 0H${long / 2}" stroke="#e3c58c" stroke-width="${long * 0.022}" stroke-linecap="round"/>${many(5, n => `${rounded(`<rect x="${-long * 0.34 + n * long * 0.132}" y="${-long * 0.06 - (n % 2) * 3}" width="${long * 0.125}" height="${long * 0.12}" rx="${long * 0.035}"`, ['#d98b3d', '#8a4316', '#562509'])}<path d="M${-long * 0.32 + n * long * 0.132} ${-long * 0.03}h${long * 0.06}" stroke="#ffd9a0" stroke-width="4" stroke-linecap="round" opacity=".65"/>`)}`,
    turn,
  );

export const rice = (x: number, y: number, radius: number, colours = ['#ffffff', '#eee9de'], seed = 3) => {
  const next = chance(seed * 31);
  const grains = many(70, () => {
    // Spread evenly by the square root, as on `klepon`, but held to 0.92 of the radius. A grain
    // reaches 7 units from its centre, so it stays on the mound from a radius of about 88 upwards:
    // at 92 the furthest tip is at 91.6.
    const [angle, far] = [next() * Math.PI * 2, radius * 0.92 * Math.sqrt(next())];
    // Grains keep one size and number for any radius, so a larger mound looks more sparsely
    // marked.
    return `<ellipse rx="7" ry="2.6" transform="translate(${(Math.cos(angle) * far).toFixed(1)} ${(Math.sin(angle) * far).toFixed(1)}) rotate(${(next() * 180).toFixed(0)})"/>`;
  });
  return at(
    x,
    y,
    `${drop(radius, 0.22)}${rounded(`<circle r="${radius}"`, colours)}<g fill="#fff" stroke="#c9c1ae" stroke-width=".8" opacity=".85">${grains}</g>`,
  );
};

/**
 * An egg cut in half: the white is 0.78 as high as it is long, and the yolk sits 0.05 of the
 * length off centre. At 190 that is a yolk of radius 41.8, moved by 9.5.
 */
export const egg = (x: number, y: number, long: number, turn = 0) =>
  at(
    x,
    y,
    `${drop(long * 0.42, 0.24)}${rounded(`<ellipse rx="${long / 2}" ry="${long * 0.39}"`, ['#fff', '#ece5d8'])}${rounded(`<circle cx="${long * 0.05}" r="${long * 0.22}"`, ['#ffc94a', '#ef8f1c'])}`,
    turn,
  );

/**
 * The control points stand straight above and below both ends, which rounds the ends instead of
 * pointing them. Those on the left are further out, 0.5 against 0.42, so that end is the blunter
 * one.
 */
export const wholeEgg = (x: number, y: number, long: number, turn = 0) =>
  at(
    x,
    y,
    `${drop(long * 0.42, 0.3)}${rounded(`<path d="M${-long / 2} 0C${-long / 2} ${-long * 0.5} ${long * 0.5} ${-long * 0.42} ${long / 2} 0C${long * 0.5} ${long * 0.42} ${-long / 2} ${long * 0.5} ${-long / 2} 0Z"`, ['#ffe9d2', '#e3ac80', '#b97a4e'])}`,
    turn,
  );

/**
 * Skin shows as the ring left outside the flesh at 0.88. The seeds are one ellipse on the x axis,
 * repeated at every 45 degrees.
 */
export const cucumber = (x: number, y: number, radius: number) =>
  at(
    x,
    y,
    `${drop(radius, 0.2)}<circle r="${radius}" fill="#3f8f3f"/>${rounded(`<circle r="${radius * 0.88}"`, ['#e9f6c6', '#c3e08e'])}${many(8, n => `<ellipse cx="${radius * 0.42}" rx="${radius * 0.13}" ry="${radius * 0.06}" fill="#f8fbe4" transform="rotate(${n * 45})"/>`)}`,
  );

/**
 * Five chambers at every 72 degrees. Each spans about 40, and the flesh left between them forms
 * the walls.
 */
export const tomato = (x: number, y: number, radius: number) =>
  at(
    x,
    y,
    `${drop(radius, 0.22)}<circle r="${radius}" fill="#c92f22"/><circle r="${radius * 0.9}" fill="#ee5a41"/>${many(5, n => `<path d="M0 0L${radius * 0.72} ${-radius * 0.26}A${radius * 0.76} ${radius * 0.76} 0 0 1 ${radius * 0.72} ${radius * 0.26}Z" fill="#ff9a74" opacity=".85" transform="rotate(${n * 72})"/>`)}`,
  );

/**
 * `colours` needs three entries in this order: peel, pith, segments. Another set makes another
 * citrus fruit. Each of the eight segments spans about 40 of its 45 degrees, so pith shows between
 * them.
 */
export const lime = (x: number, y: number, radius: number, colours = ['#5da832', '#e6f3b0', '#b7d95d']) =>
  at(
    x,
    y,
    `${drop(radius, 0.24)}<circle r="${radius}" fill="${colours[0]}"/><circle r="${radius * 0.89}" fill="${colours[1]}"/>${many(8, n => `<path d="M0 ${-radius * 0.06}L${radius * 0.28} ${-radius * 0.76}Q0 ${-radius * 0.88} ${-radius * 0.28} ${-radius * 0.76}Z" fill="${colours[2]}" transform="rotate(${n * 45})"/>`)}`,
  );

/**
 * Unlike the others, (x, y) is the stalk end and not the middle: the pod runs from 0 to `long`,
 * and a turn swings it about the stalk. The stroke in the pod's own colour rounds its tip. The
 * shadow is the same curve moved 8 units down.
 */
export const chili = (x: number, y: number, long: number, turn = 0, colour = '#d92b1f') =>
  at(
    x,
    y,
    `<path d="M0 8q${long * 0.5} ${-long * 0.3} ${long} ${long * 0.06}" fill="none" stroke="#20140a" stroke-width="${long * 0.1}" stroke-linecap="round" opacity=".2"/><path d="M0 0q${long * 0.5} ${-long * 0.3} ${long} ${long * 0.06}q${-long * 0.5} ${-long * 0.14} ${-long} ${long * 0.06}Z" fill="${colour}" stroke="${colour}" stroke-width="${long * 0.05}" stroke-linejoin="round"/><path d="M${long * 0.15} ${-long * 0.05}q${long * 0.3} ${-long * 0.12} ${long * 0.55} ${-long * 0.03}" fill="none" stroke="#fff" stroke-width="${long * 0.02}" opacity=".6" stroke-linecap="round"/><path d="M0 ${long * 0.03}l${-long * 0.14} ${long * 0.05}" stroke="#4c8a35" stroke-width="${long * 0.05}" stroke-linecap="round"/>`,
    turn,
  );

/** Broth in a bowl, with its ingredients. */
export const soup = (
  x: number,
  y: number,
  radius: number,
  broth: readonly string[],
  content: string,
  bowl = ['#3f6f96', '#1f4362'],
) =>
  at(
    x,
    y,
    `${drop(radius)}${rounded(`<circle r="${radius}"`, bowl)}<circle r="${radius * 0.94}" fill="none" stroke="#fff" stroke-width="4" opacity=".35"/>${rounded(`<circle r="${radius * 0.84}"`, broth, [0.45, 0.4])}${content}`,
  );

/**
 * Returns bare strands around (0, 0) without placing them, so it is meant to be passed as the
 * content of a bowl. The radius is that of the bundle and should be smaller than the broth.
 */
export function noodles(radius: number, colour = '#f2d68a', seed = 2): string {
  const next = chance(seed * 17);
  return many(16, () => {
    // The angle is in degrees here, as it goes straight into `rotate` and not through `Math.cos`.
    const [angle, far] = [next() * 360, next() * radius * 0.5];
    // The `t` mirrors the first bend, giving an S-shaped strand. `colour` reaches only the strands
    // whose draw is above 0.5; the others keep a fixed tone.
    return `<path d="M${-radius * 0.5} ${far.toFixed(0)}q${radius * 0.25} ${(-radius * 0.3 * next()).toFixed(0)} ${radius * 0.5} 0t${radius * 0.5} 0" transform="rotate(${angle.toFixed(0)})" fill="none" stroke="${next() > 0.5 ? colour : '#e3bd62'}" stroke-width="${radius * 0.045}" stroke-linecap="round"/>`;
  });
}

/**
 * Places and sizes follow from the arguments; the seed affects only how each date is turned.
 */
export const dates = (x: number, y: number, radius: number, count = 22, seed = 4) => {
  const next = chance(seed * 7);
  return many(count, n => {
    // Steps of 2.4 radians, about 137.5 degrees, keep neighbours from lining up in spokes, and the
    // square root spaces them evenly. With radius 205 and count 24 the first lies about 30 from
    // the middle and the last about 203.
    const [angle, far] = [n * 2.4, radius * Math.sqrt((n + 0.5) / count)];
    // Dates grow with the radius and not with the count, so a higher count packs them closer: at
    // radius 205 one is about 115 long.
    return at(
      x + Math.cos(angle) * far,
      y + Math.sin(angle) * far,
      `${soft('<ellipse cx="4" cy="10" rx="42" ry="22" fill="#20140a" opacity=".3"/>', 7)}${rounded('<ellipse rx="42" ry="22"', ['#a05a2c', '#5a2a12', '#33140a'])}<path d="M-24-8q20-9 42-2" fill="none" stroke="#ffd9b0" stroke-width="4" opacity=".5" stroke-linecap="round"/>`,
      next() * 180,
      radius / 150,
    );
  });
};

/**
 * The bowl of the spoon is at the right end, from 0.22 of the length on, and the handle points
 * left. A turn of 90 therefore puts the bowl at the bottom.
 */
export const spoon = (x: number, y: number, long: number, turn = 0, colours = ['#f4f4f4', '#aeb4ba']) =>
  at(
    x,
    y,
    `${soft(`<path d="M${-long / 2} 12H${long * 0.2}" stroke="#20140a" stroke-width="${long * 0.06}" stroke-linecap="round" opacity=".3"/>`, 6)}${shaded(`<path d="M${-long / 2} ${-long * 0.018}L${long * 0.22} ${-long * 0.022}C${long * 0.28} ${-long * 0.1} ${long * 0.5} ${-long * 0.1} ${long * 0.5} 0C${long * 0.5} ${long * 0.1} ${long * 0.28} ${long * 0.1} ${long * 0.22} ${long * 0.022}L${-long / 2} ${long * 0.018}Z"`, colours)}`,
    turn,
  );

/**
 * One lopsided petal pointing up, repeated at every 72 degrees; each lies partly over the one
 * before. The radius is the length of a petal. It has no shadow of its own.
 */
export const blossom = (x: number, y: number, radius: number, petals = ['#fff', '#ffe9b8'], turn = 0) =>
  at(
    x,
    y,
    `${many(5, n => `<g transform="rotate(${n * 72})">${shaded(`<path d="M0 0C${-radius * 0.52} ${-radius * 0.4} ${-radius * 0.3} ${-radius} ${radius * 0.08} ${-radius}C${radius * 0.46} ${-radius * 0.9} ${radius * 0.36} ${-radius * 0.3} 0 0Z"`, petals)}</g>`)}<circle r="${radius * 0.12}" fill="#f2b632"/>`,
    turn,
  );

/** An open book with lines of writing. */
export const openBook = (x: number, y: number, wide: number, turn = 0, paper = '#fffaf0') =>
  at(
    x,
    y,
    `${soft(`<rect x="${-wide / 2 + 8}" y="${-wide * 0.33 + 16}" width="${wide}" height="${wide * 0.68}" fill="#20140a" opacity=".34"/>`, 12)}<rect x="${-wide * 0.515}" y="${-wide * 0.345}" width="${wide * 1.03}" height="${wide * 0.69}" rx="8" fill="#26566b"/>${shaded(`<path d="M0 ${-wide * 0.32}Q${-wide * 0.25} ${-wide * 0.36} ${-wide / 2} ${-wide * 0.33}V${wide * 0.33}Q${-wide * 0.25} ${wide * 0.3} 0 ${wide * 0.33}Z"`, [paper, '#e6dcc6'], 0)}${shaded(`<path d="M0 ${-wide * 0.32}Q${wide * 0.25} ${-wide * 0.36} ${wide / 2} ${-wide * 0.33}V${wide * 0.33}Q${wide * 0.25} ${wide * 0.3} 0 ${wide * 0.33}Z"`, ['#e0d5bd', paper, paper], 0)}${many(10, n => `<path d="M${-wide * 0.44} ${-wide * 0.25 + n * wide * 0.054}h${wide * (n % 4 === 3 ? 0.2 : 0.37)}M${wide * 0.07} ${-wide * 0.25 + n * wide * 0.054}h${wide * (n % 5 === 4 ? 0.24 : 0.37)}" stroke="#8d8371" stroke-width="${wide * 0.008}" opacity=".6"/>`)}`,
    turn,
  );
