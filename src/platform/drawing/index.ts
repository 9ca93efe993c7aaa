/** Does nothing on phones: the drawing library is part of the app. */
export const prepareDrawing = async (): Promise<void> => {};
