/**
 * Puts text on the browser's clipboard, or resolves without copying where there is none; a refused
 * write rejects.
 */
export async function copy(text: string): Promise<void> {
  await globalThis.navigator?.clipboard?.writeText(text);
}
