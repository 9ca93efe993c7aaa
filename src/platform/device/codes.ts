import { emitter } from '../emitter';

/** What is held before the simulated phone's camera. */
export const codes = emitter<string>();
