/** Pictures of goods, as photographed by shops and by people at home. */
import { svg } from '../kit.ts';
import { chance } from '../scenery.ts';
import { food } from './food.ts';
import { gear } from './gear.ts';
import { home } from './home.ts';
import { dark, type Look, light, many, mixed, moved, type Thing, turned } from './paint.ts';
import { wear } from './wear.ts';

/**
 * On a shared name the later table wins, so a thing in `gear` would replace one in `food`.
 * `satisfies` checks that each entry is a Thing yet keeps the exact keys, from which ThingName is
 * made.
 */
export const things = { ...food, ...wear, ...home, ...gear } satisfies Record<string, Thing>;
export type ThingName = keyof typeof things;

/**
 * Own keys only: an inherited name such as "toString" is refused, so a name that passes can be
 * looked up in `things` and called.
 */
export const isThing = (name: string): name is ThingName => Object.hasOwn(things, name);

const run = (id: string, from: string, to: string) =>
  `<linearGradient id="${id}" x2="0" y2="1"><stop stop-color="${from}"/><stop offset="1" stop-color="${to}"/></linearGradient>`;

/** A shadow that fades towards its edge. A blur would look the same and take three times as long. */
const faint = (id: string, colour: string, strength: number) =>
  `<radialGradient id="${id}"><stop offset=".45" stop-color="${colour}" stop-opacity="${strength}"/><stop offset="1" stop-color="${colour}" stop-opacity="0"/></radialGradient>`;

/**
 * Centred on 176, the line on which things stand. It has to come before the thing in the string,
 * or it would lie over its foot.
 */
const shadow = () =>
  `${faint('under', '#1a120c', 0.42)}<ellipse cx="100" cy="176" rx="78" ry="10" fill="url(#under)"/>`;

/** A photographer's table: the ground runs up into the wall. */
const studio = (tint: string) =>
  `${run('wall', light(tint, 0.9), light(tint, 0.72))}<path d="M0 0H200V200H0Z" fill="url(#wall)"/>`;

const boards = (wall: string, wood: string) => {
  // The wall adds only its length, 7 for "#rrggbb", so the seed follows the wood: two walls over
  // the same wood get the same seed.
  const next = chance(wall.length + Number.parseInt(wood.slice(1), 16));
  // Sixteen rows, 3 apart from 152 to 197, which keeps the grain on the floor.
  const grain = many(16, n => {
    const [x, long] = [next() * 160, 20 + next() * 70];
    return `<path d="M${x.toFixed(0)} ${(152 + n * 3).toFixed(0)}h${long.toFixed(0)}" stroke="${dark(wood, 0.35)}" stroke-width=".8" opacity=".35"/>`;
  });
  // The floor starts at 148 and covers the last two units of the wall and of the pale slanting
  // band, so no gap shows between them.
  return `${run('wall', light(wall, 0.62), light(wall, 0.36))}${run('wood', wood, dark(wood, 0.22))}<path d="M0 0H200V150H0Z" fill="url(#wall)"/><path d="M18 0H70L40 150H-12Z" fill="#fff" opacity=".2"/><path d="M0 148H200V200H0Z" fill="url(#wood)"/>${grain}`;
};

/**
 * The nine joints stand 26 apart at the wall and 52 apart at the front edge, which makes the floor
 * recede; the middle one, n = 4, runs straight down at x = 100. The strip drawn last hides the
 * seam at 144.
 */
const tiles = (wall: string) =>
  `${run('wall', light(wall, 0.55), light(wall, 0.7))}<path d="M0 0H200V144H0Z" fill="url(#wall)"/><path d="M0 144H200V200H0Z" fill="#ded9d0"/>${many(9, n => `<path d="M${100 + (n - 4) * 26} 144L${100 + (n - 4) * 52} 200" stroke="#b9b2a6" stroke-width="1"/>`)}<path d="M0 160H200M0 180H200" stroke="#b9b2a6" stroke-width="1"/><path d="M0 140H200V145H0Z" fill="#f6f3ec"/>`;

const grass = (seed: string) => {
  const next = chance(seed.length * 7 + Number.parseInt(seed.slice(1), 16));
  const blades = many(70, () => {
    // Each blade draws three numbers in turn: x, y and then the one for its colour. Another call
    // in between would shift all blades after it.
    const [x, y] = [next() * 200, 146 + next() * 54];
    return `<path d="M${x.toFixed(0)} ${y.toFixed(0)}q1 -5 3 -7" stroke="${next() > 0.5 ? '#7fbf6a' : '#4a8f4a'}" stroke-width="1.2" fill="none"/>`;
  });
  // One gradient serves three trees of different sizes, as it is measured by each circle's own
  // box. The lawn follows them and hides their lower parts.
  return `${run('wall', '#cfe8f2', '#eaf5ec')}${run('lawn', '#79b866', '#4f9250')}<path d="M0 0H200V150H0Z" fill="url(#wall)"/>${faint('tree', '#8fc48a', 1)}<circle cx="30" cy="128" r="42" fill="url(#tree)"/><circle cx="84" cy="136" r="32" fill="url(#tree)"/><circle cx="168" cy="124" r="48" fill="url(#tree)"/><path d="M0 144Q100 136 200 146V200H0Z" fill="url(#lawn)"/>${blades}`;
};

/**
 * Takes the finished drawing of the thing, which a scene may repeat, turn or enlarge. `moved`
 * scales from the corner before it shifts, so at 1.62 and -62 the middle stays in place (100 *
 * 1.62 - 62 = 100), while the foot at 176 comes to about 227 and is cut off.
 */
type Scene = (thing: string, look: Look) => string;

/** The backgrounds in the order of a shop's pictures; the second four are for people at home. */
const scenes: readonly Scene[] = [
  (thing, { accent }) => studio(accent) + shadow() + thing,
  (thing, { main }) => boards(mixed(main, '#c9d3d8', 0.6), '#b98a5c') + shadow() + thing,
  (thing, { accent }) => studio(accent) + moved(shadow() + thing, -62, -58, 1.62),
  (thing, { main }) =>
    studio(main) +
    [
      [4, 20, 0.62],
      [74, 20, 0.62],
      [23, 36, 0.8],
    ]
      .map(([x = 0, y = 0, scale = 1]) => moved(shadow() + thing, x, y, scale))
      .join(''),
  (thing, { accent }) => boards(accent, '#c79a68') + moved(shadow() + turned(thing, -2, 100, 176), 8, 14, 0.92),
  (thing, { accent }) => tiles(accent) + moved(shadow() + thing, 14, 20, 0.88),
  (thing, { main }) => grass(main) + moved(shadow() + turned(thing, 2, 100, 176), 12, 18, 0.88),
  (thing, { main }) => boards(light(main, 0.3), '#8a6242') + moved(shadow() + thing, -50, -64, 1.5),
];

/** A picture of a thing, 800 square. */
export function shopPicture(name: ThingName, look: Look, view: number): string {
  // Views count from 1 and start again after the last scene: 1 and 9 both give the first. View 0
  // gives index -1, hence no scene and an empty picture.
  const scene = scenes[(view - 1) % scenes.length];
  return svg({ width: 800, height: 800 }, scene?.(things[name](look), look) ?? '', '0 0 200 200');
}

/** The thing alone, for icons. */
export const thingAlone = (name: ThingName, look: Look) =>
  svg({ width: 200, height: 200 }, things[name](look), '0 0 200 200');
