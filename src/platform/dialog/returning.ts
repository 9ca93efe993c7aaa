/** Phones don't scroll to what a screen reader comes back to. */
export const returnInPlace = () => undefined;
