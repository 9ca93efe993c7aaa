/** One measured figure, mostly beside what the bare machinery needs for the same in the same run. */
export type Figure = { name: string; value: number; floor?: number; unit: string; aim?: number };

export function median(values: number[]): number {
  const sorted = [...values].sort((a, b) => a - b);
  return sorted[Math.floor(sorted.length / 2)] ?? 0;
}

const digits = (value: number) => (value && value < 10 ? value.toFixed(2) : value.toFixed(0));

export function print({ name, value, floor, unit, aim }: Figure) {
  const beside =
    floor === undefined
      ? ''
      : `  floor ${digits(floor).padStart(6)} ${unit}  ${(value / floor).toFixed(2)} times the floor`;
  const goal = aim === undefined ? '' : ` (aim ${aim})`;
  console.log(`${name.padEnd(62)} ${digits(value).padStart(6)} ${unit}${beside}${goal}`);
}
