/** One measured figure, mostly with its floor: the time that bare machinery needs for the same work in the same run. */
export type Figure = {
  name: string;
  value: number;
  floor?: number;
  unit: string;
  /** The limit for the figure, as a multiple of its floor if it has one. */
  atMost?: number;
  atLeast?: number;
};

export function median(values: number[]): number {
  const sorted = [...values].sort((a, b) => a - b);
  return sorted[Math.floor(sorted.length / 2)] ?? 0;
}

const digits = (value: number) => (value && value < 10 ? value.toFixed(2) : value.toFixed(0));

function verdictOn(times: number, { atMost, atLeast }: Figure): string {
  const word = (isReached: boolean) => (isReached ? 'reached' : 'MISSED');
  if (atMost !== undefined) return `${word(times <= atMost)}: at most ${atMost}`;
  if (atLeast !== undefined) return `${word(times >= atLeast)}: at least ${atLeast}`;
  return '';
}

export const legend = `Each figure stands beside its floor: what the bare machinery, or the least case, takes for the same in the same run.
A list "scrolls" as often as the user sees a new picture of it. It "can answer a touch" as often as the app itself gets a
turn meanwhile: a press waits until then.
`;

export function print(figure: Figure) {
  const { name, value, floor, unit } = figure;
  const times = Number((floor === undefined ? value : value / floor).toFixed(2));
  const beside =
    floor === undefined ? '' : `  floor ${digits(floor).padStart(6)} ${unit}  ${times.toFixed(2)} times the floor`;
  console.log(
    `${name.padEnd(70)} ${digits(value).padStart(6)} ${unit}${beside}  ${verdictOn(times, figure)}`.trimEnd(),
  );
}
