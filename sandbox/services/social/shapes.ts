/** The sizes of people's pictures, by their folder. */
export const postShapes = {
  upright: [1080, 1350],
  square: [1080, 1080],
  wide: [1080, 720],
  photos: [1000, 660],
} as const;

/** The sizes of clips, by the beginning of their names. */
export const clipShapes = { upright: [576, 1024], square: [640, 640], wide: [640, 360] } as const;

/** The size of a picture or clip by the shape that its name begins with. */
export function sizeOf(name: string, shapes: Record<string, readonly [width: number, height: number]>) {
  const size = shapes[/^\w+/.exec(name)?.[0] ?? ''];
  if (!size) throw new Error(`${name} begins with no known shape`);
  return { width: size[0], height: size[1] };
}
