import { signal } from '../signal';

/** What is held before the simulated phone's camera. */
export const codes = signal<string>();
