import type { ReactElement, Ref } from 'react';

/** A list that begins at its lower end. Rows keep their place on the screen, whatever comes above or below them. */
export type BottomListProps<Row> = {
  ref?: Ref<BottomListActions>;
  /** From top to bottom. */
  rows: readonly Row[];
  keyOf: (row: Row) => string;
  draw: (row: Row) => ReactElement;
  /** Stands above the first row. */
  header: ReactElement | null;
  /** Tells how many points lie above and below those in sight. */
  onMove: (sight: Sight) => void;
};

export type Sight = { above: number; below: number; height: number };

export type BottomListActions = { toEnd: () => void };

/** Whoever is this near to the end sees new rows come in. */
export const NEAR_END = 60;
