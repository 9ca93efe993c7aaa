/*
 * Draws small line icons as SVG markup. A few path builders turn circles, dots, rounded boxes and
 * a toothed wheel into path data, and a table joins their results with handwritten paths under one
 * name per picture. Drawing looks the name up and layers up to three paths: a solid part, a faint
 * fill of the body, and the outline of body and line together. Since the pieces are joined as
 * plain strings, each begins with a capital M, an absolute move; a relative one would start from
 * wherever the piece before it ended.
 */
import { ink } from './kit.ts';

/**
 * Two half circles, since SVG draws nothing for an arc that ends where it starts. ring(12, 12, 3)
 * moves to 9 12, then draws an arc 6 to the right and one 6 back. It runs anticlockwise while box
 * runs clockwise, so under SVG's default nonzero fill rule a ring inside a box in the same body
 * would leave a hole instead of more tint.
 */
const ring = (x: number, y: number, r: number) =>
  `M${x - r} ${y}a${r} ${r} 0 1 0 ${2 * r} 0a${r} ${r} 0 1 0 ${-2 * r} 0z`;
/**
 * A stroke of almost no length, which shows as a round spot because icon draws with round line
 * caps. Its size is therefore the line weight, 1.6 unless the caller sets another. It encloses no
 * area, so in body the tint would add nothing to it.
 */
const dot = (x: number, y: number) => `M${x} ${y}h.01`;
/**
 * The size includes the rounded corners. The path starts just after the top left corner and goes
 * clockwise. r may be at most half of the shorter side; beyond that a straight part turns negative
 * and the pen runs backwards.
 */
const box = (x: number, y: number, width: number, height: number, r: number) => {
  // dx and dy are signs that tell where the quarter circle ends as seen from its start: 1, 1 is
  // right and down, for the top right corner.
  const corner = (dx: number, dy: number) => `a${r} ${r} 0 0 1 ${dx * r} ${dy * r}`;
  // What remains of each side between its two corners. box(2.5, 5, 19, 14, 2.5) has 14 across and
  // 9 down, and its right edge comes out at 5 + 14 + 2.5 = 21.5, which is x plus the width.
  const [across, down] = [width - 2 * r, height - 2 * r];
  return `M${x + r} ${y}h${across}${corner(1, 1)}v${down}${corner(-1, 1)}h${-across}${corner(-1, -1)}v${-down}${corner(1, -1)}z`;
};

/**
 * The outline of a wheel around 12 12, the centre of the grid. outer plus half the line weight has
 * to stay below 12, or the teeth leave the square: the gear reaches 9.7 + 0.8 = 10.5.
 */
const cog = (teeth: number, inner: number, outer: number) => {
  // Four points make one tooth: two on its top and two in the gap behind it. With 8 teeth there
  // are 32 points, 11.25 degrees apart, so top, falling side, gap and rising side each take the
  // same angle.
  const points = Array.from({ length: teeth * 4 }, (_, n) => {
    // The half step keeps the first point off the horizontal axis. For 8 teeth the angles are
    // 5.625, 16.875, 28.125 degrees and so on.
    const angle = ((n + 0.5) / (teeth * 4)) * 2 * Math.PI;
    // n % 4 is 0 or 1 on a tooth and 2 or 3 in a gap, so the gear's radii run 9.7, 9.7, 7.2, 7.2
    // and then repeat.
    const radius = n % 4 < 2 ? outer : inner;
    return `${(12 + radius * Math.cos(angle)).toFixed(2)} ${(12 + radius * Math.sin(angle)).toFixed(2)}`;
  });
  return `M${points.join('L')}Z`;
};

/**
 * icon strokes body and line but not solid, so an entry needs at least one of those two to show an
 * outline.
 */
type Shape = {
  /** Outlines with a light tint inside. */
  body?: string;
  /** Outlines alone. */
  line?: string;
  /** Filled with the full ink. */
  solid?: string;
};

