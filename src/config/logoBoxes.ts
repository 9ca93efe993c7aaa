type Box = readonly [width: number, height: number];
type Boxes = { usual: Box } & { [variant: string]: Box };

/** The boxes over the tabs, where tall logos need more room. */
const overTab: Boxes = { usual: [150, 30], vodadada: [150, 45], silvane: [100, 40], qelt: [150, 60] };

/**
 * The box of a logo, by its place. The logos of some editions, named by their `variant`, have boxes of their own there.
 */
const boxes = {
  header: { usual: [200, 30], ebrix: [200, 20], duveverov: [200, 20] },
  pdf: { usual: [150, 40], duveverov: [150, 20] },
  web: { usual: [100, 40], ebrix: [100, 20], qelt: [150, 60], duveverov: [150, 20] },
  signIn: { usual: [200, 100], ebrix: [100, 100] },
  success: { usual: [200, 30] },
  social: { ...overTab, ebrix: [150, 20] },
  tracing: { ...overTab, ebrix: [150, 20], duveverov: [100, 20] },
  wallet: { ...overTab, duveverov: [150, 20] },
  market: { ...overTab, ebrix: [150, 20], duveverov: [150, 20] },
  toolbar: { usual: [100, 40] },
  tall: { usual: [150, 40] },
} satisfies Record<string, Boxes>;

export type LogoPlace = keyof typeof boxes;

export function logoBox(place: LogoPlace, variant: string) {
  const box: Boxes = boxes[place];
  const [width, height] = box[variant] ?? box.usual;
  return { width, height };
}
