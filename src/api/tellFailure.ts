import { dismiss, toast } from '@/platform/notices';
import { textOf } from '@/translations/useText';
import { changeBegins, type Outcome } from './call';
import type { End } from './once/row';

/** Why something didn't happen, in the service's words where it has some; nothing when it did. */
export const failureText = (outcome: Outcome, otherwise = textOf('novaren', 'error')) =>
  outcome.is === 'done' ? '' : outcome.is === 'refused' ? outcome.text || otherwise : textOf('app', 'noLine');

/** Says why something didn't happen; `otherwise` where its service has no words for it. The next try ends the word. */
export function tellFailure(outcome: Outcome | End<unknown>, otherwise?: string) {
  if (outcome.is === 'done' || 'isTold' in outcome) return;
  const word = toast(failureText(outcome, otherwise), 'long');
  const stop = changeBegins.listen(() => {
    stop();
    dismiss(word);
  });
}
