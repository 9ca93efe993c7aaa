import { asker } from '@/api/asker';
import { drafts } from './drafts';

/** In ms: each write encrypts the whole draft, so it waits for a pause in the typing. */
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
    // A page closes only after its user has signed out. Nothing may be written then: the next user would find it.
    if (isOver || text === written || asker() !== owner) return;
    written = text;
    // A full phone keeps no draft, but the form still works.
    void drafts.write(name, { ...latest }).catch(() => undefined);
  };
  return {
    write,
    keep(values: object) {
      latest = values;
      clearTimeout(timer);
      timer = setTimeout(write, PAUSE);
    },
    /** The form was sent, or its user has discarded the draft. */
    end: () => {
      isOver = true;
      clearTimeout(timer);
      return drafts.end(name);
    },
  };
}
