/*
 * Draws two pictures for each time of a prayer day: a wide header scene and a plain card in the
 * same mood. The table of hours supplies the colours and the ready-made sky objects; header turns
 * a whole entry into a layered landscape, while card takes nothing but the accent. Layout is thus
 * shared by all the hours, and an hour differs only by its data. Drawing starts when
 * drawPrayerSkies is called, which also puts one hour's pair among the app's own resources.
 */
import { ink, place, svg, writePng, writeWebp } from './kit.ts';
import { marks } from './marks.ts';
import { cloud, hills, type MosqueColours, moon, mosque, palm, sky, stars, sun, town } from './scenery.ts';

/**
 * The canvas of the header only; card sets its own 840 by 360. Hills, sky and town follow these
 * numbers, but the stars in the table repeat 1110, and the mosques and palms stand at fixed
 * coordinates, so a new size has to be carried over to them by hand.
 */
const size = { width: 1110, height: 600 };

/**
 * Everything that sets one hour apart. In header, far colours the hills at the back, while near
 * colours the town, the palms and the hills in front, so near has to stand out against both far
 * and the sky.
 */
type Hour = {
  sky: string[];
  far: string;
  near: string;
  /**
   * Used for both mosques in the header, and its light is also handed to the town.
   */
  mosque: MosqueColours;
  /** The sun, moon or stars. */
  above: string;
  /**
   * Read by card alone; changing it leaves the header as it was.
   */
  accent: string;
};

/**
 * Serves imsak only. Isya is dark as well but has its own bluer set, so the two can be tuned
 * apart.
 */
const night = { wall: '#10183f', dome: '#1d2a63', light: '#ffcf70' };

/** The seven times of a prayer day, from the last darkness to the night. */
const hours: Record<string, Hour> = {
  imsak: {
    sky: ['#0a1138', '#243070', '#6271b8'],
    far: '#141d4a',
    near: '#070c26',
    mosque: night,
    above: stars(1110, 380, 90) + moon(880, 150, 40),
    accent: '#2b3a78',
  },
  subuh: {
    sky: ['#1c2a63', '#6a5699', '#e58f86', '#ffc98a'],
    far: '#5a4a86',
    near: '#1d1c44',
    mosque: { wall: '#2a2657', dome: '#3a3270', light: '#ffd68a' },
    above:
      stars(1110, 220, 40) + moon(230, 140, 30) + cloud(860, 260, 1.1, '#ffffff2e') + cloud(300, 330, 1.4, '#ffffff26'),
    accent: '#6a5699',
  },
  sunrise: {
    sky: ['#5b9bd5', '#a9d0ea', '#ffe3ad', '#ffb27a'],
    far: '#c78a74',
    near: '#6d4a54',
    mosque: { wall: '#8a5a5c', dome: '#a56a5c', light: '#ffe9bd' },
    above: sun(300, 420, 52, '#ffe27a') + cloud(820, 170, 1.2, '#ffffffb0') + cloud(170, 210, 0.8, '#ffffff90'),
    accent: '#e98a52',
  },
  zuhur: {
    sky: ['#2585d8', '#6bb8ee', '#d3eefb'],
    far: '#7cbf9c',
    near: '#2f8a66',
    mosque: { wall: '#f3f7f6', dome: '#1f9c86', light: '#9fc9c4' },
    above: sun(860, 120, 46, '#fff1b0') + cloud(250, 170, 1.3) + cloud(620, 230, 0.8) + cloud(980, 270, 0.9),
    accent: '#1f86cf',
  },
  asar: {
    sky: ['#3f8fc9', '#9cc9dd', '#ffe8b3'],
    far: '#b7b06a',
    near: '#7a7a3c',
    mosque: { wall: '#fbf0d8', dome: '#c98a3a', light: '#c9b58e' },
    above: sun(240, 240, 48, '#fff0a8') + cloud(780, 150, 1.2, '#ffffffd0') + cloud(480, 120, 0.7, '#ffffffb0'),
    accent: '#c98a3a',
  },
  magrib: {
    sky: ['#2d2560', '#8a3f7c', '#e2606a', '#ffa654'],
    far: '#7c3a63',
    near: '#2a1736',
    mosque: { wall: '#3c1f48', dome: '#512a58', light: '#ffcf80' },
    above: sun(820, 440, 60, '#ffd36b') + cloud(240, 200, 1.3, '#ffffff2a') + cloud(700, 150, 0.9, '#ffffff22'),
    accent: '#c1466b',
  },
  isya: {
    sky: ['#0a1433', '#1b3a63', '#5c93ad'],
    far: '#12304a',
    near: '#06121f',
    mosque: { wall: '#10293f', dome: '#1b4260', light: '#ffd98a' },
    above: stars(1110, 360, 110) + moon(250, 150, 46),
    accent: '#2c5a78',
  },
};

