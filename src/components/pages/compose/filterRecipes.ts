import { FilterMode, ImageFormat, MipmapMode, type SkImage, Skia } from '@shopify/react-native-skia';

/**
 * The numbers that mix a filter's red, green and blue. Each has five: shares of red, green, blue and opacity, and the
 * light that is added.
 */
type Recipe = readonly number[];

/** The phone's own filters, in the order in which users see them. */
export const phoneFilters: readonly { name: string; recipe: Recipe }[] = [
  { name: 'orignal', recipe: [1, 0, 0, 0, 0, 0, 1, 0, 0, 0, 0, 0, 1, 0, 0] },
  { name: 'walden', recipe: [0.88, 0.05, 0.02, 0, 0.05, 0.02, 0.96, 0.04, 0, 0.05, 0.02, 0.14, 0.86, 0, 0.1] },
  { name: 'brannan', recipe: [1.12, 0.12, -0.08, 0, -0.06, 0.06, 1.04, 0.04, 0, -0.05, 0.12, 0.1, 0.72, 0, -0.02] },
  { name: 'valencia', recipe: [1.02, 0.08, 0, 0, 0.04, 0.04, 0.96, 0.02, 0, 0.03, 0.04, 0.08, 0.76, 0, 0.06] },
  { name: 'sepia', recipe: [0.393, 0.769, 0.189, 0, 0, 0.349, 0.686, 0.168, 0, 0, 0.272, 0.534, 0.131, 0, 0] },
  { name: 'warm', recipe: [1.14, 0.04, 0, 0, 0.01, 0.02, 1.02, 0, 0, 0, 0, 0.02, 0.84, 0, 0] },
  { name: 'saturate', recipe: [1.47, -0.43, -0.04, 0, 0, -0.13, 1.17, -0.04, 0, 0, -0.13, -0.43, 1.56, 0, 0] },
];

function painted(photo: SkImage, recipe: Recipe, size: { width: number; height: number }, zoom: number) {
  const surface = Skia.Surface.Make(size.width, size.height);
  if (!surface) throw new Error('There is no room for the photo');
  const paint = Skia.Paint();
  paint.setColorFilter(Skia.ColorFilter.MakeMatrix([...recipe, 0, 0, 0, 1, 0]));
  const canvas = surface.getCanvas();
  // Puts the photo's middle into the canvas's middle.
  canvas.translate((size.width - photo.width() * zoom) / 2, (size.height - photo.height() * zoom) / 2);
  canvas.scale(zoom, zoom);
  canvas.drawImageOptions(photo, 0, 0, FilterMode.Linear, MipmapMode.Linear, paint);
  surface.flush();
  return surface.makeImageSnapshot().encodeToBase64(ImageFormat.JPEG, 90);
}

/** A square of this many pixels, filled with the filtered photo. */
export const squareOf = (photo: SkImage, recipe: Recipe, side: number): string =>
  `data:image/jpeg;base64,${painted(photo, recipe, { width: side, height: side }, side / Math.min(photo.width(), photo.height()))}`;

/** The whole photo with its filter, as JPEG in Base64. */
export const filterPhoto = (photo: SkImage, recipe: Recipe): string =>
  painted(photo, recipe, { width: photo.width(), height: photo.height() }, 1);
