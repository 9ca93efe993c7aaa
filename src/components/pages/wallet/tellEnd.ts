import type { End } from '@/api/once/row';
import { refusalText } from '@/api/tellFailure';
import { alert } from '@/platform/notices';
import { textOf } from '@/translations/useText';

/**
 * Tells the user how a request ended, a refusal in the page's own words. Returns whether the form begins anew: its
 * entries stay if nothing was sent, but not if the request may still arrive.
 */
export async function tellEnd(
  end: End<unknown>,
  success: [title: string, text: string],
  refusal = textOf('viewContact', 'errorMsg'),
) {
  if (end.is === 'done') await alert(...success);
  if (end.is === 'refused') await alert(textOf('viewContact', 'error'), refusalText(end, refusal));
  return end.is === 'done' || (end.is === 'unclear' && !end.isHeld);
}
