import { useEdition } from '@/config/edition';
import { HomeScreen } from './HomeScreen';
import { homeOf } from './homes';

/** The prayer home of the running edition. */
export function EditionHome() {
  const { build } = useEdition();
  return <HomeScreen home={homeOf(build)} />;
}
