/*
 * Draws the logos and app icons of the editions and writes them as PNG files. Both drawing
 * functions walk the same list, which joins an edition's colour from the app's settings with its
 * lettering and its symbol, and which calls stop when either row is absent. A logo sets the symbol
 * beside the name and takes its width from the measured text; the app icons place the symbol
 * alone, centred in a square.
 */
import { editions } from '../../src/config/editions.ts';
import { type Look, looks } from './editions.ts';
import { ink, lettering, place, stop, svg, writePng } from './kit.ts';
import { marks } from './marks.ts';

/** Logos are shown up to 30 points high in headers, and 200 points wide on the sign-in page. */
const height = 108;

async function wordmark(mark: string, look: Look, colour: string, plate: boolean): Promise<string> {
  const margin = plate ? 15 : 3;
  const side = height - 2 * margin;
  const gap = side * 0.26;
  const left = plate ? margin * 1.7 : margin;
  const capital = side * (look.over ? 0.46 : 0.6);
  const name = await lettering(look.name, look.style, capital, colour);
  const over =
    look.over && (await lettering(look.over, { ...look.style, weight: 600, spacing: 22 }, side * 0.21, colour));
  const textLeft = left + side + gap;
  // Without a second text the capitals are centred: with margin 3, capital is 61.2 and the
  // baseline 84.6, which leaves 23.4 above and below. With one, the name drops to 100.92, near the
  // foot of the symbol, to make room above it.
  const baseline = look.over ? margin + side * 0.96 : (height + capital) / 2;
  // The wider of the two texts decides, and rounding up keeps its last letter from being cut.
  const width = Math.ceil(textLeft + Math.max(name.width, over ? over.width : 0) + (plate ? margin * 2 : margin));
  return svg(
    { width, height },
    (plate ? `<rect width="${width}" height="${height}" rx="${height * 0.28}" fill="#fff"/>` : '') +
      ink(colour, place(mark, left, margin, side)) +
      name.at(textLeft, baseline - capital) +
      (over ? over.at(textLeft + 1, margin + side * 0.08) : ''),
  );
}

function eachEdition(): { variant: string; look: Look; mark: string; colour: string }[] {
  return Object.values(editions).map(({ variant, themeColor }) => {
    const [look, mark] = [looks[variant], marks[variant]];
    if (!look) stop(`scripts/draw/editions.ts has no row for ${variant}`);
    if (!mark) stop(`scripts/draw/marks.ts has no mark for ${variant}`);
    return { variant, look, mark, colour: themeColor };
  });
}

/**
 * Draws the logos: white for coloured headers, coloured for white pages. An edition with only one has it on a white
 * plate, which works on both.
 */
export async function drawLogos(): Promise<void> {
  for (const { look, mark, colour } of eachEdition()) {
    // An edition with one logo gets it coloured and on the plate. With two, logo is the white one
    // and altLogo the coloured one, both without a plate.
    const single = !look.altLogo;
    writePng(`src/resource/${look.logo}.png`, await wordmark(mark, look, single ? colour : '#fff', single));
    if (look.altLogo) writePng(`src/resource/${look.altLogo}.png`, await wordmark(mark, look, colour, false));
  }
}

/** Draws the app icons in all versions, and the symbol alone on the edition's colours. */
export function drawAppIcons(): void {
  for (const { variant, mark, colour } of eachEdition()) {
    const folder = `assets/editions/${variant}`;
    const glow = `<linearGradient id="light" x1="0" y1="0" x2="0" y2="1"><stop stop-color="#fff" stop-opacity=".2"/><stop offset="1" stop-color="#fff" stop-opacity="0"/></linearGradient>`;
    // share is the part of the side that the symbol fills: 0.56 of 1024 is 573.44, with 225.28
    // left on each side.
    const centred = (share: number, size: number) =>
      place(mark, (size * (1 - share)) / 2, (size * (1 - share)) / 2, size * share);
    const square = (side: number) => ({ width: side, height: side });
    writePng(
      `${folder}/icon.png`,
      svg(
        square(1024),
        `${glow}<path d="M0 0H1024V1024H0Z" fill="${colour}"/><path d="M0 0H1024V1024H0Z" fill="url(#light)"/><circle cx="880" cy="120" r="520" fill="#fff" opacity=".07"/>${ink('#fff', centred(0.56, 1024))}`,
      ),
      { palette: false },
    );
    writePng(`${folder}/adaptive.png`, svg(square(1024), ink('#fff', centred(0.42, 1024))));
    writePng(
      `${folder}/splash.png`,
      svg(square(512), `<circle cx="256" cy="256" r="256" fill="${colour}"/>${ink('#fff', centred(0.52, 512))}`),
    );
    writePng(`${folder}/notification.png`, svg(square(96), ink('#fff', centred(0.84, 96))));
    writePng(
      `${folder}/favicon.png`,
      svg(square(48), `<rect width="48" height="48" rx="11" fill="${colour}"/>${ink('#fff', centred(0.68, 48))}`),
    );
  }
}
