import { number } from '../../src/api/read.ts';
import { type Drawn, isText, textOf } from './drawn.ts';

/** The width of a letter as a part of its height: exact enough to find the end of a line. */
function widthOf(letter: string): number {
  // Icons, emojis and letters of other scripts are as wide as they are high.
  if (letter > '\u2e80') return 1;
  if (/[iljtfr.,;:!|'()[\] ]/.test(letter)) return 0.28;
  if (/[mwMW@%]/.test(letter)) return 0.86;
  return /[A-Z]/.test(letter) ? 0.64 : 0.54;
}

/** The number of lines of a text in a given width, and the width of the longest one. */
function breakLines(text: string, size: number, room: number) {
  let [lines, widest] = [0, 0];
  for (const paragraph of text.split('\n')) {
    let line = 0;
    lines += 1;
    for (const word of paragraph.split(/(?<= )/)) {
      const width = [...word].reduce((sum, letter) => sum + widthOf(letter) * size, 0);
      if (line > 0 && line + width > room) {
        lines += 1;
        line = 0;
      }
      // A word that is longer than a line breaks too.
      lines += Math.max(0, Math.ceil((line + width) / room) - 1);
      line += width;
      widest = Math.max(widest, Math.min(line, room));
    }
  }
  return { lines, widest };
}

const styleOf = (drawn: Drawn, name: string): number | undefined =>
  number(drawn.props[name]) ??
  drawn.children
    .filter(isText)
    .map(child => styleOf(child, name))
    .find(Boolean);

/** The size of a text or a field, if it has at most this width. */
export function textSize(drawn: Drawn, room: number) {
  const size = styleOf(drawn, 'fontSize') ?? 14;
  const text = textOf(drawn) || String(drawn.props.text ?? drawn.props.placeholder ?? '') || ' ';
  const { lines, widest } = breakLines(text, size, room);
  const shown = Math.min(lines, number(drawn.props.numberOfLines) || lines);
  return { width: widest, height: shown * (styleOf(drawn, 'lineHeight') ?? size * 1.17) };
}
