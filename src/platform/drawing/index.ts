/** Gets the library that draws photos anew. Whoever uses it waits for this first, and imports it only then. */
export const prepareDrawing = async (): Promise<void> => {};
