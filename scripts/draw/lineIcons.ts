import { ink, svg, writePng } from './kit.ts';

const ring = (x: number, y: number, r: number) => `M${x - r} ${y}a${r} ${r} 0 1 0 ${2 * r} 0a${r} ${r} 0 1 0 ${-2 * r} 0z`;
const dot = (x: number, y: number) => `M${x} ${y}h.01`;
const box = (x: number, y: number, width: number, height: number, r: number) => {
  const corner = (dx: number, dy: number) => `a${r} ${r} 0 0 1 ${dx * r} ${dy * r}`;
  const [across, down] = [width - 2 * r, height - 2 * r];
  return `M${x + r} ${y}h${across}${corner(1, 1)}v${down}${corner(-1, 1)}h${-across}${corner(-1, -1)}v${-down}${corner(1, -1)}z`;
};

const cog = (teeth: number, inner: number, outer: number) => {
  const points = Array.from({ length: teeth * 4 }, (_, n) => {
    const angle = ((n + 0.5) / (teeth * 4)) * 2 * Math.PI;
    const radius = n % 4 < 2 ? outer : inner;
    return `${(12 + radius * Math.cos(angle)).toFixed(2)} ${(12 + radius * Math.sin(angle)).toFixed(2)}`;
  });
  return `M${points.join('L')}Z`;
};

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
  memberCard: { body: box(2.5, 5, 19, 14, 2.5), line: `${ring(8, 10.4, 1.9)}M4.9 16c.4-1.6 1.6-2.2 3.1-2.2s2.7.6 3.1 2.2M14.5 10h4M14.5 14h4` },
  gear: { body: cog(8, 7.2, 9.7), line: ring(12, 12, 3) },
  add: { body: ring(12, 12, 9), line: 'M12 8v8M8 12h8' },
  logIn: { line: 'M13 3.5h4.5A2.5 2.5 0 0 1 20 6v12a2.5 2.5 0 0 1-2.5 2.5H13M4 12h10.5M10.5 8l4 4-4 4' },
  logOut: { line: 'M11 3.5H6.5A2.5 2.5 0 0 0 4 6v12a2.5 2.5 0 0 0 2.5 2.5H11M9.5 12H20M16 8l4 4-4 4' },
  pin: { body: box(4.5, 10, 15, 11, 2.5), line: `M8 10V7.5a4 4 0 0 1 8 0V10${dot(8.5, 15.5)}${dot(12, 15.5)}${dot(15.5, 15.5)}` },
  stall: { body: 'M5.8 3.5h12.4L20.5 9a2.8 2.8 0 0 1-5.66 0a2.8 2.8 0 0 1-5.68 0a2.8 2.8 0 0 1-5.66 0z', line: 'M5 12v8.5h14V12M10 20.5V16h4v4.5' },
  bag: { body: 'M5.8 7.5h12.4a1 1 0 0 1 1 .9l1 10.8a1.5 1.5 0 0 1-1.5 1.6H5.3a1.5 1.5 0 0 1-1.5-1.6l1-10.8a1 1 0 0 1 1-.9z', line: 'M8.5 10.5V7a3.5 3.5 0 0 1 7 0v3.5' },
  qrCode: { body: box(3.5, 3.5, 7, 7, 1.5) + box(13.5, 3.5, 7, 7, 1.5) + box(3.5, 13.5, 7, 7, 1.5), line: `M14 14h3v3M20.5 14v2.5M14 17.5v3h2.5M20.5 20.5h-1${dot(7, 7)}${dot(17, 7)}${dot(7, 17)}` },
  question: { body: 'M20.5 11.5a8.5 8.5 0 0 1-12.5 7.5L3.5 20.5 5 16a8.5 8.5 0 1 1 15.5-4.5z', line: `M9.8 9.5a2.3 2.3 0 1 1 3.4 2c-.8.4-1.2.8-1.2 1.6${dot(12, 15.8)}` },
  info: { body: ring(12, 12, 9), line: `M12 11.2V16.5${dot(12, 7.8)}` },
  headset: { body: box(3.5, 12.5, 4, 6.5, 1.6) + box(16.5, 12.5, 4, 6.5, 1.6), line: 'M4.5 12.5V11a7.5 7.5 0 0 1 15 0v1.5M19 19c0 1.5-1.8 2.3-4.5 2.3H13' },
  feedback: { body: 'M5.5 4h13A2.5 2.5 0 0 1 21 6.5v8a2.5 2.5 0 0 1-2.5 2.5H12l-4.5 3.7V17h-2A2.5 2.5 0 0 1 3 14.5v-8A2.5 2.5 0 0 1 5.5 4z', line: 'M7.5 8.7h9M7.5 12.3h5.5' },
  pencil: { body: 'M4.5 19.5l1-4.5L16 4.5a2.1 2.1 0 0 1 3 0l.5.5a2.1 2.1 0 0 1 0 3L9 18.5z', line: 'M14 6.5l3.5 3.5' },
} satisfies Record<string, Shape>;
export type IconName = keyof typeof shapes;

/** An icon in a square of 24. */
export function icon(name: IconName, colour: string, { weight = 1.6, tint = 0.16 } = {}): string {
  const { body, line, solid }: Shape = shapes[name];
  return ink(
    colour,
    (solid ? `<path d="${solid}"/>` : '') +
      (body ? `<path d="${body}" fill-opacity="${tint}"/>` : '') +
      `<path d="${(body ?? '') + (line ?? '')}" fill="none" stroke="currentColor" stroke-width="${weight}" stroke-linecap="round" stroke-linejoin="round"/>`,
  );
}
