/** Short films of goods by their sellers, 1080 square; each has the name of the thing's drawing. */

import { soft } from '../posts/light.ts';
import { cloud } from '../scenery.ts';
import { chime, mix } from '../voice.ts';
import { gear } from './gear.ts';
import { home } from './home.ts';
import { many, moved, type Thing } from './paint.ts';

/**
 * Runs between -1 and 1. `start` is a fraction of a period, not seconds. The periods used, 2 and
 * 4, fit whole into 4 seconds, so a movement ends where it began.
 */
const swing = (second: number, period: number, start = 0) => Math.sin((second / period + start) * Math.PI * 2);

/**
 * 200 × 5.4 = 1080, so a drawing fills the frame.
 */
const large = (thing: Thing, main: string, accent: string, x = 0, y = 0) =>
  moved(thing({ main, accent, word: 'Kopi' }), x, y, 5.4);

/**
 * Steps are semitones from 262: 12 doubles it to 524, and -5 goes below it. Notes start half a
 * second apart, so eight fill the 4 seconds. The inner function delays the work until the sound is
 * wanted.
 */
const notes =
  (...steps: number[]) =>
  () =>
    mix(
      4,
      ...steps.map((step, n): [number, Float32Array] => [n * 0.5, chime(262 * 2 ** (step / 12), 1.4, [[1, 0.3, 5]])]),
    );

export const goodsFilms = {
  /** Somebody switches it on and off. */
  'square-lamp': {
    seconds: 4,
    frame: (s: number) => {
      const isOn = s > 1 && s < 3.2;
      return `<path d="M0 0H1080V1080H0Z" fill="${isOn ? '#f3d9a8' : '#39405a'}"/><path d="M0 900H1080V1080H0Z" fill="${isOn ? '#a9743f' : '#3d2f33'}"/>${
        isOn ? soft('<circle cx="540" cy="380" r="420" fill="#fff1bd" opacity=".75"/>', 40) : ''
      }${large(home.lamp, isOn ? '#ffdf7a' : '#8d7a55', isOn ? '#8a5a3a' : '#4a3a34', 0, 10)}`;
    },
    sound: notes(0, 4, 7, 4, 0, 4, 7, 12),
  },
  'square-mug': {
    seconds: 4,
    // The three strands of steam are a third of a period apart, so they don't sway in step.
    frame: (s: number) =>
      `<path d="M0 0H1080V1080H0Z" fill="#cfe0dc"/><path d="M0 860H1080V1080H0Z" fill="#b98a5c"/>${large(home.mug, '#d0443e', '#f4e3c0', 0, 60)}${soft(
        many(
          3,
          n =>
            `<path d="M${400 + n * 110} 380q${(swing(s, 2, n / 3) * 70).toFixed(0)} -90 0 -170t${(swing(s, 2, n / 3 + 0.3) * 60).toFixed(0)} -170" fill="none" stroke="#fff" stroke-width="26" opacity=".55"/>`,
        ),
        12,
      )}`,
    sound: notes(7, 4, 5, 2, 4, 0, 2, -5),
  },
  'square-kite': {
    seconds: 4,
    // The turning point lies below the frame, so a few degrees carry the kite sideways along an
    // arc. Its height varies from -46 to 6.
    frame: (s: number) =>
      `<path d="M0 0H1080V1080H0Z" fill="#7cc0ea"/>${cloud(240 + s * 20, 260, 1.6)}${cloud(820 + s * 14, 700, 1.2)}<path d="M0 960Q540 900 1080 970V1080H0Z" fill="#6fb566"/><g transform="rotate(${(swing(s, 4) * 9).toFixed(2)} 540 1300)">${large(gear.kite, '#e5484d', '#eebc3d', 0, Math.round(swing(s, 2) * 26) - 20)}</g>`,
    sound: notes(0, 2, 4, 7, 9, 7, 4, 2),
  },
};
