import type { Size } from '../zoom';

export type Point = { x: number; y: number };
export type Box = Point & Size;

/**
 * The edges of a box that the finger holds: -1 the left or upper, 1 the right or lower, 0 neither. Without an edge, it
 * holds the whole box.
 */
type Grip = { x: -1 | 0 | 1; y: -1 | 0 | 1 };

/** How near to an edge a finger has to come down to hold it. */
const REACH = 28;
/** The smallest width and height of a box. */
const LEAST = 48;

const between = (low: number, value: number, high: number) => Math.max(low, Math.min(value, high));

const edgeAt = (place: number, start: number, length: number) =>
  Math.abs(place - start) < REACH ? -1 : Math.abs(place - start - length) < REACH ? 1 : 0;

export const gripAt = (at: Point, box: Box): Grip => ({
  x: edgeAt(at.x, box.x, box.width),
  y: edgeAt(at.y, box.y, box.height),
});

/** One side of the box after a drag: where it starts, and its length. */
function pulled(start: number, length: number, edge: -1 | 0 | 1, isHeld: boolean, by: number, room: number) {
  const end = start + length;
  if (edge === -1) {
    const moved = between(0, start + by, end - LEAST);
    return [moved, end - moved] as const;
  }
  if (edge === 1) return [start, between(start + LEAST, end + by, room) - start] as const;
  return [isHeld ? start : between(0, start + by, room - length), length] as const;
}

/** The box after a drag; it stays inside the photo. */
export function dragged(box: Box, grip: Grip, by: Point, room: Size): Box {
  const isHeld = grip.x !== 0 || grip.y !== 0;
  const [x, width] = pulled(box.x, box.width, grip.x, isHeld, by.x, room.width);
  const [y, height] = pulled(box.y, box.height, grip.y, isHeld, by.y, room.height);
  return { x, y, width, height };
}

/** The largest box of a shape, told as width by height, in the middle of the photo. */
export function shaped(shape: number, room: Size): Box {
  const width = Math.min(room.width, room.height * shape);
  const height = width / shape;
  return { x: (room.width - width) / 2, y: (room.height - height) / 2, width, height };
}
