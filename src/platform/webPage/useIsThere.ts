import { useStage } from '@/platform/stage';

/**
 * Whether a page may be there: of those that play a film only the newest one is. Other pages stay, with all that was
 * read or typed.
 */
export function useIsThere(plays = false): boolean {
  const isOnStage = useStage(plays);
  return !plays || isOnStage;
}
