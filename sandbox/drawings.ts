import type { IconName } from '../scripts/draw/lineIcons.ts';
import { editions } from '../src/config/editions.ts';

/** Pictures that the services hand out, drawn when they are asked for: each edition gets its own colours. */

export type Moment = 'imsak' | 'subuh' | 'sunrise' | 'zuhur' | 'asar' | 'magrib' | 'isya';

type Sky = { colours: [top: string, middle: string, horizon: string]; ground: string; sun?: [x: number, y: number] };

const skies: Record<Moment, Sky> = {
  imsak: { colours: ['#0b1533', '#23305f', '#6a5b86'], ground: '#0a1027' },
  subuh: { colours: ['#16224d', '#4a4a86', '#e08f83'], ground: '#131a3a' },
  sunrise: { colours: ['#2b5c93', '#7fa3bd', '#f7c27c'], ground: '#23405e', sun: [800, 470] },
  zuhur: { colours: ['#1c6aa8', '#4a9bd0', '#a9d8ee'], ground: '#1c5375', sun: [820, 110] },
  asar: { colours: ['#2a6f9c', '#7fa9ae', '#f2d399'], ground: '#2c5560', sun: [240, 300] },
  magrib: { colours: ['#35265d', '#a8476a', '#f79a57'], ground: '#281a3f', sun: [300, 485] },
  isya: { colours: ['#060d22', '#12234b', '#2f4674'], ground: '#050a1a' },
};

const stars = [
  [90, 60, 2],
  [210, 130, 1.5],
  [340, 50, 2.2],
  [470, 150, 1.4],
  [600, 70, 1.8],
  [700, 180, 1.4],
  [860, 60, 2],
  [980, 140, 1.6],
  [1050, 50, 1.4],
  [130, 230, 1.4],
] as const;

const svg = (width: number, height: number, content: string) =>
  `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="0 0 ${width} ${height}">${content}</svg>`;

const gradient = (name: string, colours: readonly string[], slant = false) =>
  `<linearGradient id="${name}" x1="0" y1="0" x2="${slant ? 1 : 0}" y2="1">${colours
    .map((colour, index) => `<stop offset="${index / (colours.length - 1)}" stop-color="${colour}"/>`)
    .join('')}</linearGradient>`;

const minaret = (x: number, top: number, width: number) =>
  `M${x} 600V${top + 60}h-6v-12h6V${top + 24}q${width / 2} -10 ${width / 2} -34q0 24 ${width / 2} 34V${top + 48}h6v12h-6V600z`;

const dome = (x: number, base: number, radius: number) =>
  `M${x - radius} ${base}c${-radius * 0.25} ${-radius * 0.9} ${radius * 0.75} ${-radius * 0.95} ${radius} ${-radius * 1.6}c${radius * 0.25} ${radius * 0.65} ${radius * 1.25} ${radius * 0.7} ${radius} ${radius * 1.6}z`;

const mosque = (colour: string) =>
  `<path fill="${colour}" d="${dome(555, 450, 105)}M430 450h250v150H430z${dome(395, 500, 48)}M330 500h130v100H330z${dome(715, 500, 48)}M650 500h130v100H650z${minaret(270, 260, 34)}${minaret(806, 260, 34)}"/>`;

function sky(moment: Moment): string {
  const { colours, ground, sun } = skies[moment];
  const night = !sun;
  return svg(
    1110,
    600,
    `<defs>${gradient('sky', colours)}<radialGradient id="glow"><stop offset="0" stop-color="#fff7dd"/><stop offset=".22" stop-color="#fff2c8" stop-opacity=".85"/><stop offset="1" stop-color="#fff2c8" stop-opacity="0"/></radialGradient></defs>
<path fill="url(#sky)" d="M0 0h1110v600H0z"/>
${night ? stars.map(([x, y, r]) => `<circle cx="${x}" cy="${y}" r="${r}" fill="#fff" opacity=".8"/>`).join('') : ''}
${sun ? `<circle cx="${sun[0]}" cy="${sun[1]}" r="170" fill="url(#glow)"/>` : '<path fill="#fdf3cf" d="M905 215a52 52 0 1 0 42 84a44 44 0 0 1-42-84z"/>'}
<path fill="${ground}" opacity=".35" d="M0 500q180-70 380-30t360 0 370-20v150H0z"/>
${mosque(ground)}<path fill="${ground}" d="M0 560q280-36 560-16t550 4v52H0z"/>`,
  );
}

/** The plate that the countdown stands on; the tall one carries an arch over it. */
function plate(tall: boolean): string {
  const shadow =
    '<defs><filter id="s" x="-10%" y="-10%" width="120%" height="130%"><feDropShadow dx="0" dy="6" stdDeviation="9" flood-opacity=".28"/></filter></defs>';
  if (!tall)
    return svg(
      700,
      280,
      `${shadow}<rect x="24" y="16" width="652" height="236" rx="44" fill="#fff" fill-opacity=".94" filter="url(#s)"/>`,
    );
  return svg(
    640,
    440,
    `${shadow}<path fill="#fff" fill-opacity=".94" filter="url(#s)" d="M24 412V236c0-26 18-44 44-48c110-18 214-60 252-164c38 104 142 146 252 164c26 4 44 22 44 48v176a0 0 0 0 1 0 0H24z"/><path fill="none" stroke="#c9a64b" stroke-width="3" opacity=".55" d="M44 396V240c0-18 12-30 30-33c108-18 206-60 246-148c40 88 138 130 246 148c18 3 30 15 30 33v156z"/>`,
  );
}

