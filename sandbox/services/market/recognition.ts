/**
 * Recognises the thing on a photo by the directions of its outlines, which stay the same in other colours and in the
 * dark.
 */
import sharp from 'sharp';
import { isThing, type ThingName, things } from '../../../scripts/draw/goods/shopPicture.ts';
import { svg } from '../../../scripts/draw/kit.ts';

type Box = { left: number; top: number; width: number; height: number };
type Outline = { directions: Float32Array; ratio: number };

/** The width and height to which photos are reduced, in points of three bytes. */
const side = 128;
const whole: Box = { left: 0, top: 0, width: side, height: side };
const cells = 8;
const steps = 9;
/** The least similarity for a match. */
const enough = 0.6;

const placeOf = (x: number, y: number) => (y * side + x) * 3;

/** The box around the thing on a photo: the part that can't be reached from the edges without a change of colour. */
function motifIn(colours: Uint8Array, { left, top, width, height }: Box): Box | undefined {
  const [right, bottom] = [left + width - 1, top + height - 1];
  const isGround = new Uint8Array(side * side);
  const waiting: [number, number][] = [];
  const reach = (x: number, y: number, from?: number) => {
    if (x < left || x > right || y < top || y > bottom || isGround[y * side + x]) return;
    const place = placeOf(x, y);
    const step = (n: number) =>
      from === undefined ? 0 : Math.abs((colours[place + n] ?? 0) - (colours[from + n] ?? 0));
    if (step(0) + step(1) + step(2) >= 30) return;
    isGround[y * side + x] = 1;
    waiting.push([x, y]);
  };
  for (let x = left; x <= right; x++) for (const y of [top, bottom]) reach(x, y);
  for (let y = top; y <= bottom; y++) for (const x of [left, right]) reach(x, y);
  for (let next = waiting.pop(); next; next = waiting.pop()) {
    const [x, y] = next;
    const from = placeOf(x, y);
    for (const [toX, toY] of [
      [x - 1, y],
      [x + 1, y],
      [x, y - 1],
      [x, y + 1],
    ] as const)
      reach(toX, toY, from);
  }
  const across = new Uint8Array(side);
  const down = new Uint8Array(side);
  for (let y = top; y <= bottom; y++)
    for (let x = left; x <= right; x++)
      if (!isGround[y * side + x]) {
        across[x] = (across[x] ?? 0) + 1;
        down[y] = (down[y] ?? 0) + 1;
      }
  // Rows and columns with fewer points contain only specks.
  const isFilled = (count: number) => count > 2;
  const [x, y] = [across.findIndex(isFilled), down.findIndex(isFilled)];
  const box = {
    left: x,
    top: y,
    width: across.findLastIndex(isFilled) - x + 1,
    height: down.findLastIndex(isFilled) - y + 1,
  };
  return x >= 0 && y >= 0 && Math.min(box.width, box.height) > side / 10 ? box : undefined;
}

/**
 * The strength of outlines by direction, for each part of the box, relative to their average and scaled to length one.
 */
function outlineOf(colours: Uint8Array, box: Box, ratio = 1): Outline {
  const found = new Float32Array(cells * cells * steps);
  const inside = (place: number) => Math.min(side - 1, Math.max(0, place));
  const grey = (x: number, y: number) => {
    const place = placeOf(inside(x), inside(y));
    return (colours[place] ?? 0) * 0.3 + (colours[place + 1] ?? 0) * 0.59 + (colours[place + 2] ?? 0) * 0.11;
  };
  for (let y = 0; y < box.height; y++)
    for (let x = 0; x < box.width; x++) {
      const [atX, atY] = [box.left + x, box.top + y];
      const [rise, fall] = [grey(atX + 1, atY) - grey(atX - 1, atY), grey(atX, atY + 1) - grey(atX, atY - 1)];
      const strength = Math.hypot(rise, fall);
      if (strength < 6) continue;
      const direction = Math.floor((Math.atan2(fall, rise) / Math.PI + 1) * steps) % steps;
      // Each point counts for the four cells around it, so that a small shift changes little.
      const [column, row] = [(x / box.width) * cells - 0.5, (y / box.height) * cells - 0.5];
      for (const toColumn of [Math.floor(column), Math.floor(column) + 1])
        for (const toRow of [Math.floor(row), Math.floor(row) + 1]) {
          if (Math.min(toColumn, toRow) < 0 || Math.max(toColumn, toRow) >= cells) continue;
          const share = (1 - Math.abs(column - toColumn)) * (1 - Math.abs(row - toRow));
          const place = (toRow * cells + toColumn) * steps + direction;
          found[place] = (found[place] ?? 0) + Math.sqrt(strength) * share;
        }
    }
  const levelled = found.map(Math.sqrt);
  const average = levelled.reduce((sum, value) => sum + value, 0) / levelled.length;
  const length = Math.hypot(...levelled.map(value => value - average)) || 1;
  return { directions: levelled.map(value => (value - average) / length), ratio: (box.width / box.height) * ratio };
}

const likeness = (one: Outline, other: Outline) =>
  one.directions.reduce((sum, value, n) => sum + value * (other.directions[n] ?? 0), 0) -
  Math.abs(Math.log(one.ratio / other.ratio)) / 4;

const looks = [
  { main: '#d0443e', accent: '#3f74c9', word: 'Nusa' },
  { main: '#dcc7a1', accent: '#2f8f6b', word: 'Hutan Raya' },
];

const drawnOutlines = () =>
  Promise.all(
    Object.keys(things)
      .filter(isThing)
      .flatMap(name => looks.map(look => ({ name, drawn: things[name](look) })))
      .map(async ({ name, drawn }): Promise<[ThingName, Outline]> => {
        const picture = svg(
          { width: side, height: side },
          `<path d="M-10 -10H210V210H-10Z" fill="#fff"/>${drawn}`,
          '-10 -10 220 220',
        );
        const colours = await sharp(Buffer.from(picture)).removeAlpha().raw().toBuffer();
        return [name, outlineOf(colours, motifIn(colours, whole) ?? whole)];
      }),
  );

let known: ReturnType<typeof drawnOutlines> | undefined;

/** The thing on a photo; undefined if the market has no such thing. */
export async function thingOn(photo: Uint8Array): Promise<ThingName | undefined> {
  known ??= drawnOutlines();
  const picture = sharp(photo).rotate().flatten({ background: '#fff' });
  const { width, height } = await picture.metadata();
  const small = picture.resize(side, side, { fit: 'fill' }).normalise().removeAlpha().toColourspace('srgb');
  // The blurred copy hides the outlines of boards and grass behind the thing.
  const sharpAndSoft = await Promise.all([small.clone().raw().toBuffer(), small.clone().blur(1.2).raw().toBuffer()]);
  const seen = sharpAndSoft.flatMap(colours => {
    const motif = motifIn(colours, whole);
    // A picture on a page is cropped twice.
    const boxes = motif ? [motif, motifIn(colours, motif)] : [whole];
    return boxes.flatMap(box => (box ? outlineOf(colours, box, width / height) : []));
  });
  const [best] = (await known)
    .map(([name, outline]) => ({ name, points: Math.max(...seen.map(each => likeness(each, outline))) }))
    .sort((a, b) => b.points - a.points);
  return best && best.points > enough ? best.name : undefined;
}
