import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { test as base, expect } from '../e2e/journey.ts';
import { newPhone, type SimulatedPhone } from './phones.ts';

export type Options = { os: 'android' | 'ios' };

/**
 * A journey starts with the sandbox in its first state and a new phone. It fails at the end if there was any fault on
 * the way.
 */
export const test = base.extend<Options & { phone: SimulatedPhone }>({
  os: ['android', { option: true }],
  phone: async ({ os, sandbox }, use, { parallelIndex }) => {
    const disk = join(tmpdir(), `kavela-phone-${os}-${process.pid}-${parallelIndex}`);
    const phone = await newPhone({ os, services: sandbox.url, disk });
    await use(phone);
    const faults = phone.faults();
    await phone.end();
    expect(faults).toEqual([]);
  },
});

export { expect };
