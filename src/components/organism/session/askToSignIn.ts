import { replaceRoot } from '@/navigation/go';
import { alert } from '@/platform/notices';

/** Asks a guest to sign in; `subject` says what for. */
export function askToSignIn(subject = '') {
  alert(
    '',
    subject ? `Please log in to view ${subject}` : 'Please login first',
    [
      { text: 'CANCEL', style: 'cancel' },
      { text: 'LOGIN', onPress: () => replaceRoot('Auth') },
    ],
    { cancelable: false },
  );
}
