/** How wide a still is, in pixels; its film is shown larger only while it plays. */
export const SIZE = 320;
