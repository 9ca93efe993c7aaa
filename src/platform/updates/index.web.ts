/** A page is new whenever it is loaded. */
export async function checkForUpdate(): Promise<void> {}
export async function storeUpdate(): Promise<void> {}
