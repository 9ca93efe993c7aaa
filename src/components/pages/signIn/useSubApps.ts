import { useEffect, useEffectEvent, useState } from 'react';
import { call } from '@/api/call';
import { at, list, text } from '@/api/read';
import type { VariantDetails } from '@/config/edition';
import { useTrait } from '@/config/traits';
import { toast } from '@/platform/notices';

const readSubApp = (row: unknown): VariantDetails => ({
  appName: text(at(row, 'appName')),
  name: text(at(row, 'name')),
  logo: text(at(row, 'logo')),
  altLogo: text(at(row, 'altLogo')),
});

/** The apps that the ebrix edition can become; other editions have none and ask for none. */
export function useSubApps() {
  const hasSubApps = useTrait('subApps');
  const [subApps, setSubApps] = useState<VariantDetails[]>([]);
  const [isLoading, setLoading] = useState(hasSubApps);

  const load = async (isGone = () => false) => {
    setLoading(true);
    const reply = await call('social.getHideAndShow').catch(() => undefined);
    if (isGone()) return;
    const apps = at(reply, 'keys', 'ebrixApps');
    if (at(reply, 'success') === true && apps) setSubApps(list(apps).map(readSubApp));
    else toast('Failed, please try again', 'short');
    setLoading(false);
  };

  const loadOnOpening = useEffectEvent(load);
  useEffect(() => {
    if (!hasSubApps) return;
    let gone = false;
    void loadOnOpening(() => gone);
    return () => {
      gone = true;
    };
  }, [hasSubApps]);

  /** Without the list no app can be chosen, so whoever needs one asks for it again. */
  const ensure = () => {
    if (hasSubApps && !subApps.length && !isLoading) void load();
  };
  return { subApps, isLoading, ensure };
}
