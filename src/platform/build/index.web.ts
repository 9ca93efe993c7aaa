import type { Settings } from '@/config/settingsShape.ts';
import { defaults } from './defaults';

declare global {
  /** Set by the page that serves the app, before the app's own code loads. */
  var kavelaSettings: Partial<Settings> | undefined;
}

export const buildSettings = (): Settings => ({ ...defaults, ...globalThis.kavelaSettings });
