import { useIsFocused } from '@react-navigation/native';
import { useStage } from '@/platform/stage';

/** Whether a closed page may be there: one that is covered would play on. */
export function useIsThere(plays = false): boolean {
  const isInFront = useIsFocused();
  const isOnStage = useStage(plays);
  return plays ? isOnStage : isInFront;
}
