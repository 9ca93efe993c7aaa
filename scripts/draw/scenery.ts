/** Parts of illustrations. The middle of each one's lower edge is at `x` and `base`. */

const at = (x: number, y: number, scale: number, content: string, mirrored = false) =>
  `<g transform="translate(${x} ${y}) scale(${mirrored ? -scale : scale} ${scale})">${content}</g>`;

/** Random numbers that are the same in every run, so that the pictures are too. */
export function chance(seed: number): () => number {
  // Adding 17 keeps seed 0 usable, because a state of zero would stay zero at every later step.
  let state = seed * 7919 + 17;
  return () => {
    // The state stays below 2147483647, so the product stays near 1e14 at most and a double holds
    // it exactly. Seed 1 starts at 7936, moves to 383078656 and gives about 0.178.
    state = (state * 48271) % 2147483647;
    return state / 2147483647;
  };
}

/**
 * Returns the gradient together with the rectangle that uses it. The id is fixed, so a picture
 * should hold one sky.
 */
export function sky(width: number, height: number, colours: readonly string[]): string {
  // Spreads the colours evenly: three of them sit at 0, 0.5 and 1. At least two are needed, since
  // a single one would make the offset 0 / 0.
  const stops = colours
    .map((colour, n) => `<stop offset="${n / (colours.length - 1)}" stop-color="${colour}"/>`)
    .join('');
  return `<linearGradient id="sky" x1="0" y1="0" x2="0" y2="1">${stops}</linearGradient><rect width="${width}" height="${height}" fill="url(#sky)"/>`;
}

/**
 * Unlike the standing objects, the sun has its centre at (x, y). The largest, faintest circle
 * comes first so that the solid disc lies on top; radius 20 gives circles of 52, 36 and 20. The
 * opacities are matched by index, so both arrays must keep the same length.
 */
export const sun = (x: number, y: number, radius: number, colour = '#fff3c4') =>
  [2.6, 1.8, 1]
    .map(
      (grown, n) =>
        `<circle cx="${x}" cy="${y}" r="${radius * grown}" fill="${colour}" opacity="${[0.14, 0.22, 1][n]}"/>`,
    )
    .join('');

/**
 * Here too (x, y) is the centre. The crescent is drawn for a circle of radius 1, so the radius
 * itself serves as the scale.
 */
export const moon = (x: number, y: number, radius: number, colour = '#fdf3cf') =>
  `<circle cx="${x}" cy="${y}" r="${radius * 2.2}" fill="${colour}" opacity=".07"/>` +
  at(x, y, radius, `<path d="M.35-.94A1 1 0 1 0 .94.35A.8.8 0 1 1 .35-.94z" fill="${colour}"/>`);

export function stars(width: number, height: number, count: number): string {
  // The count is also the seed: the same count gives the same pattern stretched to the given size,
  // while one star more rearranges them all.
  const next = chance(count);
  return Array.from({ length: count }, () => {
    // The order of these draws, with the opacity after them, fixes the picture; an extra call to
    // `next` would move the stars that follow. The power 1.4 gathers stars towards the top: a draw
    // of 0.5 lands at about 0.38 of the height.
    const [x, y, size] = [next() * width, next() ** 1.4 * height, 0.8 + next() * 2];
    return `<circle cx="${x.toFixed(1)}" cy="${y.toFixed(1)}" r="${size.toFixed(1)}" fill="#fff" opacity="${(0.35 + next() * 0.6).toFixed(2)}"/>`;
  }).join('');
}

/**
 * Four arcs run from left to right over a flat underside between -70 and 68, so `y` is the cloud's
 * lower edge. The default white is four fifths opaque and lets some sky through.
 */
export const cloud = (x: number, y: number, scale: number, colour = '#ffffffcc') =>
  at(
    x,
    y,
    scale,
    `<path d="M-70 0a22 22 0 0 1 4-43a34 34 0 0 1 62-18a28 28 0 0 1 46 14a24 24 0 0 1 26 47z" fill="${colour}"/>`,
  );

