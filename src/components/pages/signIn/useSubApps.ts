import { call } from '@/api/call';
import { at, list, text } from '@/api/read';
import { useReply } from '@/components/organism/loading/useReply';
import type { VariantDetails } from '@/config/edition';
import { useTrait } from '@/config/traits';
import { toast } from '@/platform/notices';

const readSubApp = (row: unknown): VariantDetails => ({
  appName: text(at(row, 'appName')),
  name: text(at(row, 'name')),
  logo: text(at(row, 'logo')),
  altLogo: text(at(row, 'altLogo')),
});

async function askSubApps(signal: AbortSignal): Promise<VariantDetails[] | undefined> {
  const reply = await call('social.getHideAndShow', { signal }).catch(() => undefined);
  const apps = at(reply, 'keys', 'ebrixApps');
  if (at(reply, 'success') === true && apps) return list(apps).map(readSubApp);
  if (!signal.aborted) toast('Failed, please try again', 'short');
}

/** The apps that the ebrix edition can become. Other editions have none. */
export function useSubApps() {
  const hasSubApps = useTrait('subApps');
  const { data: subApps = [], isLoading, reload } = useReply(async signal => (hasSubApps ? askSubApps(signal) : []));

  /** Loads the list again if it is missing: without it no app can be chosen. */
  const ensure = () => {
    if (hasSubApps && !subApps.length && !isLoading) reload();
  };
  return { subApps, isLoading: hasSubApps && isLoading, ensure };
}
