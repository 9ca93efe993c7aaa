import { useIsFocused } from '@react-navigation/native';
import { useEffect, useState, useSyncExternalStore } from 'react';
import { HomeEngine } from './homeEngine';
import type { HomeSpec } from './homeSpec';

/** The engine of a home screen. It runs as long as the screen exists, and its clock while the screen is in front. */
export function useHome(home: HomeSpec) {
  const [engine] = useState(() => new HomeEngine(home));
  const isFocused = useIsFocused();
  useEffect(() => engine.start(), [engine]);
  useEffect(() => (isFocused ? engine.focus() : undefined), [engine, isFocused]);
  const state = useSyncExternalStore(engine.subscribe, engine.state, engine.state);
  return { engine, isFocused, ...state };
}
