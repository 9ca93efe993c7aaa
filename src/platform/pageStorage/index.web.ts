/** A browser frames foreign pages without their storage. */
export const forgetPages = async (): Promise<void> => {};
export const forgetLastRun = async (): Promise<void> => {};
