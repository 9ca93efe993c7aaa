import type { Box, Point } from './cropBox';

/** The changes that can be made to a photo. Places and lengths are in pixels of the photo as it was then. */
export type Edit =
  | { does: 'turn' }
  | { does: 'crop'; box: Box }
  | { does: 'line'; color: string; width: number; points: readonly Point[] }
  | { does: 'text'; color: string; text: string; middle: Point; height: number; room: number };

/** The colours that one can draw and write with. */
export const inks = [
  { name: 'black', color: '#000000' },
  { name: 'grey', color: '#808080' },
  { name: 'silver', color: '#a9a9a9' },
  { name: 'white', color: '#FFFFFE' },
  { name: 'blue', color: '#0000ff' },
  { name: 'green', color: '#00ff00' },
  { name: 'red', color: '#ff0000' },
  { name: 'yellow', color: '#ffff00' },
  { name: 'orange', color: '#ffa500' },
  { name: 'purple', color: '#800080' },
  { name: 'cyan', color: '#00ffff' },
  { name: 'brown', color: '#a52a2a' },
  { name: 'pink', color: '#ff00ff' },
] as const;

export type Ink = (typeof inks)[number]['color'];
