import { StillPage } from '@/components/organism/StillPage';
import { useWayBack } from '@/components/organism/useWayBack';
import { useText } from '@/translations/useText';

/** Shown in place of a page whose code couldn't be loaded. It has its own way back, since some pages have no header. */
export function NoCode({ onRetry }: { onRetry: () => void }) {
  const t = useText('app');
  return <StillPage title={t('noLine')} onRetry={onRetry} onBack={useWayBack()} />;
}
