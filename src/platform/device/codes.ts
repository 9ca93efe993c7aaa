import { emitter } from '../emitter';

/** Codes that are held before the simulated phone's camera. */
export const codes = emitter<string>();
