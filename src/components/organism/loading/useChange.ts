import { type ChangeName, change, type Outcome, trying } from '@/api/call';
import type { End } from '@/api/once/row';
import { useBusy } from '@/components/organism/useBusy';
import { dismiss, toast } from '@/platform/notices';
import { textOf } from '@/translations/useText';

/** Why something didn't happen, in the service's words where it has some; nothing when it did. */
export const failureText = (outcome: Outcome) =>
  outcome.is === 'done'
    ? ''
    : outcome.is === 'refused'
      ? outcome.text || textOf('novaren', 'error')
      : textOf('app', 'noLine');

/** Says why something didn't happen. The next try ends the word. */
export function tellFailure(outcome: Outcome | End<unknown>) {
  if (outcome.is === 'done' || 'isTold' in outcome) return;
  const word = toast(failureText(outcome), 'long');
  const stop = trying.listen(() => {
    stop();
    dismiss(word);
  });
}

/**
 * For changes that may be asked for twice without harm, such as a like: one at a time, and the user is told when it
 * didn't happen. `send` hands back the reply, or nothing.
 */
export function useChange() {
  const { isBusy, busy } = useBusy();
  const send = (name: ChangeName, options?: Parameters<typeof change>[1]) =>
    busy(async () => {
      const outcome = await change(name, options);
      tellFailure(outcome);
      return outcome.is === 'done' ? outcome.reply : undefined;
    });
  return { isBusy, send };
}
