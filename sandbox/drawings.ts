import type { IconName } from '../scripts/draw/lineIcons.ts';

/** Pictures that are drawn when they are asked for, because it takes fewer lines than a folder of files. */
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
  /** The tall plate for the countdown, with an arch over its text. */
  arch: () =>
    svg(
      640,
      440,
      `<path fill="#fff" fill-opacity=".92" d="M24 396V236c0-26 18-44 44-48c110-18 214-60 252-164c38 104 142 146 252 164c26 4 44 22 44 48v160a20 20 0 0 1-20 20H44a20 20 0 0 1-20-20z"/>
<path fill="none" stroke="#c9a64b" stroke-width="3" opacity=".55" d="M42 388V240c0-18 12-30 30-33c108-18 206-60 248-148c42 88 140 130 248 148c18 3 30 15 30 33v148a10 10 0 0 1-10 10H52a10 10 0 0 1-10-10z"/>`,
    ),
  /** A company's badge: its letters, its colour and the colour of the letters, like `BN-1f6eb5-ffffff`. */
  badge(detail: string) {
    const [letters = '', ground = '', ink = ''] = detail.split('-').map(part => part.replace(/\W/g, ''));
    return svg(
      192,
      192,
      `<rect width="192" height="192" rx="44" fill="#${ground}"/><path d="M0 192L192 0v148a44 44 0 0 1-44 44z" fill="#fff" opacity=".08"/>
<text x="96" y="${letters.length > 1 ? 122 : 132}" text-anchor="middle" font-family="system-ui, sans-serif" font-weight="800" font-size="${letters.length > 1 ? 76 : 104}" fill="#${ink}">${letters}</text>`,
    );
  },
};

const svg = (width: number, height: number, content: string) =>
  `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="0 0 ${width} ${height}">${content}</svg>`;

export const drawing = async (name: string, detail: string): Promise<string | undefined> =>
  Object.hasOwn(shapes, name) ? shapes[name as keyof typeof shapes](detail) : undefined;

export const tileAt = (origin: string, glyph: IconName) => `${origin}/service/files/drawn/tile/${glyph}.svg`;

export const badgeAt = (origin: string, letters: string, ground: string, ink: string) =>
  `${origin}/service/files/drawn/badge/${letters}-${ground}-${ink}.svg`;

/** Where the pictures of `sandbox/pictures` can be fetched. */
export const pictureAt = (origin: string, file: string) => `${origin}/service/files/pictures/${file}`;