/** One family: a grid of 24 with round lines. */
export const shapes = {
  profile: { body: `${ring(12, 8, 4.2)}M4 20.5c.7-4.1 4-6 8-6s7.3 1.9 8 6z` },
  memberCard: {
    body: box(2.5, 5, 19, 14, 2.5),
    line: `${ring(8, 10.4, 1.9)}M4.9 16c.4-1.6 1.6-2.2 3.1-2.2s2.7.6 3.1 2.2M14.5 10h4M14.5 14h4`,
  },
  gear: { body: cog(8, 7.2, 9.7), line: ring(12, 12, 3) },
  add: { body: ring(12, 12, 9), line: 'M12 8v8M8 12h8' },
  logIn: { line: 'M13 3.5h4.5A2.5 2.5 0 0 1 20 6v12a2.5 2.5 0 0 1-2.5 2.5H13M4 12h10.5M10.5 8l4 4-4 4' },
  logOut: { line: 'M11 3.5H6.5A2.5 2.5 0 0 0 4 6v12a2.5 2.5 0 0 0 2.5 2.5H11M9.5 12H20M16 8l4 4-4 4' },
  pin: {
    body: box(4.5, 10, 15, 11, 2.5),
    line: `M8 10V7.5a4 4 0 0 1 8 0V10${dot(8.5, 15.5)}${dot(12, 15.5)}${dot(15.5, 15.5)}`,
  },
  stall: {
    body: 'M5.8 3.5h12.4L20.5 9a2.8 2.8 0 0 1-5.66 0a2.8 2.8 0 0 1-5.68 0a2.8 2.8 0 0 1-5.66 0z',
    line: 'M5 12v8.5h14V12M10 20.5V16h4v4.5',
  },
  bag: {
    body: 'M5.8 7.5h12.4a1 1 0 0 1 1 .9l1 10.8a1.5 1.5 0 0 1-1.5 1.6H5.3a1.5 1.5 0 0 1-1.5-1.6l1-10.8a1 1 0 0 1 1-.9z',
    line: 'M8.5 10.5V7a3.5 3.5 0 0 1 7 0v3.5',
  },
  qrCode: {
    body: box(3.5, 3.5, 7, 7, 1.5) + box(13.5, 3.5, 7, 7, 1.5) + box(3.5, 13.5, 7, 7, 1.5),
    line: `M14 14h3v3M20.5 14v2.5M14 17.5v3h2.5M20.5 20.5h-1${dot(7, 7)}${dot(17, 7)}${dot(7, 17)}`,
  },
  question: {
    body: 'M20.5 11.5a8.5 8.5 0 0 1-12.5 7.5L3.5 20.5 5 16a8.5 8.5 0 1 1 15.5-4.5z',
    line: `M9.8 9.5a2.3 2.3 0 1 1 3.4 2c-.8.4-1.2.8-1.2 1.6${dot(12, 15.8)}`,
  },
  info: { body: ring(12, 12, 9), line: `M12 11.2V16.5${dot(12, 7.8)}` },
  headset: {
    body: box(3.5, 12.5, 4, 6.5, 1.6) + box(16.5, 12.5, 4, 6.5, 1.6),
    line: 'M4.5 12.5V11a7.5 7.5 0 0 1 15 0v1.5M19 19c0 1.5-1.8 2.3-4.5 2.3H13',
  },
  feedback: {
    body: 'M5.5 4h13A2.5 2.5 0 0 1 21 6.5v8a2.5 2.5 0 0 1-2.5 2.5H12l-4.5 3.7V17h-2A2.5 2.5 0 0 1 3 14.5v-8A2.5 2.5 0 0 1 5.5 4z',
    line: 'M7.5 8.7h9M7.5 12.3h5.5',
  },
  pencil: { body: 'M4.5 19.5l1-4.5L16 4.5a2.1 2.1 0 0 1 3 0l.5.5a2.1 2.1 0 0 1 0 3L9 18.5z', line: 'M14 6.5l3.5 3.5' },
  people: {
    body: `${ring(9, 8.3, 3.4)}M2.5 19.5c.4-3.9 2.9-5.5 6.5-5.5s6.1 1.6 6.5 5.5z`,
    line: 'M16 5.2a3.3 3.3 0 0 1 0 6.2M18 14.3c2.1.7 3.2 2.4 3.5 5.2',
  },
  chat: {
    body: 'M5 3.5h8.5A2.5 2.5 0 0 1 16 6v4a2.5 2.5 0 0 1-2.5 2.5H9L5.5 15.3V12.5H5A2.5 2.5 0 0 1 2.5 10V6A2.5 2.5 0 0 1 5 3.5z',
    line: 'M19 8.5a2.5 2.5 0 0 1 2.5 2.5v4a2.5 2.5 0 0 1-2.5 2.5V20.5L15.5 17.5H11.5A2.5 2.5 0 0 1 9.2 16',
  },
  comment: {
    body: 'M12 3.8c5 0 9 3.3 9 7.7s-4 7.7-9 7.7c-1 0-2-.1-2.9-.4L4.5 20.8l1.1-3.7C4 15.7 3 13.7 3 11.5c0-4.4 4-7.7 9-7.7z',
  },
  wallet: {
    body: box(3, 7, 18, 13, 2.5),
    line: 'M4 7.5 15 3.7a1.3 1.3 0 0 1 1.7 1.2V7M21 11.3h-4.5a2.2 2.2 0 0 0 0 4.4H21',
  },
  mosque: {
    body: 'M4.5 20.5v-8h2c-1.3-3.7 3.3-4.2 5.5-8c2.2 3.8 6.8 4.3 5.5 8h2v8z',
    line: 'M12 4.5V2.7M6.5 12.5h11M10 20.5v-3a2 2 0 0 1 4 0v3M2.5 20.5h19',
  },
  house: {
    body: 'M4.5 10.3 12 3.8l7.5 6.5V19a1.5 1.5 0 0 1-1.5 1.5H6A1.5 1.5 0 0 1 4.5 19z',
    line: 'M9.5 20.5V15h5v5.5',
  },
  briefcase: {
    body: box(3, 7, 18, 13, 2.5),
    line: 'M8.5 7V5.5A1.5 1.5 0 0 1 10 4h4a1.5 1.5 0 0 1 1.5 1.5V7M3 12.5h18M12 11.5v2',
  },
  television: { body: box(3, 7, 18, 13, 2.5), line: 'M8 3.5 12 7l4-3.5', solid: 'M10.3 10.8v5.4l4.5-2.7z' },
  newspaper: {
    body: 'M3.5 4.5H17v13.2a2.8 2.8 0 0 0 2.8 2.8H6A2.5 2.5 0 0 1 3.5 18z',
    line: 'M17 9h3.5v9.5a2 2 0 0 1-2 2M7 8.5h6.5M7 12h6.5M7 15.5h4',
  },
  chart: { body: box(3.5, 3.5, 17, 17, 3.5), line: 'M8 16v-3.5M12 16V8M16 16v-5.5' },
  healthShield: {
    body: 'M12 2.8 19.5 5.6v5.7c0 4.6-3 8.1-7.5 9.9c-4.5-1.8-7.5-5.3-7.5-9.9V5.6z',
    line: 'M12 8.3v7M8.5 11.8h7',
  },
  scanner: {
    line: 'M4 8.5V6a2 2 0 0 1 2-2h2.5M15.5 4H18a2 2 0 0 1 2 2v2.5M20 15.5V18a2 2 0 0 1-2 2h-2.5M8.5 20H6a2 2 0 0 1-2-2v-2.5M7 12h10',
  },
  soundOn: { body: 'M3.5 9.3h3.7L12 5.3v13.4l-4.8-4H3.5z', line: 'M15 9a4.2 4.2 0 0 1 0 6M17.7 6.3a8 8 0 0 1 0 11.4' },
  soundOff: { body: 'M3.5 9.3h3.7L12 5.3v13.4l-4.8-4H3.5z', line: 'M15.5 9.5l5 5M20.5 9.5l-5 5' },
  right: { line: 'M9 5l7 7-7 7' },
  heart: { body: 'M12 20.3C6 16 3 12.7 3 9a4.7 4.7 0 0 1 9-2 4.7 4.7 0 0 1 9 2c0 3.7-3 7-9 11.3z' },
  paperPlane: { body: 'M20.8 3.3 3 10.2l7 3.7 3.7 7z', line: 'M20.8 3.3 10 13.9' },
  bookmark: { body: 'M6.5 3.5h11v17L12 16.3 6.5 20.5z' },
  repost: { line: 'M4.5 11V9.5a3 3 0 0 1 3-3H19M16 3.5l3 3-3 3M19.5 13v1.5a3 3 0 0 1-3 3H5M8 20.5l-3-3 3-3' },
  search: { body: ring(10.5, 10.5, 6.7), line: 'M15.5 15.5l5 5' },
  addPost: { body: box(3.5, 3.5, 17, 17, 4.5), line: 'M12 8v8M8 12h8' },
  tick: { line: 'M4.5 12.5l5 5L19.5 7' },
  ticks: { line: 'M2 12.5l4.5 4.5L15 8M11.2 16.2l.8.8L21 8' },
  copy: { body: box(8.5, 8.5, 12, 12, 2.5), line: 'M15.5 5.5a2 2 0 0 0-2-2h-8a2 2 0 0 0-2 2v8a2 2 0 0 0 2 2' },
  reply: { line: 'M9.5 5.5 4 11l5.5 5.5M4 11h9.5a6.5 6.5 0 0 1 6.5 6.5v1' },
  smileyPlus: {
    body: ring(11, 13, 8),
    line: `M7.5 15.2a4 4 0 0 0 7 0M19.5 2.5v5M17 5h5${dot(8.5, 11)}${dot(13.5, 11)}`,
  },
  bin: {
    body: 'M5.8 7h12.4l-.9 12a1.6 1.6 0 0 1-1.6 1.5H8.3A1.6 1.6 0 0 1 6.7 19z',
    line: 'M4 7h16M9 7V5a1.5 1.5 0 0 1 1.5-1.5h3A1.5 1.5 0 0 1 15 5v2M10.3 11v5.5M13.7 11v5.5',
  },
  block: { body: ring(12, 12, 8.5), line: 'M6 6l12 12' },
  pushPin: { body: 'M8.5 3.5h7l-1 6L18 14H6l3.5-4.5z', line: 'M12 14v6.5' },
  clock: { body: ring(12, 12, 9), line: 'M12 7v5l3.3 2' },
  alert: {
    body: 'M10.7 4.3a1.5 1.5 0 0 1 2.6 0l7.7 13.9a1.5 1.5 0 0 1-1.3 2.3H4.3A1.5 1.5 0 0 1 3 18.2z',
    line: `M12 9.5v4.5${dot(12, 17)}`,
  },
  deleteKey: { body: 'M9 5h10a2 2 0 0 1 2 2v10a2 2 0 0 1-2 2H9l-6-7z', line: 'M11.5 9.5l5 5M16.5 9.5l-5 5' },
  bank: { body: 'M3.5 9.5 12 3.8l8.5 5.7z', line: 'M6 9.5V17M10 9.5V17M14 9.5V17M18 9.5V17M4.5 17h15M3.5 20.5h17' },
  cash: { body: box(2.5, 6, 19, 12, 2.2), line: `${ring(12, 12, 2.7)}${dot(6, 12)}${dot(18, 12)}` },
  bill: { body: 'M5.5 3.5h13v17l-2.2-1.5-2.1 1.5-2.2-1.5-2.2 1.5-2.1-1.5-2.2 1.5z', line: 'M9 8.5h6M9 12.5h6' },
  history: { line: 'M4 12a8 8 0 1 0 2.5-5.8L4 8.5M4 4v4.5h4.5M12 8v4.5l3 1.8' },
  cart: { body: 'M6.3 7.5h14.2L19 15.5H8z', line: `M3 4h2.5L8 15.5${ring(9.5, 19.3, 1.3)}${ring(17.5, 19.3, 1.3)}` },
  basket: {
    body: 'M3.5 10h17l-1.7 9a1.7 1.7 0 0 1-1.7 1.5H6.9A1.7 1.7 0 0 1 5.2 19z',
    line: 'M7.5 10l3-6M16.5 10l-3-6M9.5 13.5V17M14.5 13.5V17',
  },
  parcel: { body: 'M4 7.8l8-4 8 4v8.4l-8 4-8-4z', line: 'M4 7.8l8 4 8-4M12 11.8v8.4M8 5.8l8 4' },
  mapPin: { body: 'M12 21.2c-4.6-4.5-7-7.8-7-11.2a7 7 0 0 1 14 0c0 3.4-2.4 6.7-7 11.2z', line: ring(12, 10, 2.6) },
  camera: { body: box(3, 7, 18, 13, 2.5), line: `M8.5 7 10 4.3h4L15.5 7${ring(12, 13.5, 3.4)}` },
  document: { body: 'M6 3.5h8l4.5 4.5v12.5H6z', line: 'M14 3.5V8h4.5M9 12.5h6M9 16h6' },
  photos: { body: box(7, 7, 13.5, 13.5, 2.5), line: 'M16.5 3.5H6A2.5 2.5 0 0 0 3.5 6v10.5M7.5 18l4-4 2.5 2.5 2-2 4 4' },
  download: { line: 'M12 3.5v11.5M7 10.5l5 5 5-5M4 17v1.5a2 2 0 0 0 2 2h12a2 2 0 0 0 2-2V17' },
  star: { body: 'M12 3l2.8 5.8 6.2.9-4.5 4.4 1.1 6.3L12 17.4l-5.6 3 1.1-6.3L3 9.7l6.2-.9z' },
  flask: {
    body: 'M10 3.5v6l-4.9 8.6a1.6 1.6 0 0 0 1.4 2.4h11a1.6 1.6 0 0 0 1.4-2.4L14 9.5v-6z',
    line: 'M8.5 3.5h7M7.6 14.5h8.8',
  },
  ticket: {
    body: 'M3.5 8A1.5 1.5 0 0 1 5 6.5h14A1.5 1.5 0 0 1 20.5 8v1.8a2.2 2.2 0 0 0 0 4.4V16a1.5 1.5 0 0 1-1.5 1.5H5A1.5 1.5 0 0 1 3.5 16v-1.8a2.2 2.2 0 0 0 0-4.4z',
    line: 'M9.5 14.5l5-5M9.8 9.7h.01M14.2 14.3h.01',
  },
  coins: { body: ring(8.8, 14.7, 5.8), line: 'M8.8 12.5v4.4M10.3 6a5.8 5.8 0 1 1 6.8 8.5' },
  donationBox: {
    body: 'M4.5 12h15v7a1.5 1.5 0 0 1-1.5 1.5H6A1.5 1.5 0 0 1 4.5 19z',
    line: `M3.5 9h17v3h-17zM10 16.3h4${ring(12, 4.6, 2.1)}`,
  },
  openBook: {
    body: 'M12 6.5C10 5 7 4.5 3.5 4.5V18c3.5 0 6.5.5 8.5 2 2-1.5 5-2 8.5-2V4.5c-3.5 0-6.5.5-8.5 2z',
    line: 'M12 6.5V20M6.5 8.5c1 .1 2 .3 2.8.6M6.5 12c1 .1 2 .3 2.8.6',
  },
  compass: { body: ring(12, 12, 9), line: 'M15.8 8.2l-2.3 5.3-5.3 2.3 2.3-5.3z' },
  palms: {
    body: 'M11 20.5c-3.2 0-5.2-1-6.3-3.3L2.8 12.8c-.6-1.5 1-2.4 2-1.2L7 14V6a1.4 1.4 0 0 1 2.8 0L11 13zM13 20.5c3.2 0 5.2-1 6.3-3.3l1.9-4.4c.6-1.5-1-2.4-2-1.2L17 14V6a1.4 1.4 0 0 0-2.8 0L13 13z',
  },
  kaaba: {
    body: 'M4.5 6.8 12 3.8l7.5 3v11.4L12 21.2l-7.5-3z',
    line: 'M4.5 6.8 12 9.8l7.5-3M12 9.8v11.4M4.5 10.8 12 13.8l7.5-3',
  },
  givingHand: {
    body: 'M12.5 11.5C9.5 9.3 8 7.8 8 6a2.3 2.3 0 0 1 4.5-.8A2.3 2.3 0 0 1 17 6c0 1.8-1.5 3.3-4.5 5.5z',
    line: 'M3 16l3-1.7c1.5-.8 3-.6 4.5.3h3.2a1.5 1.5 0 0 1 0 3H10.5M15 16l4-2.3a1.5 1.5 0 0 1 1.7 2.5L15 20.5H8.5L3 19.5',
  },
  phone: { body: box(6.5, 2.5, 11, 19, 2.7), line: 'M10.8 18.3h2.4M10 5.5h4' },
  pulse: {
    body: 'M12 20.3C6 16 3 12.7 3 9a4.7 4.7 0 0 1 9-2 4.7 4.7 0 0 1 9 2c0 3.7-3 7-9 11.3z',
    line: 'M6.5 12h3l1.5-3 2.5 5.5 1.5-2.5h2.5',
  },
  plane: {
    body: 'M20.8 3.3c-1.2-1.1-2.9-.7-4 .4L13.5 7 5.3 4.8 3.8 6.3 10.4 10 7 13.5l-2.7-.5L3 14.3l3.5 2 2 3.5 1.3-1.3-.5-2.7L12.8 12.4l3.7 6.6L18 17.5l-2.2-8.2 3.3-3.3c1.1-1.1 1.5-1.8 1.7-2.7z',
  },
  umbrella: { body: 'M12 4.2a9 9 0 0 1 9 8.6H3a9 9 0 0 1 9-8.6z', line: 'M12 2.7v1.5M12 12.8v5.7a2 2 0 0 1-4 0' },
  dumbbell: { line: 'M7 7v10M4 9.5v5M17 7v10M20 9.5v5M7 12h10' },
  car: {
    body: 'M3.5 17v-4.5L6 6.5h12l2.5 6V17z',
    line: `M3.5 12.5h17M6.5 17v2.5M17.5 17v2.5${dot(7, 14.8)}${dot(17, 14.8)}`,
  },
  scissors: { body: ring(6.7, 17.5, 2.7) + ring(17.3, 17.5, 2.7), line: 'M8.2 15.2 16 3.5M15.8 15.2 8 3.5' },
  lotus: {
    body: 'M12 20c-5 0-8.5-2.5-9-7.5 2.5 0 4.5.7 6 2C8.8 11 10 8 12 5.5c2 2.5 3.2 5.5 3 9 1.5-1.3 3.5-2 6-2-.5 5-4 7.5-9 7.5z',
  },
  hijab: {
    body: 'M12 3c4 0 6.5 3 6.5 7 0 4 1.5 7 2.5 10.5H3C4 17 5.5 14 5.5 10c0-4 2.5-7 6.5-7z',
    line: ring(12, 9.8, 3.7),
  },
  bowl: {
    body: 'M3.5 12h17c0 4.7-3.2 8-8.5 8s-8.5-3.3-8.5-8z',
    line: 'M9.5 8.8c-1-1.5 1-2.6 0-4.3M14 8.8c-1-1.5 1-2.6 0-4.3',
  },
  bolt: { body: 'M13.5 2.8 5 13.5h6L10 21.2 19 10.3h-6z' },
  graduation: { body: 'M12 4.5 22 9.3 12 14 2 9.3z', line: 'M6 11.5v5c3 2.6 9 2.6 12 0v-5M22 9.3v5' },
  leaf: { body: 'M6 18C3.5 10 9 4.5 20 4.5 20.5 15.5 14.5 20.5 6 18z', line: 'M3.5 20.5c2-5 5.5-8.5 10-11' },
  calendar: {
    body: box(3.5, 5, 17, 15.5, 2.5),
    line: `M3.5 10h17M8 3v4M16 3v4${dot(8, 14)}${dot(12, 14)}${dot(16, 14)}${dot(8, 17)}${dot(12, 17)}`,
  },
  card: { body: box(2.5, 5, 19, 14, 2.5), line: 'M2.5 9.8h19M6 15h4' },
  laptop: { body: box(4.5, 5, 15, 11, 1.8), line: 'M2 19h20' },
  cashMachine: { body: box(3.5, 3.5, 17, 9, 2), line: 'M6.5 8h11M7.5 12.5v8h9v-8M12 15v3' },
  recycle: {
    line: 'M8.5 7.5 12 2.8l3.5 5M12 2.8 9.3 7M18 11.5l3 5.5a1.5 1.5 0 0 1-1.3 2.2H14M16.5 16.5 14 19.2l2.5 2.5M9.5 19.2H4.3A1.5 1.5 0 0 1 3 17l3-5.5M3 12.5l3-1 1 3',
  },
  picture: { body: box(3.5, 4.5, 17, 15, 2.5), line: `M4 17l5-5 4 4 2.5-2.5 4.5 4.5${ring(15.5, 9, 1.4)}` },
  gift: {
    body: box(4, 11, 16, 9.5, 1.5),
    line: 'M3 7.5h18V11H3zM12 7.5v13M12 7.5C9 7.5 7 6.5 7.5 4.5S11 3.5 12 7.5c1-4 4-5 4.5-3s-1.5 3-4.5 3',
  },
} satisfies Record<string, Shape>;
/**
 * satisfies checks the entries against Shape yet keeps their exact keys, so this is a union of the
 * names in the table and a misspelt icon is a compile error. With a type annotation on shapes
 * instead, it would widen to plain string.
 */
export type IconName = keyof typeof shapes;

/** An icon in a square of 24. */
export function icon(name: IconName, colour: string, { weight = 1.6, tint = 0.16 } = {}): string {
  // The annotation widens the entry to Shape. Entries keep their own narrow types, so without it
  // the compiler would refuse to read solid, which most of them lack.
  const { body, line, solid }: Shape = shapes[name];
  // Later paths lie on top, so the outline comes last and covers the edge of the tint. An entry
  // with line alone, such as right, yields that single path, a missing body counting as an empty
  // string. The paths name no colour themselves: the fill of the first two and currentColor in the
  // third come from what surrounds them, which is why colour goes to ink. weight is in grid units
  // and grows with the icon: 1.6 becomes 3.2 at a size of 48.
  return ink(
    colour,
    (solid ? `<path d="${solid}"/>` : '') +
      (body ? `<path d="${body}" fill-opacity="${tint}"/>` : '') +
      `<path d="${(body ?? '') + (line ?? '')}" fill="none" stroke="currentColor" stroke-width="${weight}" stroke-linecap="round" stroke-linejoin="round"/>`,
  );
}
