import { useSyncExternalStore } from 'react';
import { emitter } from '../emitter';
import { seenFor } from './seenFor';

export type AlertButton = { text: string; style?: 'default' | 'cancel' | 'destructive'; onPress?: () => void };
export type AlertOptions = {
  cancelable?: boolean;
  /** The key of the page that it belongs to; a question belongs to the one in front, unless told otherwise. */
  page?: string;
};
export type SheetOptions = { title?: string; options: string[]; cancel: string };

/** What is asked belongs to a page: it waits while another one lies over that, and ends with it. */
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
  /** What goes on, wherever the user is. */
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

/** Takes a notice down; a notice that is gone stays gone. */
export const dismiss = (id: number) => show(notices.filter(notice => notice.id !== id));

let isCovered = () => false;

/** Where something can lie over all notices, its platform tells whether it does. */
export const findCover = (find: typeof isCovered) => {
  isCovered = find;
};

/** Puts a notice up. One that passes by itself takes the place of the one before it; `ended` hears whether it could be read. */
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

/** What `NoticeHost` has to draw, the oldest first. */
export const useNotices = () => useSyncExternalStore(changed.listen, standing, standing);

export const isDialog = ({ kind }: Notice) => kind === 'alert' || kind === 'sheet';

/** Whether there is such a notice; others don't have the caller drawn again. */
export function useHasNotice(isMeant: (notice: Notice) => boolean): boolean {
  const isThere = () => notices.some(isMeant);
  return useSyncExternalStore(changed.listen, isThere, isThere);
}

let pageInFront = (): string | undefined => undefined;

/** The app tells which page the user looks at. */
export const findPageInFront = (find: typeof pageInFront) => {
  pageInFront = find;
};

/** Whether something has to be read or answered first, on the page that the user looks at. */
const isWaiting = () =>
  notices.some(notice => isDialog(notice) && (!('page' in notice) || !notice.page || notice.page === pageInFront()));

/** In milliseconds: who had a page before them for so long has seen what it says. */
const GLIMPSE = 2000;

/**
 * Ends once the user has seen what the page in front says: after a moment, or when they have pressed the dialog in which it says
 * so. What waits to be read over it comes first.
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

/** Whether the user is to choose something, and not just to read. */
const isQuestion = (buttons: readonly AlertButton[] = []) => buttons.length > 1;

/** What its reader presses: buttons, or the word on the only one. */
export type Buttons = string | AlertButton[];

export const buttonsOf = (buttons: Buttons = 'OK'): AlertButton[] =>
  typeof buttons === 'string' ? [{ text: buttons }] : buttons.length > 0 ? buttons : [{ text: 'OK' }];

/** Says something that stays until it is read, and ends then. Only a cancelable one closes by a tap beside it. */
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
      // What is only told stays until it is read, wherever the user goes.
      page: options?.page ?? (isQuestion(buttons) ? pageInFront() : undefined),
    });
  });

/** How long people take to read a letter. */
const READING = 50;

/** Says a short word that goes by itself. Hands back its number, to take it down before its time. */
export const drawnToast = (text: string, length: 'short' | 'long' = 'short', ended?: (wasSeen: boolean) => void) =>
  post({ kind: 'toast', text }, length === 'short' ? 2000 : Math.max(3500, READING * text.length), ended);

/** Says what goes on for as long as it takes. What is quick needs no word. */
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

/** Says at the top what went wrong, for a moment: the user can go on typing below. */
export const warn = (title: string, text: string) => void post({ kind: 'warning', title, text }, 3000);

/** The number of the chosen option, or nothing. */
export const actionSheet = (sheet: SheetOptions) =>
  new Promise<number | undefined>(choose => {
    post({ kind: 'sheet', ...sheet, page: pageInFront(), choose });
  });

/** Nobody reads them any more, and what they asked is answered with no. */
function takeDown(isOver: (notice: Notice) => boolean) {
  for (const notice of notices.filter(isOver)) {
    dismiss(notice.id);
    if (notice.kind === 'sheet') notice.choose();
    if (notice.kind === 'alert') notice.buttons.find(({ style }) => style === 'cancel')?.onPress?.();
  }
}

/** For those of pages that are gone. */
export const endQuestions = (isOpen: (page: string) => boolean) =>
  takeDown(notice => 'page' in notice && notice.page !== undefined && !isOpen(notice.page));

/** For all that stands there when somebody signs out: it wasn't meant for who comes next. */
export const endNotices = () => takeDown(() => true);