/** Eight-pointed stars in rows, faint enough to lie under a text. */
const pattern = (width: number, height: number) => {
  const star = (x: number, y: number) => `M${x - 26} ${y - 26}h52v52h-52zM${x} ${y - 37}l37 37-37 37-37-37z`;
  const rows = Array.from({ length: Math.ceil(height / 92) + 1 }, (_, row) =>
    Array.from({ length: Math.ceil(width / 92) + 1 }, (_, column) => star(column * 92, row * 92)).join(''),
  );
  return `<path fill="none" stroke="#fff" stroke-opacity=".13" stroke-width="2" d="${rows.join('')}"/>`;
};

const coloursOf = (variant: string) => {
  const edition = Object.values(editions).find(row => row.variant === variant) ?? editions.novaren;
  return [edition.lightGradientColor, edition.themeColor] as const;
};

const escaped = (text: string) => text.replace(/[&<>"]/g, sign => `&#${sign.charCodeAt(0)};`);

type Shape = (name: IconName, colour: string, look?: { weight?: number; tint?: number }) => string;

const placed = (shape: string, x: number, y: number, side: number) =>
  `<g transform="translate(${x} ${y}) scale(${side / 24})">${shape}</g>`;

function banner(shape: Shape, { title, line, glyph, variant }: Wish): string {
  const words = (text: string, y: number, size: number, weight: number) =>
    `<text x="64" y="${y}" font-family="Inter, Roboto, Arial, sans-serif" font-size="${size}" font-weight="${weight}" fill="#fff">${escaped(text)}</text>`;
  return svg(
    1080,
    600,
    `<defs>${gradient('b', coloursOf(variant), true)}</defs><path fill="url(#b)" d="M0 0h1080v600H0z"/>${pattern(1080, 600)}
<circle cx="880" cy="330" r="190" fill="#fff" fill-opacity=".14"/>${placed(shape(glyph, '#fff', { weight: 1.1 }), 740, 190, 280)}
${words(title, 290, 62, 800)}${words(line, 356, 33, 400)}`,
  );
}

/** Low and wide, for the places between the sections. */
function strip(shape: Shape, { title, line, glyph, variant }: Wish): string {
  return svg(
    1080,
    270,
    `<defs>${gradient('b', [...coloursOf(variant)].reverse(), true)}</defs><path fill="url(#b)" d="M0 0h1080v270H0z"/>${pattern(1080, 270)}
${placed(shape(glyph, '#fff', { weight: 1.3 }), 60, 60, 150)}
<g font-family="Inter, Roboto, Arial, sans-serif" fill="#fff"><text x="260" y="130" font-size="50" font-weight="800">${escaped(title)}</text><text x="260" y="184" font-size="31">${escaped(line)}</text></g>`,
  );
}

const hues = ['#24506b', '#6b4a24', '#2f5d3a', '#5a2f52', '#374a8c', '#8a4b32'] as const;

/** A picture for news and videos. */
function still(shape: Shape, { glyph, number, play }: Wish): string {
  const colour = hues[number % hues.length] ?? hues[0];
  const button = play
    ? '<circle cx="300" cy="240" r="62" fill="#fff" fill-opacity=".92"/><path d="M282 208v64l52-32z" fill="#1c1f23"/>'
    : placed(shape(glyph, '#fff', { weight: 1.1 }), 190, 130, 220);
  return svg(
    600,
    480,
    `<defs>${gradient('p', ['#ffffff', colour])}</defs><path fill="${colour}" d="M0 0h600v480H0z"/><path fill="url(#p)" opacity=".28" d="M0 0h600v480H0z"/>${pattern(600, 480)}${button}`,
  );
}

type Wish = {
  title: string;
  line: string;
  glyph: IconName;
  variant: string;
  number: number;
  play: boolean;
};

/** Draws what an address made by `drawingAt` names; nothing for any other. */
export async function drawing(name: string, query: Record<string, string>): Promise<string | undefined> {
  if (name === 'plate') return plate(query.tall === 'true');
  if (Object.hasOwn(skies, name)) return sky(name as Moment);
  // The shapes come with the drawing tools, which take a while to load.
  const { icon, shapes } = await import('../scripts/draw/lineIcons.ts');
  const glyph = Object.hasOwn(shapes, query.glyph ?? '') ? (query.glyph as IconName) : 'mosque';
  if (name === 'tile') {
    const { tile, tiles } = await import('../scripts/draw/icons.ts');
    const known = Object.values(tiles).find(row => row[0] === glyph);
    return svg(192, 192, tile(known ?? [glyph, '#5b8def', '#2f5fc4'], 192));
  }
  const kinds = { banner, strip, still };
  const kind = Object.hasOwn(kinds, name) ? kinds[name as keyof typeof kinds] : undefined;
  return kind?.(icon, {
    title: query.title ?? '',
    line: query.line ?? '',
    variant: query.variant ?? '',
    number: Number(query.number) || 0,
    play: query.play === 'true',
    glyph,
  });
}

/** Where a drawing can be fetched. */
export function drawingAt(
  origin: string,
  name: Moment | 'plate' | 'banner' | 'strip' | 'tile' | 'still',
  wish: Partial<Wish> & { tall?: boolean; f?: 'auto' } = {},
): string {
  const query = new URLSearchParams(Object.entries(wish).map(([key, value]) => [key, String(value)]));
  return `${origin}/service/files/drawn/${name}.svg${query.size ? `?${query}` : ''}`;
}
