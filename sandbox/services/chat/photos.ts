/*
 * Draws three pictures as SVG text and offers them under their file names. Small functions return
 * pieces of markup for a gradient, a cookie or a wheel, and frame wraps the finished piece in a
 * canvas of 1200 by 900. The strings are put together once, when the module loads. SVG paints in
 * the order of the markup, so backgrounds have to come first.
 */
import type { PhotoName } from './conversations.ts';

const frame = (content: string) =>
  `<svg xmlns="http://www.w3.org/2000/svg" width="1200" height="900" viewBox="0 0 1200 900">${content}</svg>`;

/**
 * Spreads the colours evenly from top to bottom: four colours land at 0, 1/3, 2/3 and 1. At least
 * two are needed, since a single one would divide 0 by 0. The id must match the url(#...) in the
 * shape that uses the gradient.
 */
const sky = (id: string, ...colours: string[]) =>
  `<linearGradient id="${id}" x1="0" y1="0" x2="0" y2="1">${colours
    .map((colour, index) => `<stop offset="${index / (colours.length - 1)}" stop-color="${colour}"/>`)
    .join('')}</linearGradient>`;

/**
 * The glow is painted after the sky and before the ridges, so the first ridge hides its lower
 * part.
 */
const sunrise = frame(`<defs>${sky('s', '#1d2b53', '#7b4b7a', '#f08a5d', '#ffd27d')}
<radialGradient id="g"><stop offset="0" stop-color="#fff6d8"/><stop offset=".25" stop-color="#ffe3a0" stop-opacity=".8"/>
<stop offset="1" stop-color="#ffe3a0" stop-opacity="0"/></radialGradient></defs>
<path fill="url(#s)" d="M0 0h1200v900H0z"/><circle cx="830" cy="520" r="260" fill="url(#g)"/>
<path fill="#5b3a63" d="M0 560l150-60 170 50 190-150 60-18 70 26 150 130 180-40 230 70v332H0z"/>
<path fill="#f4d9c6" opacity=".55" d="M0 640q200-50 420-20t420-10 360 10v120H0z"/>
<path fill="#3b2748" d="M60 900l210-240 44-14 50 16 200 238zM470 900l150-170 30-8 36 10 170 168z"/>
<path fill="#241a33" d="M0 800q240-70 520-30t680-20v150H0z"/>`);

/**
 * Drawn around the point 0,0. The rotation applies first and the shift second, so the cookie turns
 * about its own centre and not about the corner of the picture.
 */
const cookie = (x: number, y: number, turn: number) =>
  `<g transform="translate(${x} ${y}) rotate(${turn})"><circle r="62" fill="#c77b2c"/><circle r="58" cy="-5" fill="#eaa945"/>
<path d="M-40-24q40-34 80 0" fill="none" stroke="#f8d58c" stroke-width="9" stroke-linecap="round"/>
<path d="M-4-14l8 30" stroke="#4c2a12" stroke-width="8" stroke-linecap="round"/><circle cx="-5" cy="-18" r="8" fill="#4c2a12"/></g>`;

/**
 * Three rows of five, four and four cookies lie on the plate. `i % 2` pushes every second one down
 * a little and `i` times a fixed angle turns each differently: in the first row, x 470 has i = 1,
 * which gives y 456 and 31 degrees.
 */
const cookies = frame(`<defs>${sky('t', '#8d5a3b', '#5f3824')}</defs><path fill="url(#t)" d="M0 0h1200v900H0z"/>
${[120, 300, 480, 660, 840].map(y => `<path d="M0 ${y}h1200" stroke="#3f2415" stroke-opacity=".35" stroke-width="6"/>`).join('')}
<ellipse cx="600" cy="480" rx="455" ry="345" fill="#2c180d" opacity=".4"/><ellipse cx="600" cy="455" rx="450" ry="340" fill="#f6f1e7"/>
<ellipse cx="600" cy="455" rx="385" ry="285" fill="#e8dfcf"/>
${[330, 470, 610, 750, 880].map((x, i) => cookie(x, 430 + (i % 2) * 26, i * 31)).join('')}
${[400, 540, 680, 810].map((x, i) => cookie(x, 290 + (i % 2) * 18, i * 47)).join('')}
${[390, 530, 670, 800].map((x, i) => cookie(x, 590 + (i % 2) * 16, i * 23)).join('')}`);

const wheel = (x: number) =>
  `<g transform="translate(${x} 620)"><circle r="150" fill="none" stroke="#20262b" stroke-width="20"/>
<circle r="134" fill="none" stroke="#b9c4cb" stroke-width="6"/>${[0, 30, 60, 90, 120, 150]
    .map(turn => `<path d="M0-132v264" stroke="#cfd8dd" stroke-width="3" transform="rotate(${turn})"/>`)
    .join('')}<circle r="16" fill="#20262b"/></g>`;

/**
 * The wheels' centres, 370 and 830 at height 620, are also the ends of the first red line: 370 +
 * 130 + 260 + 70 = 830. Move a wheel and the frame's path has to move with it.
 */
const bicycle = frame(`<defs>${sky('b', '#9fd3e8', '#e6f3e8')}</defs><path fill="url(#b)" d="M0 0h1200v900H0z"/>
<path fill="#8fbf8a" d="M0 520q260-120 560-50t640-40v470H0z"/><path fill="#6d9f6b" d="M0 640q300-60 620-20t580-20v300H0z"/>
<path fill="#c9c2b4" d="M0 770h1200v130H0z"/>${wheel(370)}${wheel(830)}
<path d="M370 620l130-230h260l70 230M500 390l100 230h-230M600 620l160-230" fill="none" stroke="#d1493f" stroke-width="22" stroke-linejoin="round"/>
<path d="M500 390l-22-46h-50m72 0h30M760 390l-24-74h70q30 4 26 34" fill="none" stroke="#20262b" stroke-width="18" stroke-linecap="round"/>
<circle cx="600" cy="620" r="34" fill="#20262b"/>`);

/** What the people of the first conversations have photographed. */
export const photos: Record<PhotoName, string> = {
  'sunrise-bromo.svg': sunrise,
  'kue-nastar.svg': cookies,
  'sepeda.svg': bicycle,
};
