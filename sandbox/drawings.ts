import type { IconName } from '../scripts/draw/lineIcons.ts';

/** Pictures that are drawn when they are requested, which takes fewer lines than a folder of files. */
const shapes = {
  /** An icon of a home, in the look of the app's other tiles. */
  async tile(glyph: string): Promise<string> {
    // The drawing tools take a while to load.
    const [{ tile, tiles }, { shapes }] = await Promise.all([
      import('../scripts/draw/icons.ts'),
      import('../scripts/draw/lineIcons.ts'),
    ]);
    const name = Object.hasOwn(shapes, glyph) ? (glyph as IconName) : 'mosque';
    const known = Object.values(tiles).find(([icon]) => icon === name);
    return svg(192, 192, tile(known ?? [name, '#5b8def', '#2f5fc4'], 192));
  },
  /** An article for sale, without a background, and its colour: `honey-d98a1c`. */
  async thing(detail: string) {
    const { isThing, thingAlone } = await import('../scripts/draw/goods/shopPicture.ts');
    const [name = '', colour] = detail.split('-');
    return isThing(name) ? thingAlone(name, { main: `#${colour}`, accent: '#e98a3c', word: '' }) : undefined;
  },
  /** A company's badge: its letters or its name, its colour and the colour of the letters, like `BN-1f6eb5-ffffff`. */
  badge(detail: string) {
    const [letters = '', ground = '', ink = ''] = detail.split('-').map(part => part.replace(/\W/g, ''));
    const size = [104, 76][letters.length - 1] ?? Math.floor(260 / letters.length);
    return svg(
      192,
      192,
      `<rect width="192" height="192" rx="44" fill="#${ground}"/><path d="M0 192L192 0v148a44 44 0 0 1-44 44z" fill="#fff" opacity=".08"/>
<text x="96" y="${96 + Math.round(0.35 * size)}" text-anchor="middle" font-family="system-ui, sans-serif" font-weight="800" font-size="${size}" fill="#${ink}">${letters}</text>`,
    );
  },
  /** The tall version of the plate under the countdown: low enough to leave the logo free, with a crest on top. */
  arch: () =>
    svg(
      700,
      550,
      `<path fill="#fff" fill-opacity=".92" d="M20 530V310c0-22 16-36 36-36h216c38 0 64-14 78-46c14 32 40 46 78 46h216c20 0 36 14 36 36v220a20 20 0 0 1-20 20H40a20 20 0 0 1-20-20z"/>
<path fill="none" stroke="#c9a64b" stroke-width="3" opacity=".6" d="M36 522V314c0-15 10-25 24-25h214c34 0 60-10 76-34c16 24 42 34 76 34h214c14 0 24 10 24 25v208a12 12 0 0 1-12 12H48a12 12 0 0 1-12-12z"/>`,
    ),
};

const svg = (width: number, height: number, content: string) =>
  `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="0 0 ${width} ${height}">${content}</svg>`;

export const drawing = async (name: string, detail: string): Promise<string | undefined> =>
  Object.hasOwn(shapes, name) ? shapes[name as keyof typeof shapes](detail) : undefined;

export const tileAt = (origin: string, glyph: IconName) => `${origin}/service/files/drawn/tile/${glyph}.png`;

export const thingAt = (origin: string, name: string, colour: string) =>
  `${origin}/service/files/drawn/thing/${name}-${colour}.png`;

export const badgeAt = (origin: string, letters: string, ground: string, ink: string) =>
  `${origin}/service/files/drawn/badge/${letters}-${ground}-${ink}.png`;

/** The address of a picture in `sandbox/pictures`. */
export const pictureAt = (origin: string, file: string) => `${origin}/service/files/pictures/${file}`;
