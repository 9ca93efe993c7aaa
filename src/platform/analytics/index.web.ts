/** The service counts what phones do, not browsers. */
export const reportEvent = (_name: string, _params?: Record<string, unknown>): void => undefined;
export const setCurrentScreen = (_name: string): void => undefined;
export const setAnalyticsUser = async (_id: string | null): Promise<void> => undefined;
export const setAnalyticsEnebled = async (_on: boolean): Promise<void> => undefined;
