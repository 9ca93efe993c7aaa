import { authenticateAsync, hasHardwareAsync, isEnrolledAsync } from 'expo-local-authentication';
import type { Finding } from './finding';

export type { Finding } from './finding';

/** Has the phone check its owner's finger or face. The phone's PIN isn't accepted in their place. */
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
