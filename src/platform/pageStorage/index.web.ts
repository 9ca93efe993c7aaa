/** Does nothing: browsers show other sites' pages without their storage. */
export const forgetPages = async (): Promise<void> => {};
export const forgetLastRun = async (): Promise<void> => {};
