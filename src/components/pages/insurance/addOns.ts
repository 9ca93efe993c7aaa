import type { Cover, PlanFor } from './plans';

/** The covers that can be added to a plan, with the insurer's names. */
export const covers = [
  { name: 'Technology Lost', planFor: 'international', texts: ['Add Technology Lost (Camera or handhone)'] },
  { name: 'Home Insurance', planFor: 'international', texts: ['Add Home Insurance (Fire protection)'] },
  {
    name: 'Extreme Activity',
    planFor: 'domestic',
    texts: ['Add Extreme Activity', '- Diving', '- Arung Jerang', '- Paralayag'],
  },
] as const satisfies readonly { name: string; planFor: PlanFor; texts: readonly string[] }[];

type CoverName = (typeof covers)[number]['name'];

/** The label for the chosen covers. The first row whose covers are all chosen counts. */
const labels: readonly [chosen: readonly CoverName[], label: string][] = [
  [['Home Insurance', 'Technology Lost'], 'Home and Technology Lost Insurance'],
  [['Home Insurance'], 'Home Insurance (Fire protection)'],
  [['Extreme Activity'], 'Extreme Activity loss Insurance'],
  [['Technology Lost'], 'Technology Lost (Camera or handhone)'],
];

export const coverLabel = (protection: readonly Cover[]): string =>
  labels.find(([chosen]) => chosen.every(name => protection.some(cover => cover.name === name)))?.[1] ?? 'No';
