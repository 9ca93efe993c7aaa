import { useRef, useState } from 'react';

export type Camera = { is: 'on'; hasTorch: boolean } | { is: 'missing' };

export type CodeScannerProps = {
  onCode: (text: string) => void;
  /** Each round reads one code, be it the same again. Then the camera only looks on, until the next round. */
  round?: number;
  torch?: boolean;
  /** Told when the camera runs, and when there is none to be had. */
  onCamera?: (camera: Camera) => void;
};

/** Hands over the first code of each round. */
export function useRounds({ round = 0, onCode }: CodeScannerProps) {
  const last = useRef<number>(undefined);
  const [drawn, setDrawn] = useState<number>();
  return {
    /** The code of this round has been read. */
    isResting: drawn === round,
    // The camera is quicker than the drawing.
    isOver: () => last.current === round,
    read: (text: string) => {
      if (last.current === round) return;
      last.current = round;
      setDrawn(round);
      onCode(text);
    },
  };
}
