/*
 * Builds, once on import, strings of SVG shapes for landscapes, looked up by the picture's shape
 * and then by name. Each string begins with l.air, and later pieces paint over earlier ones, so
 * the order runs roughly from the sky to what stands nearest; moving a piece changes what it
 * hides. The pieces are only joined here, neither wrapped in a canvas nor written to disk, so a
 * user of a view has to supply a canvas of the matching size. In danau and masjidSenja, mirrored
 * repeats the peak or mosque call after the water, and both calls must keep the same arguments or
 * the reflection stops matching.
 */
import { mosque, stars, tree } from '../scenery.ts';
import { boat } from '../things.ts';
import * as l from './land.ts';
import { far, soft } from './light.ts';

/**
 * The width is side in all three shapes, and only the height changes: high for upright (1080 by
 * 1350), side again for square (1080 by 1080) and low for wide (1080 by 720). Helpers receive
 * these names, but the handwritten paths carry the numbers themselves: airTerjun and pantai end at
 * 1350, and the road in jalanPagi at 720. A new size therefore means editing those paths too, as
 * well as the positions of single objects, which are plain coordinates on the canvas. Mirrored
 * works on the same coordinates: with the water line at 562, a point at 560 lands at 2 * 562 - 560
 * = 564.
 */
const [high, side, low] = [1350, 1080, 720];

/** A reflection in water, which begins at y. */
const mirrored = (content: string, y: number, strength = 0.45) =>
  `<g transform="matrix(1 0 0 -1 0 ${2 * y})" opacity="${strength}">${soft(content, 5)}</g>`;

/**
 * Runs from the lightest green to the darkest. Only terasering hands this list to l.terraces;
 * kebunTeh and sawahSore write their own four colours in the call, so a change here alters a
 * single picture.
 */
const greens = ['#c9dd6f', '#94c14f', '#6aa53f', '#4c8c38'];