/**
 * Sky and mosque are renamed while unpacking, because the plain names would hide the imported
 * functions that are called below.
 */
function header({ sky: colours, far, near, mosque: stone, above }: Hour): string {
  const { width, height } = size;
  // Painted from back to front. The small mosque gets its wall colour as its light too, so no lit
  // parts stand out on it, and its opacity of .55 lets it sink into the distance. The near hills
  // come last and cover whatever they overlap at the feet of the town, the large mosque and the
  // palms.
  return svg(
    size,
    sky(width, height, colours) +
      above +
      hills(width, height, 455, 46, 1.2, far) +
      `<g opacity=".55">${mosque(205, 500, 0.62, { ...stone, light: stone.wall })}</g>` +
      `<g opacity=".5">${town(width, 510, 70, near, stone.light)}</g>` +
      mosque(600, 540, 1.55, stone) +
      palm(958, 556, 1.2, near) +
      palm(1022, 566, 0.9, near, true) +
      palm(118, 566, 1.1, near, true) +
      hills(width, height, 545, 14, 3.4, near),
  );
}

/** The plate under the countdown, so light that every edition's colour is readable on it. */
function card(accent: string): string {
  // The mark is placed from -75 with a size of 150, which centres it on the origin, so the
  // rotation turns it about its own middle and x names its centre. At 180 it sits halfway down the
  // card of 360.
  const corner = (x: number, turn: number) =>
    `<g transform="translate(${x} 180) rotate(${turn})" opacity=".16">${ink(accent, place(marks.novaren ?? '', -75, -75, 150))}</g>`;
  // The plate leaves 6 units free on every side (6 + 828 = 834 of 840), and nothing is painted
  // outside it. Its outline is repeated as a clip path because the marks are centred at 20 and 820
  // and would otherwise stick out over the rounded edge.
  return svg(
    { width: 840, height: 360 },
    `<clipPath id="plate"><rect x="6" y="6" width="828" height="348" rx="54"/></clipPath><rect x="6" y="6" width="828" height="348" rx="54" fill="#fff" opacity=".9"/><g clip-path="url(#plate)">${corner(20, 0)}${corner(820, 0)}</g><rect x="18" y="18" width="804" height="324" rx="44" fill="none" stroke="${accent}" stroke-opacity=".35" stroke-width="3"/>`,
  );
}

export function drawPrayerSkies(): void {
  for (const [name, hour] of Object.entries(hours)) {
    // The key in hours becomes the file name, so subuh gives subuh.webp and subuh_card.webp;
    // renaming a key renames both pictures.
    writeWebp(`sandbox/pictures/prayer/${name}.webp`, header(hour));
    writeWebp(`sandbox/pictures/prayer/${name}_card.webp`, card(hour.accent));
    // The app's own pictures, for days without any from the service.
    if (name === 'subuh') {
      // These two files hang on the key being exactly subuh: under another name the loop would
      // still run, but the app's pictures would silently stay as they were.
      writeWebp('src/resource/banner/subuh.webp', header(hour));
      // The same card as above, but as a PNG and under another name.
      writePng('src/resource/banner/subuh_prayer_time.png', card(hour.accent));
    }
  }
}
