import { buildSettings } from '@/platform/build';
import type { Settings } from './settingsShape.ts';

/** What this build was given: on phones by the app config, in the browser by the page that serves the app. */
export const settings: Settings = buildSettings();
