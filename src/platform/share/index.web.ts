import { copy } from '@/platform/clipboard';
import { words } from '@/platform/locale/words';
import { alert } from '@/platform/notices';

export type Shared = { message: string; url?: string; title?: string };

/** Where the browser has no share sheet, the text can at least be copied. */
export async function share({ message, url, title }: Shared): Promise<void> {
  const text = [message, url].filter(Boolean).join(' ');
  if ('share' in navigator) {
    // Closing the sheet is no failure.
    await navigator.share({ text, title }).catch(() => {});
    return;
  }
  const { share: name, close, copy: copyIt } = words();
  alert(
    title || name,
    text,
    [
      { text: close, style: 'cancel' },
      { text: copyIt, onPress: () => void copy(text) },
    ],
    {
      cancelable: true,
    },
  );
}
