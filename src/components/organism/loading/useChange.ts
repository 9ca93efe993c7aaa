import type { Outcome } from '@/api/call';
import type { End } from '@/api/once/row';
import { tellFailure } from '@/api/tellFailure';
import { useBusy } from '@/components/organism/useBusy';

/** One change at a time. `make` answers whether it is done; if not, the user has been told. */
export function useChange() {
  const { isBusy, busy } = useBusy();
  const make = async (work: () => Promise<Outcome | End<unknown>>) => {
    const end = await busy(work);
    if (end) tellFailure(end);
    return end?.is === 'done';
  };
  return { isBusy, make };
}
