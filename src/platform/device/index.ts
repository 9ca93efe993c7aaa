/** Only the browser simulates a phone; a phone is one. */
export function publishDevice() {}