/** Country, sea and sky, by the shape of the picture. */
export const views: Record<'upright' | 'square' | 'wide', Record<string, string>> = {
  upright: {
    terasering:
      l.air(side, high, ['#79b9d8', '#f6e6bd', '#fff4d6']) +
      l.glow(760, 330, 52) +
      l.clouds(side, 90, 300, 5) +
      l.peak(330, 640, 620, 420, ['#9fb6c4', '#6d8a9c']) +
      l.ridge(side, 470, 760, ['#8fb38a', '#5f8f63'], { seed: 3 }) +
      l.mist(side, 640, 60) +
      l.terraces(side, 650, high, greens, 12) +
      l.coconutPalm(140, 900, 0.9, 70) +
      l.coconutPalm(300, 830, 0.55, -40) +
      l.birds(560, 240, 1.1, '#44566a') +
      l.fronds(1120, 1290, 1.5, 196),
    bromo:
      l.air(side, high, ['#1d2250', '#5a4288', '#d76b7e', '#ffb36b', '#ffe3a6']) +
      stars(side, 420, 60) +
      l.glow(700, 700, 46, '#ffe2a0') +
      l.peak(760, 830, 560, 330, ['#8c5a86', '#4f3666']) +
      l.peak(300, 880, 420, 260, ['#a2607a', '#4a2f5c']) +
      l.mist(side, 850, 150, '#ffd9b8', 0.95) +
      l.ridge(side, 850, 1130, ['#5e3a62', '#3a2547'], { seed: 5 }) +
      l.mist(side, 1090, 60, '#f4b8a0', 0.6) +
      l.ridge(side, 1060, high, ['#2b1b38', '#140c1f'], { seed: 8 }) +
      l.grass(side, high, '#0f0918', 120),
    airTerjun:
      l.air(side, high, ['#d6efe4', '#8cc7a4']) +
      soft(l.ridge(side, 100, high, ['#5f9f78', '#2d6a4a'], { seed: 2, steep: 1.6 }), 6) +
      '<path d="M0 0H400C420 300 380 620 420 980L0 1100ZM1080 0H690C660 340 700 660 660 980L1080 1120Z" fill="#1f4f38"/>' +
      '<path d="M0 0H330C350 300 300 600 360 1000L0 1130ZM1080 0H760C720 340 760 640 710 1000L1080 1130Z" fill="#163d2b"/>' +
      soft('<path d="M430 60H650L690 1010H390Z" fill="#fff" opacity=".55"/>', 16) +
      '<path d="M450 60H632L664 1000H420Z" fill="#eefaf8"/>' +
      Array.from(
        { length: 15 },
        (_, n) =>
          `<path d="M${460 + n * 12} 70Q${452 + n * 13} 540 ${430 + n * 16} 1000" fill="none" stroke="#9fd0cc" stroke-width="${3 + (n % 3) * 3}" opacity=".6"/>`,
      ).join('') +
      l.water(side, 1000, high, ['#7cc4b8', '#1f6a66'], 540, '#fff') +
      l.mist(side * 1.0, 1000, 60, '#fff', 0.8) +
      '<path d="M0 1350V1170Q130 1120 260 1200T420 1350ZM1080 1350V1150Q930 1130 850 1230T760 1350Z" fill="#12301f"/>' +
      l.fronds(-30, 220, 1.5, 24, '#2c7a4a') +
      l.fronds(-30, 470, 1.3, 4, '#236640') +
      l.fronds(1110, 260, 1.5, 160, '#2c7a4a') +
      l.fronds(1110, 620, 1.2, 184, '#1c5636'),
    bintang:
      l.air(side, high, ['#0a0f30', '#1f2a66', '#55528f', '#b0688a']) +
      stars(side, 1000, 260) +
      far('<path d="M-60 0L260-60L1140 900L980 1010Z" fill="#dfe4ff" opacity=".2"/>', 50) +
      l.ridge(side, 960, 1200, ['#2a2a55', '#14143a'], { seed: 7 }) +
      l.water(side, 1130, high, ['#5c4f82', '#151538'], 620, '#dfe4ff') +
      l.coconutPalm(170, 1260, 1.5, 130, '#0a0c22', '#0a0c22') +
      l.grass(side, high, '#070919', 80, 4),
    pantai:
      l.air(side, high, ['#3f9fd6', '#9fdcef', '#e8f9f5']) +
      l.clouds(side, 120, 420, 7, '#fff', 4) +
      l.water(side, 560, 1010, ['#1c86a8', '#35b6bd', '#a7e6d8'], 540, '#fff') +
      '<path d="M0 960Q260 900 540 970T1080 950V1350H0Z" fill="#fff" opacity=".8"/><path d="M0 990Q260 930 540 1000T1080 980V1350H0Z" fill="#f3dcae"/><path d="M0 1130Q360 1070 1080 1160V1350H0Z" fill="#e6c98f" opacity=".6"/>' +
      l.umbrella(700, 1160, 1.5, ['#ef5a4c', '#fff']) +
      '<g transform="translate(560 1170)"><path d="M-130 0L70 0L150-70" fill="none" stroke="#b98a55" stroke-width="12" stroke-linecap="round"/><path d="M-126-8H66L142-76" fill="none" stroke="#2f9e8f" stroke-width="16" stroke-linecap="round"/><path d="M-90 0V46M40 0V46" stroke="#b98a55" stroke-width="9"/></g>' +
      l.coconutPalm(90, 1240, 1.7, 150) +
      l.birds(620, 330, 1, '#fff'),
  },
  square: {
    danau:
      l.air(side, side, ['#f6b98a', '#fbdcae', '#fdf1d4']) +
      l.glow(300, 330, 48, '#fff1c0') +
      l.peak(720, 560, 520, 330, ['#8797a8', '#5f7288']) +
      l.ridge(side, 420, 570, ['#6b8a80', '#4b6d66'], { seed: 4 }) +
      l.water(side, 560, side, ['#f2c795', '#8fa79b', '#3f6267'], 300) +
      mirrored(l.peak(720, 560, 520, 330, ['#8797a8', '#5f7288']), 562, 0.4) +
      l.mist(side, 560, 30, '#fff2dc', 0.8) +
      `<g transform="translate(560 800)"><path d="M-190 8H190L160 34H-160Z" fill="#5b4030"/><path d="M-190 0H190" stroke="#a98051" stroke-width="14" stroke-linecap="round"/><path d="M40-4V-86Q40-108 58-108T76-86V-4Z" fill="#2b3440"/><circle cx="58" cy="-124" r="19" fill="#8a5a3a"/><path d="M20-126L58-156L98-126Z" fill="#d9b36a"/><path d="M92-150L150 90" stroke="#7a5a36" stroke-width="7" stroke-linecap="round"/></g>` +
      l.grass(side, side, '#22403d', 150),
    kebunTeh:
      l.air(side, side, ['#a9d5e6', '#e9f4ec']) +
      l.ridge(side, 240, 560, ['#9cc0b4', '#7fae98'], { seed: 6 }) +
      l.mist(side, 430, 50) +
      l.terraces(side, 470, side, ['#7cb83f', '#4f9433', '#3a7a2c', '#9ccc52'], 15, 5) +
      l.umbrella(760, 900, 0.7, ['#f2c230', '#e8a51c']) +
      l.clouds(side, 80, 220, 5, '#fff', 8),
    savana:
      l.air(side, side, ['#5fa8d8', '#f2dfae', '#ffe9b8']) +
      l.glow(280, 420, 56) +
      l.clouds(side, 90, 300, 6, '#fff', 15) +
      l.peak(760, 600, 460, 250, ['#a58f80', '#7a665c']) +
      l.ridge(side, 520, 700, ['#d9b45c', '#b98a34'], { seed: 12, steep: 0.6 }) +
      l.ridge(side, 640, side, ['#e8c46a', '#a87a2a'], { seed: 5, steep: 0.5 }) +
      tree(240, 760, 1.9, '#6d7f34') +
      tree(840, 700, 1.1, '#7d8c3c') +
      l.grass(side, side, '#8a6420', 170, 8),
    senja:
      l.air(side, side, ['#27316b', '#8a4a86', '#ee7a62', '#ffc56e']) +
      l.clouds(side, 180, 460, 8, '#ffb59a', 6) +
      l.glow(560, 600, 66, '#ffe7a4') +
      l.water(side, 640, side, ['#d96a5c', '#5b3a6e', '#261f48'], 560, '#ffe2a0') +
      boat(280, 790, 1.7, '#3a2440') +
      boat(800, 720, 0.9, '#4a2c4c') +
      l.birds(700, 330, 1.3),
  },
  wide: {
    masjidSenja:
      l.air(side, low, ['#2d3a78', '#a2568c', '#ff9a6a', '#ffd88e']) +
      l.clouds(side, 60, 260, 6, '#ffc0a0', 3) +
      l.glow(800, 420, 44, '#ffe9b0') +
      mosque(480, 500, 1.7, { wall: '#5a3666', dome: '#3f2754', light: '#ffd98a' }) +
      l.water(side, 500, low, ['#c96d70', '#3c2b5a'], 800, '#ffe2a0') +
      mirrored(mosque(480, 500, 1.7, { wall: '#5a3666', dome: '#3f2754', light: '#ffd98a' }), 502, 0.5) +
      l.coconutPalm(930, 540, 0.9, -50, '#20142e', '#20142e') +
      l.coconutPalm(70, 560, 1, 60, '#20142e', '#20142e'),
    borobudur:
      l.air(side, low, ['#6a7fb5', '#f0a98a', '#ffd9a0', '#fff0cf']) +
      l.glow(330, 330, 50) +
      l.peak(760, 470, 520, 290, ['#a58fa6', '#7d6d92']) +
      l.ridge(side, 370, 560, ['#8f8a98', '#6d7a80'], { seed: 7 }) +
      l.mist(side, 480, 50, '#ffe9cf', 0.85) +
      l.ridge(side, 500, low, ['#4f5b52', '#39433d'], { seed: 9 }) +
      l.mist(side, 600, 40, '#ffdfc0', 0.5) +
      l.stupa(560, 660, 1.05) +
      l.stupa(930, 730, 1.75) +
      l.stupa(180, 740, 2),
    sawahSore:
      l.air(side, low, ['#e8845c', '#ffc07a', '#ffe6b0']) +
      l.glow(260, 210, 46) +
      l.peak(780, 340, 420, 230, ['#a0708a', '#7a5478']) +
      l.mist(side, 340, 40, '#ffe0b8') +
      l.terraces(side, 340, low, ['#f2cf6a', '#b9b04a', '#7f9a3c', '#5c8034'], 8, 9) +
      l.coconutPalm(960, 560, 0.75, -60, '#3a4a24', '#4a3524') +
      l.coconutPalm(870, 520, 0.5, 40, '#3a4a24', '#4a3524') +
      l.birds(480, 130, 1, '#5a3448'),
    jalanPagi:
      l.air(side, low, ['#bfe3e6', '#f4f6e4']) +
      l.ridge(side, 180, 420, ['#a3cdb8', '#7fb39a'], { seed: 9 }) +
      l.mist(side, 360, 50) +
      `<path d="M0 400H1080V720H0Z" fill="#7fbf62"/><path d="M500 400H560L880 720H240Z" fill="#cfd4d6"/><path d="M528 400H534L580 720H548Z" fill="#fff"/>` +
      [
        [410, 430, 0.6],
        [330, 490, 0.95],
        [190, 590, 1.6],
        [650, 430, 0.6],
        [740, 490, 0.95],
        [900, 590, 1.6],
      ]
        .map(([x = 0, y = 0, scale = 1]) => tree(x, y, scale, '#4d9a55'))
        .join(''),
    kemah:
      l.air(side, low, ['#0b1030', '#1d2b5e', '#45508c', '#8a6a92']) +
      stars(side, 460, 170) +
      soft('<path d="M80-40L420-40L760 420L620 440Z" fill="#cfd6ff" opacity=".16"/>', 40) +
      l.peak(700, 560, 620, 320, ['#2c3561', '#161c3d']) +
      l.ridge(side, 450, low, ['#161c38', '#0a0e20'], { seed: 4 }) +
      soft('<ellipse cx="380" cy="600" rx="260" ry="80" fill="#ffb452" opacity=".5"/>', 30) +
      l.tent(380, 640, 1.05) +
      l.tent(720, 620, 0.62, ['#7fd0c8', '#2a7f84']) +
      l.grass(side, low, '#060916', 90, 3),
    pelabuhan:
      l.air(side, low, ['#8ec9e2', '#e4f3ee']) +
      l.clouds(side, 60, 240, 6, '#fff', 9) +
      l.ridge(side, 270, 420, ['#7fa9a5', '#5f928d'], { seed: 11 }) +
      l.water(side, 400, low, ['#6fbcc4', '#2c7f92', '#195468'], 640, '#fff') +
      boat(190, 520, 1.3, '#f2b632') +
      boat(470, 470, 0.9, '#e5484d') +
      boat(860, 600, 1.9, '#2f9e8f') +
      l.birds(640, 160, 1, '#fff'),
  },
};
