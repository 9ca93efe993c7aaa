import { noAnalytics } from './noAnalytics';

export const logEvent = (_name: string, _params?: Record<string, unknown>): void => noAnalytics();
export const logScreen = (_name: string): void => noAnalytics();
export const setUser = async (_id: string | null): Promise<void> => noAnalytics();
export const setCollection = async (_on: boolean): Promise<void> => noAnalytics();
