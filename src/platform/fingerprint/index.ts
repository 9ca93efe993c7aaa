import { authenticateAsync, hasHardwareAsync, isEnrolledAsync } from 'expo-local-authentication';
import type { Finding } from './finding';

export type { Finding } from './finding';

/** Has the phone look at its owner's finger or face. Its PIN doesn't stand in for them. */
export async function checkOwner(title: string, cancelLabel: string): Promise<Finding> {
  try {
    const isReady = (await hasHardwareAsync()) && (await isEnrolledAsync());
    if (!isReady) return 'none';
    const { success } = await authenticateAsync({
      promptMessage: title,
      cancelLabel,
      disableDeviceFallback: true,
      fallbackLabel: '',
    });
    return success ? 'right' : 'wrong';
  } catch {
    return 'failed';
  }
}
