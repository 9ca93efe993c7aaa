import { useStage } from '@/platform/stage';

/** Whether a page may be there: of those that play a film only one is. What was read or typed in others stays. */
export function useIsThere(plays = false): boolean {
  const isOnStage = useStage(plays);
  return !plays || isOnStage;
}
