import { documentCache } from '@/platform/pdf/documentCache';

/** Removes all copies that were made of the user's files. Those of pickers end with the browser's page. */
export const clearCopies = (): Promise<void> => documentCache.clear();
