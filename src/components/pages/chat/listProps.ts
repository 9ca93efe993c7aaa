import type { ReactElement, Ref } from 'react';

/**
 * The props of a list that begins at its lower end. Its rows keep their place on the screen, whatever comes above or
 * below them.
 */
export type BottomListProps<Row> = {
  ref?: Ref<BottomListActions>;
  /** From top to bottom. */
  rows: readonly Row[];
  keyOf: (row: Row) => string;
  draw: (row: Row) => ReactElement;
  /** Drawn above the first row. */
  header: ReactElement | null;
  /** Reports how many points lie above and below the rows in sight. */
  onMove: (sight: Sight) => void;
};

export type Sight = { above: number; below: number; height: number };

export type BottomListActions = { toEnd: () => void };

/** In points: this near to the end, the list moves to show new rows. */
export const NEAR_END = 60;
