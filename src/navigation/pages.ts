import type { ComponentType } from 'react';
import { laterPage } from './later';
import type { RouteName } from './routes.ts';
import { firstForms, screens, type TabPage, tabScreens } from './screens';

const loads = { ...firstForms, ...screens, ...tabScreens };

/** The pages that there are, by name. */
export const pages: { [Name in RouteName | TabPage]?: ComponentType<object> } = Object.fromEntries(
  Object.entries(loads).map(([name, load]) => [name, laterPage(load)]),
);
