/** Does nothing: a browser's page is always the newest version. */
export async function checkForUpdate(): Promise<void> {}
export async function storeUpdate(): Promise<void> {}
