import { useSyncExternalStore } from 'react';
import { signal } from '../signal';

export type AlertButton = { text: string; style?: 'default' | 'cancel' | 'destructive'; onPress?: () => void };
export type AlertOptions = { cancelable?: boolean };
export type SheetOptions = { title?: string; options: string[]; cancel: string };
export type DropdownKind = 'error' | 'success' | 'info' | 'warn';

export type Notice =
  | { id: number; kind: 'alert'; title: string; message?: string; buttons: AlertButton[]; cancelable: boolean }
  | ({ id: number; kind: 'sheet'; choose: (index?: number) => void } & SheetOptions)
  | { id: number; kind: 'toast'; text: string }
  | { id: number; kind: 'dropdown'; title: string; text: string; look: DropdownKind }
  | { id: number; kind: 'banner'; title: string; message: string; open: () => void };

type Draft<Each = Notice> = Each extends Notice ? Omit<Each, 'id'> : never;

let notices: readonly Notice[] = [];
let lastId = 0;
const changed = signal();

function show(next: readonly Notice[]) {
  notices = next;
  changed.send();
}

/** Takes a notice down; a notice that is gone stays gone. */
export const dismiss = (id: number) => show(notices.filter(notice => notice.id !== id));

/** Puts a notice up. One that passes by itself takes the place of the one before it. */
export function post(draft: Draft, duration?: number): number {
  lastId += 1;
  const id = lastId;
  const standing = duration ? notices.filter(({ kind }) => kind !== draft.kind) : notices;
  show([...standing, { ...draft, id }]);
  if (duration) setTimeout(() => dismiss(id), duration);
  return id;
}

const standing = () => notices;

/** What `NoticeHost` has to draw, the oldest first. */
export const useNotices = () => useSyncExternalStore(changed.listen, standing, standing);

/** Only a cancelable one closes by a tap beside it. */
export const drawnAlert = (title: string, message?: string, buttons?: AlertButton[], options?: AlertOptions) =>
  void post({
    kind: 'alert',
    title,
    message,
    buttons: buttons?.length ? buttons : [{ text: 'OK' }],
    cancelable: options?.cancelable ?? false,
  });

export const drawnToast = (text: string, length: 'short' | 'long' = 'short') =>
  void post({ kind: 'toast', text }, length === 'short' ? 2000 : 3500);

/** Slides in at the top, over everything else. */
export const dropdown = (title: string, text: string, look: DropdownKind = 'info') =>
  void post({ kind: 'dropdown', title, text, look }, 3000);

/** The number of the chosen option, or nothing. */
export const drawnSheet = (sheet: SheetOptions) =>
  new Promise<number | undefined>(choose => {
    post({ kind: 'sheet', ...sheet, choose });
  });
