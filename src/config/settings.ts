import { buildSettings } from '@/platform/build';
import type { Settings } from './settingsShape.ts';

/** The settings of this build: from the app config on phones, from the page that serves the app in the browser. */
export const settings: Settings = buildSettings();
