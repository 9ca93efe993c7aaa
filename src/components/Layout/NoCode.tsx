import { StillPage } from '@/components/organism/StillPage';
import { useWayBack } from '@/components/organism/useWayBack';
import { useText } from '@/translations/useText';

/** Stands in for a page whose code didn't come. Some of these have no header, so it has a way back of its own. */
export function NoCode({ onRetry }: { onRetry: () => void }) {
  const t = useText('app');
  return <StillPage title={t('noLine')} onRetry={onRetry} onBack={useWayBack()} />;
}
