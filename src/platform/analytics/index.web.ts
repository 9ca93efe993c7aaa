import { noAnalytics } from './noAnalytics';

export const reportEvent = (_name: string, _params?: Record<string, unknown>): void => noAnalytics();
export const setCurrentScreen = (_name: string): void => noAnalytics();
export const setAnalyticsUser = async (_id: string | null): Promise<void> => noAnalytics();
export const setAnalyticsEnebled = async (_on: boolean): Promise<void> => noAnalytics();
