import { type ChangeEndpoint, change } from '@/api/call';
import { tellFailure } from '@/api/tellFailure';
import { useBusy } from '@/components/organism/useBusy';

/**
 * For changes that may be asked for twice without harm, such as a like: one at a time, and the user is told when it
 * didn't happen. `send` hands back the reply, or nothing.
 */
export function useChange() {
  const { isBusy, busy } = useBusy();
  const send = (name: ChangeEndpoint, options?: Parameters<typeof change>[1]) =>
    busy(async () => {
      const outcome = await change(name, options);
      tellFailure(outcome);
      return outcome.is === 'done' ? outcome.reply : undefined;
    });
  return { isBusy, send };
}
