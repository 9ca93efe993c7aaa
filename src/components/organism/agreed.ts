import { alert } from '@/platform/notices';

type Question = { title: string; text: string; yes?: string; no: string };

/** Asks the user before something is done that can't be taken back. */
export const agreed = ({ title, text, yes = 'Yes', no }: Question) =>
  new Promise<boolean>(answer => {
    alert(title, text, [
      { text: no, style: 'cancel', onPress: () => answer(false) },
      { text: yes, onPress: () => answer(true) },
    ]);
  });
