/** A text on a picture: where its middle is, how high its letters are, and how wide its lines may get. */
export type WrittenText = {
  text: string;
  color: string;
  middle: { x: number; y: number };
  height: number;
  room: number;
};

/** Keeps the letters apart from a ground of their own colour. */
export const shadow = { color: 'rgba(0, 0, 0, 0.45)', blur: 0.12 } as const;
