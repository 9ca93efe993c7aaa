import Constants from 'expo-constants';
import type { Settings } from '@/config/settingsShape.ts';
import { defaults } from './defaults';

/** `app.config.ts` puts the settings into the build; what it leaves out keeps its harmless default. */
export const buildSettings = (): Settings => ({ ...defaults, ...Constants.expoConfig?.extra?.settings });
