import { dismiss, toast } from '@/platform/notices';
import { textOf } from '@/translations/useText';
import { changeBegins, type Outcome } from './call';
import type { End } from './once/row';

/** The reason why something didn't happen, in the service's words where it has some; empty when it did happen. */
export const failureText = (outcome: Outcome, otherwise = textOf('novaren', 'error')) =>
  outcome.is === 'done' ? '' : outcome.is === 'refused' ? outcome.text || otherwise : textOf('app', 'noLine');

type Refused = Extract<End<unknown>, { is: 'refused' }>;

/** A page's own words for a refusal, unless the phone knows the reason: without a line it was never sent. */
export const refusalText = ({ reply, text }: Refused, ownWords: string) => (!reply && text) || ownWords;

/**
 * Tells the user why something didn't happen; `otherwise` is said where the service gives no reason. The next try
 * removes it.
 */
export function tellFailure(outcome: Outcome | End<unknown>, otherwise?: string) {
  if (outcome.is === 'done' || 'isTold' in outcome) return;
  const word = toast(failureText(outcome, otherwise), 'long');
  const stop = changeBegins.listen(() => {
    stop();
    dismiss(word);
  });
}
