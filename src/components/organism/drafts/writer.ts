import { asker } from '@/api/asker';
import { drafts } from './drafts';

/** Writing encrypts everything anew, so it waits for a pause in the typing. */
const PAUSE = 600;

/** Keeps a draft up to date with a form that began with `latest`. */
export function draftWriter(name: string, latest: object) {
  const owner = asker();
  let written = JSON.stringify(latest);
  let timer: ReturnType<typeof setTimeout> | undefined;
  let isOver = false;
  const write = () => {
    clearTimeout(timer);
    const text = JSON.stringify(latest);
    // A page closes only after its user has signed out: the next one isn't to find what they had typed.
    if (isOver || text === written || asker() !== owner) return;
    written = text;
    // A full phone keeps nothing; the form itself goes on.
    void drafts.write(name, { ...latest }).catch(() => undefined);
  };
  return {
    write,
    keep(values: object) {
      latest = values;
      clearTimeout(timer);
      timer = setTimeout(write, PAUSE);
    },
    /** The form has done its work, or its user wants to be rid of it. */
    end: () => {
      isOver = true;
      clearTimeout(timer);
      return drafts.end(name);
    },
  };
}
