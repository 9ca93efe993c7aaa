export type Size = { width: number; height: number };

/**
 * The place of a photo on the screen. At scale 1 all of it is seen; `x` and `y` are the distance of its middle from the
 * screen's.
 */
type ZoomPlace = { scale: number; x: number; y: number };

export const HOME: ZoomPlace = { scale: 1, x: 0, y: 0 };

const between = (low: number, value: number, high: number) => {
  'worklet';
  return Math.min(high, Math.max(low, value));
};

/** The largest size at which the photo isn't cropped. */
export function fitted(photo: Size, box: Size): Size {
  const scale = Math.min(box.width / photo.width, box.height / photo.height);
  return { width: photo.width * scale, height: photo.height * scale };
}

/** Zooms so that the point under the fingers stays there; `from` and `to` are measured from the screen's middle. */
export function zoomed(place: ZoomPlace, scale: number, from: { x: number; y: number }, to = from): ZoomPlace {
  'worklet';
  const growth = scale / place.scale;
  return { scale, x: to.x - (from.x - place.x) * growth, y: to.y - (from.y - place.y) * growth };
}

/** The nearest place where the photo leaves no more of the screen empty than it has to. */
export function settled({ scale, x, y }: ZoomPlace, photo: Size, box: Size, most: number): ZoomPlace {
  'worklet';
  const settledScale = between(1, scale, most);
  const roomX = Math.max(0, (photo.width * settledScale - box.width) / 2);
  const roomY = Math.max(0, (photo.height * settledScale - box.height) / 2);
  return { scale: settledScale, x: between(-roomX, x, roomX), y: between(-roomY, y, roomY) };
}

/**
 * The index of the photo after a drag to `at`. A quick flick turns to the next one, however short it is; a slow drag
 * has to pass half of the way.
 */
export function turnedTo(from: number, at: number, speed: number, count: number): number {
  'worklet';
  const next = Math.abs(speed) > 200 ? from - Math.sign(speed) : Math.round(at);
  return between(Math.max(0, from - 1), next, Math.min(count - 1, from + 1));
}

/** Slower than this, in points a second, a finger has come to rest. */
const RESTING = 50;

/**
 * The index of the photo that follows a finger that has moved by `x`: the next one on its way, however short that was.
 */
export function turnedBy(from: number, x: number, speed: number, count: number): number {
  'worklet';
  const way = Math.abs(speed) > RESTING ? speed : x;
  return between(0, from - Math.sign(way), count - 1);
}
