/*
 * Reduces React Native's app states to two, and tells listeners only when the reduced state
 * changes.
 */
import { AppState } from 'react-native';

export type Presence = 'active' | 'background';

const presence = (state?: string | null): Presence => (state === 'active' ? 'active' : 'background');

export const appState = (): Presence => presence(AppState.currentState);

/** Tells each change; an iPhone's passing "inactive" counts as background. */
export function onAppState(listener: (state: Presence) => void): () => void {
  // Starts from the present state, so the listener isn't called for it. On the way from active
  // over inactive to background it hears "background" once, as the second step equals last.
  let last = appState();
  const subscription = AppState.addEventListener('change', state => {
    const next = presence(state);
    if (next === last) return;
    last = next;
    listener(next);
  });
  return () => subscription.remove();
}
