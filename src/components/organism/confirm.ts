import { alert } from '@/platform/notices';

export type Question = {
  title?: string;
  text?: string;
  yes?: string;
  no: string;
  /** The action can't be undone, so its button is marked as dangerous. */
  destroys?: boolean;
};

/** Asks the user before something is done. `page` is the page that asks, if it isn't the one in front. */
export const confirm = ({ title = '', text, yes = 'Yes', no, destroys }: Question, page?: string) =>
  new Promise<boolean>(answer => {
    alert(
      title,
      text,
      [
        { text: no, style: 'cancel', onPress: () => answer(false) },
        { text: yes, style: destroys ? 'destructive' : 'default', onPress: () => answer(true) },
      ],
      { page },
    );
  });
