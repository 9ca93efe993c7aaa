import { phone } from '@/platform/device/phone';
import type { Finding } from './finding';

export type { Finding } from './finding';

/** The simulated phone answers with `device.fingerprint`. */
export const checkOwner = async (_title: string, _cancelLabel: string): Promise<Finding> => phone.fingerprint.get();
