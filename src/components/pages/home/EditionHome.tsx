import { useEdition } from '@/config/edition';
import { HomeScreen } from './HomeScreen';
import { homeOf } from './homes';

/** The prayer home of the edition that runs. */
export function EditionHome() {
  const { build } = useEdition();
  return <HomeScreen home={homeOf(build)} />;
}
