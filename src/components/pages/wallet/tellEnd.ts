import type { End } from '@/api/once/row';
import { alert } from '@/platform/notices';
import { textOf } from '@/translations/useText';

/**
 * Says how something ended that is sent once, a refusal in the page's own words. Tells whether the form starts anew:
 * what may still arrive isn't offered again, and what wasn't sent stays.
 */
export async function tellEnd(
  end: End<unknown>,
  success: [title: string, text: string],
  refusal = textOf('viewContact', 'errorMsg'),
) {
  if (end.is === 'done') await alert(...success);
  if (end.is === 'refused') await alert(textOf('viewContact', 'error'), end.reply ? refusal : end.text);
  return end.is === 'done' || (end.is === 'unclear' && !end.isHeld);
}
