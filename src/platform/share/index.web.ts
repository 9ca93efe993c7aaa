import { copy } from '@/platform/clipboard';
import { words } from '@/platform/locale/words';
import { alert } from '@/platform/notices';

export type Shared = { message: string; url?: string; title?: string };

/** Opens the browser's share sheet; false if the user closed it. Without one, the text can be copied. */
export function share({ message, url, title }: Shared): Promise<boolean> {
  const text = [message, url].filter(Boolean).join(' ');
  const shared = () => true;
  const closed = () => false;
  if ('share' in navigator) return navigator.share({ text, title }).then(shared, closed);
  const { share: name, close, copy: copyIt } = words();
  return new Promise(answer => {
    alert(title || name, text, [
      { text: close, style: 'cancel', onPress: () => answer(false) },
      { text: copyIt, onPress: () => answer(copy(text).then(shared, closed)) },
    ]);
  });
}
