/** Does nothing on phones: only the browser simulates one. */
export function publishDevice() {}