/** Rolling ground from edge to edge; `wave` shifts its crests. */
export function hills(width: number, height: number, top: number, swell: number, wave: number, colour: string): string {
  const steps = 24;
  // One point more than there are steps, so that both the left and the right edge get one.
  const points = Array.from({ length: steps + 1 }, (_, n) => {
    const x = (n / steps) * width;
    // `top` is the middle line, not the highest point: the two waves together move at most 0.85 of
    // `swell` either way, so a swell of 20 stays within 17. Adding `wave` once to one and twice to
    // the other changes the outline instead of merely sliding it.
    const y = top - swell * (Math.sin((x / width) * 5 + wave) * 0.6 + Math.sin((x / width) * 11 + wave * 2) * 0.25);
    return `${x.toFixed(0)} ${y.toFixed(1)}`;
  });
  // The outline goes down to both lower corners, so the ground is filled to the bottom of the
  // picture.
  return `<path d="M0 ${height}L${points.join('L')}L${width} ${height}Z" fill="${colour}"/>`;
}

/**
 * `wall` also colours the minaret shafts, `dome` also their tips and the crescent, and `light`
 * fills the arches.
 */
export type MosqueColours = { wall: string; dome: string; light: string };

export function mosque(x: number, base: number, scale: number, { wall, dome, light }: MosqueColours): string {
  // The parameter `at` hides the outer helper of that name inside this function. Straight sides
  // rise to 0.55 of the height, then two curves meet in a point: a height of 54 has sides of about
  // 29.7.
  const arch = (at: number, wide: number, tall: number) =>
    `<path d="M${at - wide} 0V${-tall * 0.55}C${at - wide} ${-tall * 0.8} ${at - wide * 0.3} ${-tall * 0.82} ${at} ${-tall}C${at + wide * 0.3} ${-tall * 0.82} ${at + wide} ${-tall * 0.8} ${at + wide} ${-tall * 0.55}V0Z"/>`;
  // `side` is -1 or 1. The shape is symmetrical, so moving it is enough and nothing has to be
  // mirrored.
  const minaret = (side: number) =>
    `<g transform="translate(${side * 128} 0)"><path d="M-7 0V-158H7V0ZM-11-112H11V-106H-11ZM-10-158H10V-152H-10Z" fill="${wall}"/><path d="M-8-158C-9-170-3-176 0-190C3-176 9-170 8-158Z" fill="${dome}"/></g>`;
  const sideDome = (side: number) =>
    `<path transform="translate(${side * 70} 0)" d="M-19-70C-24-88-8-94 0-108C8-94 24-88 19-70Z" fill="${dome}"/>`;
  // The order matters: the domes end at -70 and -90, two units below the wall tops at -72 and -92,
  // so the wall must come after them to cover the joins. The four small arches are raised by 14,
  // while the middle one stands on the ground.
  return at(
    x,
    base,
    scale,
    minaret(-1) +
      minaret(1) +
      sideDome(-1) +
      sideDome(1) +
      `<path d="M-52-90C-66-132-22-146 0-180C22-146 66-132 52-90Z" fill="${dome}"/><path d="M-1.5-178H1.5V-200H-1.5Z" fill="${dome}"/><path d="M3-212a6 6 0 1 0 4 9a5 5 0 0 1-4-9z" fill="${dome}"/>` +
      `<path d="M-96 0V-72H-54V-92H54V-72H96V0Z" fill="${wall}"/>` +
      `<g fill="${light}">${arch(0, 15, 54)}${[-74, -44, 44, 74].map(side => `<g transform="translate(0 -14)">${arch(side, 7, 30)}</g>`).join('')}</g>`,
  );
}

export function palm(x: number, base: number, scale: number, colour: string, mirrored = false): string {
  // One upright leaf is turned around the top of the trunk at (10, -120). Positive angles go
  // clockwise, so 100 hangs a little below level on the right. If the trunk's top moves, this
  // point must move too.
  const leaves = [-78, -40, -8, 28, 62, 100]
    .map(turn => `<path transform="translate(10 -120) rotate(${turn})" d="M0 0C12-14 14-38 2-58C-8-38-10-16 0 0Z"/>`)
    .join('');
  return at(
    x,
    base,
    scale,
    `<g fill="${colour}"><path d="M-5 0C-3-50 2-90 7-122L13-120C8-86 6-46 7 0Z"/>${leaves}</g>`,
    mirrored,
  );
}

/**
 * Three circles of one colour merge into a crown, which covers the upper end of the trunk. The
 * pale circle comes last as a highlight.
 */
export const tree = (x: number, base: number, scale: number, colour = '#3f9b63') =>
  at(
    x,
    base,
    scale,
    `<path d="M-4 0V-50H4V0Z" fill="#7a563c"/><circle cx="0" cy="-74" r="34" fill="${colour}"/><circle cx="-22" cy="-58" r="22" fill="${colour}"/><circle cx="22" cy="-56" r="21" fill="${colour}"/><circle cx="10" cy="-82" r="18" fill="#fff" opacity=".13"/>`,
  );

