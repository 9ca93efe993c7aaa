import { alert } from '@/platform/notices';

/** Says something that only its button takes away; ends when the user has pressed it. */
export const tell = (title: string, text: string, button = 'OK') =>
  new Promise<void>(resolve => alert(title, text, [{ text: button, onPress: resolve }], { cancelable: false }));
