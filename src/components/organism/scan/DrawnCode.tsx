import encodeQR from 'qr';
import { Picture } from '@/components/organism/Picture';

/** The white edge around a code, in squares of the code: with less, some readers don't see where it begins. */
const EDGE = 4;

/** Draws the dark squares of a row as bars. */
const barsOf = (row: readonly boolean[], y: number) =>
  [...row.map(Number).join('').matchAll(/1+/g)].map(
    ({ 0: bar, index }) => `M${index} ${y}h${bar.length}v1h-${bar.length}z`,
  );

function pictureOf(text: string): string {
  const rows = encodeQR(text, 'raw', { border: EDGE });
  const path = rows.flatMap(barsOf).join('');
  const size = rows.length;
  const ground = `<path fill="#fff" d="M0 0h${size}v${size}h-${size}z"/>`;
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${size} ${size}" shape-rendering="crispEdges">${ground}<path d="${path}"/></svg>`;
}

type Props = {
  text: string;
  /** The code's name for screen readers. */
  label: string;
  size?: number;
};

/** Shows a text as a QR code. */
export const DrawnCode = ({ text, label, size = 200 }: Props) => (
  <Picture
    source={{ uri: `data:image/svg+xml;base64,${btoa(pictureOf(text))}` }}
    style={{ width: size, height: size }}
    alt={label}
  />
);
