export type Presence = 'active' | 'background';

export const appState = (): Presence => (globalThis.document?.hidden ? 'background' : 'active');

/** The page counts as in the background while another tab hides it. */
export function onAppState(listener: (state: Presence) => void): () => void {
  const tell = () => listener(appState());
  globalThis.document?.addEventListener('visibilitychange', tell);
  return () => globalThis.document?.removeEventListener('visibilitychange', tell);
}
