/** Light and depth, which make flat shapes look like photographed things. */
import sharp from 'sharp';
import { svg } from '../kit.ts';
import { chance } from '../scenery.ts';

const idOf = (...words: (string | number)[]) => words.join('').replace(/[^\w]/g, '');

/** A shape, given as a tag without its end, with colours from top to bottom unless turned. */
export function shaded(shape: string, colours: readonly string[], turn = 90): string {
  const id = idOf('run', ...colours, turn);
  const stops = colours.map((colour, n) => `<stop offset="${n / (colours.length - 1)}" stop-color="${colour}"/>`);
  return `<linearGradient id="${id}" gradientTransform="rotate(${turn} .5 .5)">${stops.join('')}</linearGradient>${shape} fill="url(#${id})"/>`;
}

/** The same with colours from the middle outwards; the middle is up and to the left, where the light comes from. */
export function rounded(shape: string, colours: readonly string[], [x, y] = [0.36, 0.3]): string {
  const id = idOf('round', ...colours, x ?? 0, y ?? 0);
  const stops = colours.map((colour, n) => `<stop offset="${n / (colours.length - 1)}" stop-color="${colour}"/>`);
  return `<radialGradient id="${id}" cx="${x}" cy="${y}" r=".85">${stops.join('')}</radialGradient>${shape} fill="url(#${id})"/>`;
}

/** A blurred drawing. */
export const soft = (content: string, blur: number) =>
  `<filter id="soft${idOf(blur)}" x="-30%" y="-30%" width="160%" height="160%"><feGaussianBlur stdDeviation="${blur}"/></filter><g filter="url(#soft${idOf(blur)})">${content}</g>`;

/** A blurred background, drawn larger than the picture, since a blur fades at the edges. */
export const far = (content: string, blur: number) =>
  `<g transform="translate(-54 -54) scale(1.1)">${soft(content, blur)}</g>`;

export const cast = (x: number, y: number, wide: number, high = wide * 0.3, strength = 0.28) =>
  soft(`<ellipse cx="${x}" cy="${y}" rx="${wide}" ry="${high}" fill="#1a120c" opacity="${strength}"/>`, 12);

/** Lamps far behind the motif. */
export function bokeh(width: number, height: number, colours: readonly string[], count = 26, largest = 70): string {
  const next = chance(count + width + colours.join('').length);
  const spots = Array.from({ length: count }, () => {
    const [x, y, size] = [next() * width, next() * height, largest * (0.35 + next() * 0.65)];
    const colour = colours[Math.floor(next() * colours.length)];
    return `<circle cx="${x.toFixed(0)}" cy="${y.toFixed(0)}" r="${size.toFixed(0)}" fill="${colour}" opacity="${(0.16 + next() * 0.4).toFixed(2)}"/>`;
  });
  return soft(spots.join(''), 4);
}

/** Light from the upper left, and corners that fall off as in every lens. */
const lens = (width: number, height: number, warmth = '#fff1d6') =>
  `<radialGradient id="lit" cx=".22" cy=".1" r=".95"><stop stop-color="${warmth}" stop-opacity=".34"/><stop offset="1" stop-color="${warmth}" stop-opacity="0"/></radialGradient>
<radialGradient id="lens" cx=".5" cy=".48" r=".78"><stop offset=".62" stop-color="#0b0a14" stop-opacity="0"/><stop offset="1" stop-color="#0b0a14" stop-opacity=".36"/></radialGradient>
<path d="M0 0H${width}V${height}H0Z" fill="url(#lit)"/><path d="M0 0H${width}V${height}H0Z" fill="url(#lens)"/>`;

/**
 * The finished picture of a scene 1080 wide. It is drawn with a margin that is cut off afterwards, since blurred things
 * fade at the edge of a drawing.
 */
export function photograph(scene: string, [width, height]: readonly [width: number, height: number]) {
  const edge = 32;
  const scale = width / 1080;
  const [wide, high, margin] = [1080, height / scale, edge / scale];
  const picture = svg(
    { width: width + 2 * edge, height: height + 2 * edge },
    scene + lens(wide, high),
    `${-margin} ${-margin} ${wide + 2 * margin} ${high + 2 * margin}`,
  );
  return sharp(Buffer.from(picture)).extract({ left: edge, top: edge, width, height });
}

/** The shadow of a window's bars and of leaves in front of it, laid over a table or a wall. */
export const windowLight = (width: number, height: number, strength = 0.22) =>
  soft(
    `<g fill="#fff6dc" opacity="${strength}"><path d="M${width * 0.08} ${-20}L${width * 0.42} ${-20}L${width * 0.78} ${height + 20}L${width * 0.36} ${height + 20}Z"/><path d="M${width * 0.5} ${-20}L${width * 0.78} ${-20}L${width * 1.2} ${height + 20}L${width * 0.88} ${height + 20}Z"/></g>`,
    14,
  );
