/** A phone's camera begins with the view that shows it. */
export const beginScanning = () => {};
