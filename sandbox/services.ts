import type { Sandbox } from './sandbox.ts';

/** Every service that the sandbox offers: one module a feature, each with its own data. */
export const services: ((sandbox: Sandbox) => void)[] = [];
