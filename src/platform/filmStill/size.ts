/** A still's width in pixels; a film is shown larger only while it plays. */
export const SIZE = 320;
