/*
 * Passes events, screen names, the user's id and the collection switch to Firebase Analytics. Each
 * call goes through withService, which loads the service on demand. Without keys a call ends in a
 * note that is logged once.
 */
import { buildSettings } from '@/platform/build';
import { os } from '@/platform/os';

type Service = typeof import('@react-native-firebase/analytics');
type Analytics = ReturnType<Service['getAnalytics']>;

const hasKeys = buildSettings().analytics[os];

let isTold = false;

function tellOnce() {
  if (!isTold) console.info('Analytics are off: this build has no keys for them.');
  isTold = true;
}

/** The service stops an app without its keys as soon as it loads, so only builds with keys load it. */
async function withService(work: (service: Service, analytics: Analytics) => unknown) {
  if (!hasKeys) return tellOnce();
  try {
    const service = await import('@react-native-firebase/analytics');
    // Awaited so that a rejected call lands in the catch below. The promise of withService
    // therefore resolves even when the service fails, and the callers that drop it with void leave
    // no unhandled rejection.
    await work(service, service.getAnalytics());
  } catch (error) {
    console.warn('Failed to report event', error);
  }
}

export const reportEvent = (name: string, params?: Record<string, unknown>): void =>
  void withService((service, to) => service.logEvent(to, name, params));

export const setCurrentScreen = (name: string): void =>
  void withService((service, to) => service.logEvent(to, 'screen_view', { screen_name: name, screen_class: name }));

/**
 * Unlike the two above, this hands back the promise, so a caller can wait for the change. A null
 * id clears the user.
 */
export const setAnalyticsUser = (id: string | null) => withService((service, to) => service.setUserId(to, id));

export const setAnalyticsEnebled = (on: boolean) =>
  withService((service, to) => service.setAnalyticsCollectionEnabled(to, on));
