import { OFF_WHITE } from './theme.ts';

/** The least contrast between a text and its ground that everybody can read. */
const ENOUGH = 4.5;

const parts = (colour: string) => [1, 3, 5].map(place => Number.parseInt(colour.slice(place, place + 2), 16));

function luminance(colour: string): number {
  const [red = 0, green = 0, blue = 0] = parts(colour).map(part => {
    const share = part / 255;
    return share > 0.04 ? ((share + 0.055) / 1.055) ** 2.4 : share / 12.92;
  });
  return 0.2126 * red + 0.7152 * green + 0.0722 * blue;
}

/** A colour between two others; each step is a twentieth of the way. */
function between(from: string, to: string, steps: number) {
  const ends = parts(to);
  const mixed = parts(from).map((part, place) => Math.round(part + (steps / 20) * ((ends[place] ?? 0) - part)));
  return `#${mixed.map(part => part.toString(16).padStart(2, '0')).join('')}`;
}

const found = new Map<string, string>();

/**
 * A colour for text on a light ground: the wanted one, made darker only as far as needed to be readable. All colours
 * are `#rrggbb`.
 */
export function inkOn(ground: string, wanted: string, dark = '#000000'): string {
  const key = ground + wanted + dark;
  let ink = found.get(key) ?? wanted;
  if (!found.has(key) && /^#[\da-f]{6}$/i.test(wanted)) {
    const canBeRead = () => (luminance(ground) + 0.05) / (luminance(ink) + 0.05) >= ENOUGH;
    for (let steps = 1; steps <= 20 && !canBeRead(); steps += 1) ink = between(wanted, dark, steps);
  }
  found.set(key, ink);
  return ink;
}

/** An edition's colour as the app draws it: readable on every light ground, and with white text on it. */
export const readable = (colour: string, dark?: string) => inkOn(OFF_WHITE, colour, dark);
