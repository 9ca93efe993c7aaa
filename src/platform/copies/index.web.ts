import { documentCache } from '@/platform/pdf/documentCache';

/** Removes all copies of the user's files. Those that pickers made end with the browser's page. */
export const clearCopies = (): Promise<void> => documentCache.clear();
