import { FontWeight, type SkCanvas, Skia, TextAlign } from '@shopify/react-native-skia';
import { shadow, type WrittenText } from './writing';

/** Writes a text with the phone's own fonts. */
export function write(canvas: SkCanvas, { text, color, middle, height, room }: WrittenText) {
  const paragraph = Skia.ParagraphBuilder.Make({ textAlign: TextAlign.Center })
    .pushStyle({
      color: Skia.Color(color),
      fontSize: height,
      fontStyle: { weight: FontWeight.Bold },
      shadows: [{ color: Skia.Color(shadow.color), blurRadius: height * shadow.blur }],
    })
    .addText(text)
    .build();
  paragraph.layout(room);
  paragraph.paint(canvas, middle.x - room / 2, middle.y - paragraph.getHeight() / 2);
}
