import { type ReactElement, Suspense } from 'react';
import { Waiting } from '@/components/Layout/Waiting';
import { Drawn } from './firstDrawing';

/** Stands around the pages of every navigator, since the code of a page may still be on its way. */
export const lazyLayout = ({ children }: { children: ReactElement }) => (
  <Suspense fallback={<Waiting />}>
    {children}
    <Drawn />
  </Suspense>
);
