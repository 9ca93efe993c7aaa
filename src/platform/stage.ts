import { useIsFocused } from '@react-navigation/native';
import { useSyncExternalStore } from 'react';
import { appState, onAppState } from './appState';
import { takingTurns, useTurn } from './turns';

/** One film plays at a time in the whole app. When it ends or leaves, the one before it may go on. */
const stage = takingTurns({ newestFirst: true });

/** Whether the user sees the app; it may have left for another one, or for another tab of the browser. */
export const useIsAppInFront = () => useSyncExternalStore(onAppState, appState, appState) === 'active';

/** Whether a film that should play can: its page and the app are in front, and no newer film plays. */
export function useStage(shouldPlay: boolean): boolean {
  const isPageInFront = useIsFocused();
  const isAppInFront = useIsAppInFront();
  return useTurn(stage, shouldPlay && isPageInFront && isAppInFront);
}
