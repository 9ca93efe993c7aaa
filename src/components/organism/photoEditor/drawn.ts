/*
 * Turns a photo into recorded drawing commands, applies edits to it and encodes the result. A file
 * is opened as an image, wrapped once as a picture, and each edit then records a new picture that
 * replays the one before it. The earlier picture is left as it was, so a caller can keep it to
 * undo a step. Pixels are made only at the end, when the last picture is drawn on a surface.
 */
import {
  FilterMode,
  ImageFormat,
  MipmapMode,
  PaintStyle,
  type SkCanvas,
  type SkImage,
  Skia,
  type SkPicture,
  StrokeCap,
  StrokeJoin,
} from '@shopify/react-native-skia';
import type { FileAddress } from '@/platform/address';
import { write } from '@/platform/drawing/write';
import type { Size } from '../zoom';
import type { Point } from './cropBox';
import type { Edit } from './edits';

/** A photo as it looks now. It is kept as drawing commands, so it stays sharp at every size. */
export type Drawn = Size & { picture: SkPicture };

function drawn({ width, height }: Size, draw: (canvas: SkCanvas) => void): Drawn {
  const recorder = Skia.PictureRecorder();
  draw(recorder.beginRecording(Skia.XYWHRect(0, 0, width, height)));
  return { width, height, picture: recorder.finishRecordingAsPicture() };
}

export const photoDrawn = (photo: SkImage): Drawn =>
  drawn({ width: photo.width(), height: photo.height() }, canvas =>
    canvas.drawImageOptions(photo, 0, 0, FilterMode.Linear, MipmapMode.Linear),
  );

/** A line through the points, with its corners rounded. */
function lineThrough([first = { x: 0, y: 0 }, ...points]: readonly Point[]) {
  // The curve runs between the midpoints of neighbouring points, with the points themselves as
  // control points. For (0,0), (10,0), (10,10) it goes straight to (5,0), bends around (10,0) to
  // (10,5) and ends with a straight piece to (10,10).
  const path = Skia.PathBuilder.Make().moveTo(first.x, first.y);
  let last = first;
  for (const point of points) {
    path.quadTo(last.x, last.y, (last.x + point.x) / 2, (last.y + point.y) / 2);
    last = point;
  }
  // A tap leaves a dot.
  return path.lineTo(last.x, last.y + (points.length ? 0 : 0.1)).build();
}

/** The photo after one more edit. */
export function edited({ picture, ...size }: Drawn, edit: Edit): Drawn {
  switch (edit.does) {
    case 'turn':
      return drawn({ width: size.height, height: size.width }, canvas => {
        // Turns clockwise, which alone would put the photo left of the canvas, so it is first
        // moved right by its old height. A photo of 300 by 400 becomes 400 by 300, and its upper
        // left corner lands at (400, 0).
        canvas.translate(size.height, 0);
        canvas.rotate(90, 0, 0);
        canvas.drawPicture(picture);
      });
    case 'crop':
      return drawn(edit.box, canvas => {
        // Brings the box's corner to the origin, as the new picture starts at (0, 0) whatever the
        // box's place was.
        canvas.translate(-edit.box.x, -edit.box.y);
        canvas.drawPicture(picture);
      });
    case 'line':
      return drawn(size, canvas => {
        const paint = Skia.Paint();
        paint.setAntiAlias(true);
        paint.setStyle(PaintStyle.Stroke);
        paint.setStrokeCap(StrokeCap.Round);
        paint.setStrokeJoin(StrokeJoin.Round);
        paint.setStrokeWidth(edit.width);
        paint.setColor(Skia.Color(edit.color));
        // The photo goes first, or it would cover the line.
        canvas.drawPicture(picture);
        canvas.drawPath(lineThrough(edit.points), paint);
      });
    case 'text':
      return drawn(size, canvas => {
        canvas.drawPicture(picture);
        write(canvas, edit);
      });
  }
}

/** The photo with all that was drawn on it, as JPEG in Base64. */
export function asJpeg({ picture, width, height }: Drawn): string {
  // A crop can leave fractions in the size, and a surface has whole pixels.
  const surface = Skia.Surface.Make(Math.round(width), Math.round(height));
  if (!surface) throw new Error('There is no room for the photo');
  surface.getCanvas().drawPicture(picture);
  surface.flush();
  return surface.makeImageSnapshot().encodeToBase64(ImageFormat.JPEG, 90);
}

export async function openPhoto(uri: FileAddress): Promise<SkImage> {
  const photo = Skia.Image.MakeImageFromEncoded(await Skia.Data.fromURI(uri));
  if (!photo) throw new Error('The photo could not be read');
  return photo;
}
