import { randomUUID } from 'expo-crypto';

/** An id that nobody can guess, from the system's own source. */
export const newUuid = (): string => randomUUID();
