import { settings } from '@/config/settings';
import { WebPage } from '@/platform/webPage';
import { useWords } from '@/translations/words';
import { words } from './words';

/** The service's map of all cases. It may read the phone's position. */
export function TracingMap() {
  const w = useWords(words);
  return <WebPage url={settings.links.tracingMap ?? ''} title={w('map')} uses={['position']} />;
}
