import { useSyncExternalStore } from 'react';
import { emitter } from '../emitter';
import { seenFor } from './seenFor';

export type AlertButton = { text: string; style?: 'default' | 'cancel' | 'destructive'; onPress?: () => void };
type AlertOptions = {
  cancelable?: boolean;
  /** The key of the page that it belongs to. A question belongs to the page in front, unless set. */
  page?: string;
};
type SheetOptions = { title?: string; options: string[]; cancel: string };

/** A question belongs to a page: it waits while another page covers that one, and ends with it. */
type Asked = { page?: string };

export type Notice =
  | ({
      id: number;
      kind: 'alert';
      title: string;
      message?: string;
      buttons: AlertButton[];
      cancelable: boolean;
    } & Asked)
  | ({ id: number; kind: 'sheet'; choose: (index?: number) => void } & SheetOptions & Asked)
  | { id: number; kind: 'toast'; text: string }
  /** Work that is going on, shown wherever the user is. */
  | { id: number; kind: 'work'; text: string }
  | { id: number; kind: 'warning'; title: string; text: string }
  | { id: number; kind: 'banner'; title: string; message: string; open: () => void };

type Draft<Each = Notice> = Each extends Notice ? Omit<Each, 'id'> : never;

let notices: readonly Notice[] = [];
let lastId = 0;
const changed = emitter();

function show(next: readonly Notice[]) {
  notices = next;
  changed.send();
}

/** Takes a notice down; nothing happens if it is gone already. */
export const dismiss = (id: number) => show(notices.filter(notice => notice.id !== id));

let isCovered = () => false;

/** Sets the function that tells whether something covers all notices, for platforms where that can happen. */
export const findCover = (find: typeof isCovered) => {
  isCovered = find;
};

/** Puts a notice up. One that passes by itself replaces the one before it; `ended` hears whether it could be read. */
export function post(draft: Draft, duration?: number, ended?: (wasSeen: boolean) => void): number {
  lastId += 1;
  const id = lastId;
  const standing = duration ? notices.filter(({ kind }) => kind !== draft.kind) : notices;
  show([...standing, { ...draft, id }]);
  if (!duration) return id;
  const isThere = () => notices.some(notice => notice.id === id);
  seenFor(duration, () => (isThere() ? !(ended && isCovered()) : 'gone')).then(wasSeen => {
    dismiss(id);
    ended?.(wasSeen);
  });
  return id;
}

const standing = () => notices;

/** The notices that `NoticeHost` has to draw, the oldest first. */
export const useNotices = () => useSyncExternalStore(changed.listen, standing, standing);

export const isDialog = ({ kind }: Notice) => kind === 'alert' || kind === 'sheet';

/** Whether there is such a notice. Changes of other notices don't draw the component again. */
export function useHasNotice(isMeant: (notice: Notice) => boolean): boolean {
  const isThere = () => notices.some(isMeant);
  return useSyncExternalStore(changed.listen, isThere, isThere);
}

let pageInFront = (): string | undefined => undefined;

/** Sets the function that names the page in front. */
export const findPageInFront = (find: typeof pageInFront) => {
  pageInFront = find;
};

/** Whether a notice has to be read or answered first, on the page in front. */
const isWaiting = () =>
  notices.some(notice => isDialog(notice) && (!('page' in notice) || !notice.page || notice.page === pageInFront()));

/** In milliseconds: a page that was in front for this long counts as read. */
const GLIMPSE = 2000;

/**
 * Ends once the user has seen the message of the page in front: after a moment, or when they have pressed the dialog
 * that holds it. Notices over the page come first.
 */
export const pageSeen = () =>
  new Promise<void>(seen => {
    const before = lastId;
    let own: number | undefined;
    const stop = changed.listen(() => {
      own ??= notices.find(notice => isDialog(notice) && notice.id > before)?.id;
      if (own !== undefined && !notices.some(({ id }) => id === own)) end();
    });
    function end() {
      stop();
      seen();
    }
    void seenFor(GLIMPSE, () => !isWaiting()).then(end);
  });

/** Whether the user has to choose, not just to read. */
const isQuestion = (buttons: readonly AlertButton[] = []) => buttons.length > 1;

/** The buttons of a notice, or the text of its only one. */
export type Buttons = string | AlertButton[];

export const buttonsOf = (buttons: Buttons = 'OK'): AlertButton[] =>
  typeof buttons === 'string' ? [{ text: buttons }] : buttons.length > 0 ? buttons : [{ text: 'OK' }];

/** Shows a text that stays until it is read, and ends then. Only a cancelable one closes by a tap beside it. */
export const drawnAlert = (title: string, message?: string, given?: Buttons, options?: AlertOptions) =>
  new Promise<void>(read => {
    const buttons = buttonsOf(given);
    post({
      kind: 'alert',
      title,
      message,
      buttons: buttons.map(button => ({
        ...button,
        onPress() {
          button.onPress?.();
          read();
        },
      })),
      cancelable: options?.cancelable ?? false,
      // A text without a question stays until it is read, on whichever page the user is.
      page: options?.page ?? (isQuestion(buttons) ? pageInFront() : undefined),
    });
  });

/** The time to read a letter, in milliseconds. */
const READING = 50;
/** The longest time that a passing text stays, in milliseconds: a service can send a text of any length. */
const LONGEST = 20_000;

/** Shows a short text that goes by itself. Hands back its number, with which it can be taken down earlier. */
export const drawnToast = (text: string, length: 'short' | 'long' = 'short', ended?: (wasSeen: boolean) => void) =>
  post(
    { kind: 'toast', text },
    length === 'short' ? 2000 : Math.min(LONGEST, Math.max(3500, READING * text.length)),
    ended,
  );

/** Shows a text for as long as the work takes. Quick work needs none. */
export async function saying<Result>(text: string, work: Promise<Result>): Promise<Result> {
  let id = 0;
  const timer = setTimeout(() => {
    id = post({ kind: 'work', text });
  }, 500);
  try {
    return await work;
  } finally {
    clearTimeout(timer);
    if (id) dismiss(id);
  }
}

/** Shows a warning at the top for a moment: the user can go on typing below. */
export const warn = (title: string, text: string) => void post({ kind: 'warning', title, text }, 3000);

/** Asks the user to choose; the number of the chosen option, or undefined. */
export const actionSheet = (sheet: SheetOptions) =>
  new Promise<number | undefined>(choose => {
    post({ kind: 'sheet', ...sheet, page: pageInFront(), choose });
  });

/** Takes notices down unread, and answers their questions with no. */
function takeDown(isOver: (notice: Notice) => boolean) {
  for (const notice of notices.filter(isOver)) {
    dismiss(notice.id);
    if (notice.kind === 'sheet') notice.choose();
    if (notice.kind === 'alert') notice.buttons.find(({ style }) => style === 'cancel')?.onPress?.();
  }
}

/** Takes down the questions of pages that were closed. */
export const endQuestions = (isOpen: (page: string) => boolean) =>
  takeDown(notice => 'page' in notice && notice.page !== undefined && !isOpen(notice.page));

/** Takes down all notices when a user signs out: they weren't meant for the next one. */
export const endNotices = () => takeDown(() => true);
