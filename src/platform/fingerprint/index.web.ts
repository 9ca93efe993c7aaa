import { phone } from '@/platform/device/phone';
import type { Finding } from './finding';

export type { Finding } from './finding';

/** The simulated phone finds what `device.fingerprint` says. */
export const checkOwner = async (_title: string, _cancelLabel: string): Promise<Finding> => phone.fingerprint.get();
