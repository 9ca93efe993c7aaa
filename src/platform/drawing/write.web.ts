import { type SkCanvas, Skia } from '@shopify/react-native-skia';
import { shadow, type WrittenText } from './writing';

const LINE = 1.25;

/** Breaks a text between words into lines that fit. */
function linesOf(text: string, fits: (line: string) => boolean): string[] {
  const lines: string[] = [];
  for (const paragraph of text.split('\n')) {
    let line = '';
    for (const word of paragraph.split(' ')) {
      const longer = line ? `${line} ${word}` : word;
      if (line && !fits(longer)) lines.push(line);
      line = line && !fits(longer) ? word : longer;
    }
    lines.push(line);
  }
  return lines;
}

/** Writes a text with the browser's own canvas, which knows every script: the drawing library has no fonts here. */
export function write(canvas: SkCanvas, { text, color, middle, height, room }: WrittenText) {
  const page = document.createElement('canvas');
  const pen = page.getContext('2d');
  if (!pen) return;
  const font = `bold ${height}px system-ui, sans-serif`;
  pen.font = font;
  const lines = linesOf(text, line => pen.measureText(line).width <= room);
  page.width = Math.ceil(room);
  page.height = Math.ceil(lines.length * height * LINE);
  Object.assign(pen, { font, fillStyle: color, textAlign: 'center', textBaseline: 'middle' });
  Object.assign(pen, { shadowColor: shadow.color, shadowBlur: height * shadow.blur });
  lines.forEach((line, index) => void pen.fillText(line, room / 2, (index + 0.5) * height * LINE, room));
  const written = Skia.Image.MakeImageFromNativeBuffer(page);
  canvas.drawImage(written, middle.x - page.width / 2, middle.y - page.height / 2);
}