/** A row of houses with lit windows. */
export function town(width: number, base: number, tallest: number, colour: string, light: string): string {
  // The seed comes from the size, so changing the width or the tallest height gives a different
  // row of houses.
  const next = chance(width + tallest);
  let content = '';
  // Starts left of the edge so that no gap shows there. The step depends on each house's width,
  // which is at least 46, so the loop always moves on.
  for (let x = -10; x < width; ) {
    const [wide, tall] = [46 + next() * 50, tallest * (0.35 + next() * 0.65)];
    // The walls go on 40 below `base`, so ground drawn in front may dip that far without leaving a
    // gap under a house.
    content += `<rect x="${x.toFixed(0)}" y="${(base - tall).toFixed(0)}" width="${wide.toFixed(0)}" height="${(tall + 40).toFixed(0)}" fill="${colour}"/>`;
    // Windows keep 12 clear of the roof and of `base`. A number is drawn for each place, lit or
    // not, so changing the grid also changes the houses after it; about 45 in 100 are lit.
    for (let row = base - tall + 12; row < base - 12; row += 20)
      for (let column = x + 9; column < x + wide - 12; column += 16)
        if (next() > 0.55)
          content += `<rect x="${column.toFixed(0)}" y="${row.toFixed(0)}" width="7" height="9" rx="1.5" fill="${light}"/>`;
    x += wide + next() * 8;
  }
  return content;
}

export type Person = {
  skin: string;
  top: string;
  hair?: string;
  /**
   * Picks both the layer behind the head and the one over it. A new value needs an entry in
   * `over`, or the types will not check.
   */
  wears: 'short' | 'long' | 'bun' | 'curls' | 'bald' | 'peci' | 'hijab' | 'cap';
  /** The colour of the headwear. */
  cloth?: string;
  beard?: boolean;
  glasses?: boolean;
  collar?: string;
};

