import { words } from '@/platform/locale/words';
import { alert } from '@/platform/notices';

/** The simulated phone shows the message, ready to be sent. */
export async function composeSms(recipient: string, body: string): Promise<void> {
  const { messageTo, close, send } = words();
  alert(`${messageTo} ${recipient}`, body, [{ text: close, style: 'cancel' }, { text: send }], { cancelable: true });
}
