import { useIsFocused } from '@react-navigation/native';
import { useSyncExternalStore } from 'react';
import { appState, onAppState } from './appState';
import { takingTurns, useTurn } from './turns';

/**
 * The queue of films: only the newest one plays in the whole app. When it ends or its page closes, the one before can
 * go on.
 */
const stage = takingTurns({ newestFirst: true });

/** Whether the user sees the app, not another one or another tab of the browser. */
export const useIsAppInFront = () => useSyncExternalStore(onAppState, appState, appState) === 'active';

/** Whether a film can play: its page and the app are in front, and no newer film plays. */
export function useStage(shouldPlay: boolean): boolean {
  const isPageInFront = useIsFocused();
  const isAppInFront = useIsAppInFront();
  return useTurn(stage, shouldPlay && isPageInFront && isAppInFront);
}
