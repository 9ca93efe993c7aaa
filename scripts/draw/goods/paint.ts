/** Colours, light and lettering for things in a square of 200 that stand on its lower edge at 176. */
import { rounded, shaded } from '../posts/light.ts';

export type Look = {
  /** The colour of the thing itself, and of its details, as "#rrggbb". */
  main: string;
  accent: string;
  /** The word on its label. */
  word: string;
};
export type Thing = (look: Look) => string;

const channels = (colour: string) => [1, 3, 5].map(place => Number.parseInt(colour.slice(place, place + 2), 16));

export function mixed(colour: string, other: string, share: number): string {
  const [from, to] = [channels(colour), channels(other)];
  const part = (n: number) => Math.round((from[n] ?? 0) * (1 - share) + (to[n] ?? 0) * share);
  return `#${[0, 1, 2].map(n => part(n).toString(16).padStart(2, '0')).join('')}`;
}
export const light = (colour: string, share = 0.35) => mixed(colour, '#ffffff', share);
export const dark = (colour: string, share = 0.3) => mixed(colour, '#1d1420', share);

/** Whether white can be read on it. */
const isDark = (colour: string) => {
  const [red = 0, green = 0, blue = 0] = channels(colour);
  return red * 0.3 + green * 0.59 + blue * 0.11 < 150;
};
export const inkOn = (colour: string) => (isDark(colour) ? '#ffffff' : '#2e2a33');

/** A round thing, upright or, turned by 90, lying. The light comes from the left or from above. */
export const solid = (path: string, colour: string, turn = 0) =>
  shaded(`<path d="${path}"`, [light(colour, 0.24), colour, dark(colour, 0.26)], turn);

export const disc = (x: number, y: number, wide: number, high: number, colour: string, turn = 0) =>
  rounded(`<ellipse cx="${x}" cy="${y}" rx="${wide}" ry="${high}" transform="rotate(${turn} ${x} ${y})"`, [
    light(colour, 0.4),
    colour,
    dark(colour, 0.36),
  ]);

export const flat = (path: string, colour: string, opacity = 1) =>
  `<path d="${path}" fill="${colour}"${opacity < 1 ? ` opacity="${opacity}"` : ''}/>`;

export const line = (path: string, colour: string, width: number, opacity = 1) =>
  `<path d="${path}" fill="none" stroke="${colour}" stroke-width="${width}" stroke-linecap="round" stroke-linejoin="round"${opacity < 1 ? ` opacity="${opacity}"` : ''}/>`;

export const gloss = (path: string, opacity = 0.35) => flat(path, '#fff', opacity);

export const many = (count: number, draw: (n: number) => string) =>
  Array.from({ length: count }, (_, n) => draw(n)).join('');

export const turned = (content: string, turn: number, x = 100, y = 100) =>
  `<g transform="rotate(${turn} ${x} ${y})">${content}</g>`;

export const moved = (content: string, x: number, y: number, scale = 1) =>
  `<g transform="translate(${x} ${y}) scale(${scale})">${content}</g>`;

/** Letters as single lines, four wide and six high, so that no machine needs a font for them. */
const letters: Record<string, string> = {
  a: 'M0 6L2 0 4 6M.8 4H3.2',
  b: 'M0 0V6H2.4Q4 6 4 4.4T2.4 3H0M0 0H2.2Q3.6 0 3.6 1.5T2.2 3',
  c: 'M4 1.2Q3.4 0 2 0Q0 0 0 3T2 6Q3.4 6 4 4.8',
  d: 'M0 0V6H1.6Q4 6 4 3T1.6 0Z',
  e: 'M3.6 0H0V6H3.6M0 3H3',
  f: 'M3.6 0H0V6M0 3H3',
  g: 'M4 1.2Q3.4 0 2 0Q0 0 0 3T2 6Q4 6 4 3.4H2.4',
  h: 'M0 0V6M4 0V6M0 3H4',
  i: 'M.5 0V6',
  j: 'M3 0V4.2Q3 6 1.5 6Q.2 6 0 4.8',
  k: 'M0 0V6M3.8 0L0 3.6M1.4 2.4L4 6',
  l: 'M0 0V6H3.6',
  m: 'M0 6V0L2 3.6 4 0V6',
  n: 'M0 6V0L4 6V0',
  o: 'M2 0Q4 0 4 3T2 6Q0 6 0 3T2 0Z',
  p: 'M0 6V0H2.2Q4 0 4 1.7T2.2 3.4H0',
  q: 'M2 0Q4 0 4 3T2 6Q0 6 0 3T2 0ZM2.6 4.4L4 6.2',
  r: 'M0 6V0H2.2Q4 0 4 1.7T2.2 3.4H0M2 3.4L4 6',
  s: 'M3.8 1Q3.2 0 2 0Q.2 0 .2 1.5T2 3Q4 3.1 4 4.5T2 6Q.5 6 0 4.9',
  t: 'M0 0H4M2 0V6',
  u: 'M0 0V4Q0 6 2 6T4 4V0',
  v: 'M0 0L2 6 4 0',
  w: 'M0 0L1 6 2 2 3 6 4 0',
  x: 'M0 0L4 6M4 0L0 6',
  y: 'M0 0L2 3 4 0M2 3V6',
  z: 'M0 0H4L0 6H4',
};

const widthOf = (sign: string) => (sign === 'i' ? 1 : 4) + 1.6;

/** Words around the middle at (x, y), as high as they may be in this width. */
export function lettering(said: string, x: number, y: number, width: number, height: number, colour: string): string {
  const signs = [...said.toLowerCase()].filter(sign => sign === ' ' || letters[sign]);
  const long = signs.reduce((sum, sign) => sum + widthOf(sign), -1.6);
  const scale = Math.min(height / 6, width / long);
  let from = -long / 2;
  const lines = signs.map(sign => {
    const drawn = `<path d="${letters[sign] ?? ''}" transform="translate(${from.toFixed(1)} -3)"/>`;
    from += widthOf(sign);
    return drawn;
  });
  return `<g transform="translate(${x} ${y}) scale(${scale.toFixed(3)})" fill="none" stroke="${colour}" stroke-width="1.25" stroke-linecap="round" stroke-linejoin="round">${lines.join('')}</g>`;
}

/** A long name goes on two lines. */
export function label(said: string, x: number, y: number, width: number, height: number, colour: string): string {
  const words = said.split(' ');
  if (words.length < 2 || said.length < 8) return lettering(said, x, y, width, height, colour);
  const half = Math.ceil(words.length / 2);
  const lines = [words.slice(0, half), words.slice(half)].map(part => part.join(' '));
  return lines
    .map((part, n) => lettering(part, x, y + (n - 0.5) * height * 0.95, width, height * 0.62, colour))
    .join('');
}
