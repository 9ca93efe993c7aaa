/** Does nothing on phones: their camera starts with the view that shows it. */
export const beginScanning = () => {};
