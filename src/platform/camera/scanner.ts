import { useRef, useState } from 'react';

export type Camera = { is: 'on'; hasTorch: boolean } | { is: 'missing' };

export type CodeScannerProps = {
  onCode: (text: string) => void;
  /**
   * Each round reads one code, even the same again. After it the camera stays on without reading, until the next round.
   */
  round?: number;
  torch?: boolean;
  /** Hears when the camera runs, and when there is none. */
  onCamera?: (camera: Camera) => void;
};

/** Hands over the first code of each round. */
export function useRounds({ round = 0, onCode }: CodeScannerProps) {
  const last = useRef<number>(undefined);
  const [drawn, setDrawn] = useState<number>();
  return {
    /** The code of this round has been read. */
    isResting: drawn === round,
    // Kept apart from the state: the camera can read again before the next drawing.
    isOver: () => last.current === round,
    read: (text: string) => {
      if (last.current === round) return;
      last.current = round;
      setDrawn(round);
      onCode(text);
    },
  };
}
