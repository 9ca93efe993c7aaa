import type { ReactNode } from 'react';
import { createPortal } from 'react-dom';

/** A layer over everything, open dialogs too. Touches beside its children reach what lies below. */
export function OnTop({ children }: { children: ReactNode }) {
  if (typeof document === 'undefined') return children;
  return createPortal(
    <div style={{ position: 'fixed', inset: 0, zIndex: 10_000, pointerEvents: 'none', display: 'flex' }}>
      {children}
    </div>,
    document.body,
  );
}