/** Head and shoulders, 200 wide and 170 high. */
export function person(x: number, base: number, scale: number, who: Person): string {
  const { skin, top, wears, hair = '#2b2320', cloth = '#1d2430', beard, glasses, collar } = who;
  // Black with little opacity darkens whatever skin colour lies under it, so no second skin colour
  // is needed.
  const shade = '#00000018';
  const crown = 'M63 90C56 46 76 34 101 34S145 46 137 90C134 76 129 69 121 64C104 70 84 68 75 65C68 71 65 79 63 90Z';
  // Painted before the neck and head. Kinds that show nothing behind the head are left out and
  // become an empty string below.
  const behind: Partial<Record<Person['wears'], string>> = {
    long: `<path d="M100 34C62 34 54 66 56 100C57 124 52 140 50 152H150C148 140 143 124 144 100C146 66 138 34 100 34Z" fill="${hair}"/>`,
    bun: `<circle cx="100" cy="30" r="17" fill="${hair}"/>`,
    hijab: `<path d="M100 30C58 30 51 66 53 100C55 132 44 150 40 170H160C156 150 145 132 147 100C149 66 142 30 100 30Z" fill="${cloth}"/>`,
  };
  // Painted over the face, so each shape has to leave the eyes and mouth free. The hijab does it
  // with the even-odd rule, which turns its inner outline into a hole.
  const over: Record<Person['wears'], string> = {
    short: `<path d="${crown}" fill="${hair}"/>`,
    long: `<path d="M62 92C58 50 76 36 100 36S142 50 138 92C136 74 124 66 108 54C96 68 72 70 62 92Z" fill="${hair}"/>`,
    bun: `<path d="${crown}" fill="${hair}"/>`,
    curls: [
      [70, 62],
      [80, 47],
      [97, 41],
      [115, 45],
      [129, 58],
      [64, 77],
      [135, 75],
    ]
      .map(([cx, cy]) => `<circle cx="${cx}" cy="${cy}" r="14" fill="${hair}"/>`)
      .join(''),
    bald: '',
    peci: `<path d="M63 92C61 76 64 66 68 58H132C136 66 139 76 137 92C134 80 130 72 126 68H74C70 72 66 80 63 92Z" fill="${hair}"/><path d="M65 65L70 33Q100 25 130 33L135 65Q100 54 65 65Z" fill="${cloth}"/><path d="M65 65Q100 54 135 65L134 58Q100 47 66 58Z" fill="#fff" opacity=".14"/>`,
    hijab: `<path d="M100 40C72 40 64 64 65 92C66 116 82 133 100 133S134 116 135 92C136 64 128 40 100 40ZM100 52C120 52 128 70 128 90C128 110 116 126 100 126S72 110 72 90C72 70 80 52 100 52Z" fill="${cloth}" fill-rule="evenodd"/><path d="M68 112C76 136 118 146 142 126C150 142 148 158 154 170H46C50 150 60 136 68 112Z" fill="${cloth}"/><path d="M72 122C88 144 120 146 140 130" fill="none" stroke="#00000026" stroke-width="3" stroke-linecap="round"/>`,
    cap: `<path d="M63 92C61 76 64 68 68 62H132C136 68 139 76 137 92C134 80 130 74 126 70H74C70 74 66 80 63 92Z" fill="${hair}"/><path d="M64 66C62 42 80 30 100 30S138 42 136 66Z" fill="${cloth}"/><path d="M62 62H150Q154 70 146 71H62Z" fill="${cloth}"/><path d="M62 62H150Q154 70 146 71H62Z" fill="#00000022"/>`,
  };
  const face =
    `<ellipse cx="88" cy="92" rx="3.4" ry="4" fill="#2a2230"/><ellipse cx="112" cy="92" rx="3.4" ry="4" fill="#2a2230"/>` +
    `<path d="M82 82Q88 78 93 81M107 81Q112 78 118 82" fill="none" stroke="#2a2230" stroke-width="2.4" stroke-linecap="round"/>` +
    `<path d="M99 96Q97 103 102 103" fill="none" stroke="#00000030" stroke-width="2.4" stroke-linecap="round"/>` +
    `<path d="M89 111Q100 121 111 111" fill="none" stroke="#7c2f2f" stroke-width="3" stroke-linecap="round"/>` +
    `<ellipse cx="82" cy="105" rx="6" ry="4" fill="#e8675f" opacity=".28"/><ellipse cx="118" cy="105" rx="6" ry="4" fill="#e8675f" opacity=".28"/>`;
  // The even-odd rule leaves an opening around the mouth. The beard takes the hair colour, even
  // for someone bald.
  const chin = beard
    ? `<path d="M66 98C68 122 82 134 100 134S132 122 134 98C130 110 122 106 112 105H88C78 106 70 110 66 98ZM90 111Q100 116 110 111Q106 121 100 121T90 111Z" fill="${hair}" fill-rule="evenodd"/>`
    : '';
  const frames = glasses
    ? `<g fill="#ffffff30" stroke="#2b3240" stroke-width="2.6"><circle cx="87" cy="92" r="10.5"/><circle cx="113" cy="92" r="10.5"/><path d="M97.5 91H102.5"/></g>`
    : '';
  // A hijab covers the ears, so cloth fills the space under the chin instead. The head is painted
  // afterwards and hides the upper part of it.
  const ears =
    wears === 'hijab'
      ? `<path d="M70 110H130V160H70Z" fill="${cloth}"/>`
      : `<circle cx="64" cy="94" r="8" fill="${skin}"/><circle cx="136" cy="94" r="8" fill="${skin}"/>`;
  // The parts are drawn in a 200 by 170 box, and the inner shift moves its point (100, 170) to (x,
  // base). The strings are joined from back to front, with the glasses last so that they lie over
  // hair and headwear.
  return at(
    x,
    base,
    scale,
    `<g transform="translate(-100 -170)">${behind[wears] ?? ''}` +
      `<path d="M84 118H116Q116 133 127 137Q100 162 73 137Q84 133 84 118Z" fill="${skin}"/>` +
      `<path d="M84 122H116V128Q100 142 84 128Z" fill="${shade}"/>` +
      `<path d="M18 170C20 150 42 143 74 137Q100 158 126 137C158 143 180 150 182 170Z" fill="${top}"/>` +
      (collar ? `<path d="M74 137Q100 158 126 137L133 143Q100 174 67 143Z" fill="${collar}"/>` : '') +
      `${ears}<path d="M65 88C65 58 80 46 100 46S135 58 135 88C135 116 118 132 100 132S65 116 65 88Z" fill="${skin}"/>` +
      `${chin}${face}${over[wears]}${frames}</g>`,
  );
}
