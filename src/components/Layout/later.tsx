import type { ComponentType } from 'react';
import { laterPart } from '@/platform/laterPart';
import { NoCode } from './NoCode';
import { Waiting } from './Waiting';

/** A page, or a large part of one, whose code is fetched when it is first drawn, or earlier with `fetch`. */
export const later = <Props extends object>(load: () => Promise<ComponentType<Props>>) =>
  laterPart(load, { waiting: <Waiting />, Failed: NoCode });
