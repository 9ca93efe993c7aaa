import { type Drawn, isDialog, type Piece } from './drawn.ts';

type Emit = (piece: Piece, event: string) => void;

/**
 * The dialogs over the app, the topmost last. An undefined one is empty: the app has removed it, but the phone still
 * shows it, and it blocks all touches.
 */
type Dialogs = {
  follow(roots: readonly Drawn[]): void;
  over(): (Drawn | undefined)[];
  /**
   * Shows one of the system's pickers over the app for that many milliseconds. An Android phone shows it apart from the
   * app.
   */
  showPicker?(time: number): void;
};

/** All dialogs that the app draws, each with the dialog around it. */
function find(drawn: readonly Drawn[], holder?: Piece): [Drawn, Piece | undefined][] {
  return drawn.flatMap(each => {
    const inside = find(each.children, isDialog(each) ? each.piece : holder);
    return isDialog(each) ? [[each, holder], ...inside] : inside;
  });
}

const isWanted = ({ props }: Drawn) => props.visible === true;

/** Android shows each dialog at once, the newest on top, and reports only that it is shown. */
export function androidDialogs(emit: Emit): Dialogs {
  let shown: Drawn[] = [];
  return {
    follow(roots) {
      const now = new Map(find(roots).map(([drawn]) => [drawn.piece, drawn]));
      const old = shown.flatMap(({ piece }) => now.get(piece) ?? []).filter(isWanted);
      const fresh = [...now.values()].filter(drawn => isWanted(drawn) && !old.includes(drawn));
      shown = [...old, ...fresh];
      for (const { piece } of fresh) setTimeout(() => emit(piece, 'topShow'));
    },
    over: () => shown,
  };
}

/**
 * A view that an iPhone shows over the app: a dialog of the app's, or one of the system's. It can present another one
 * on top.
 */
type Presented = { piece?: Piece; by?: Presented; top?: Presented };

/**
 * An iPhone shows and hides dialogs on its main thread, which is delayed by `lag` milliseconds. A view that already
 * presents a dialog refuses a second one, without telling the app. Hiding a view removes only the one that it presents.
 */
export function iphoneDialogs(emit: Emit, lag: () => number): Dialogs {
  const app: Presented = {};
  const hosts = new Map<Piece, { drawn: Drawn; dialog: Presented; isPresented: boolean }>();
  let roots: readonly Drawn[] = [];
  let isPlanned = false;

  const tell = (piece: Piece, event: string) => setTimeout(() => hosts.has(piece) && emit(piece, event), lag());
  const stands = (dialog: Presented): boolean => dialog === app || (dialog.by !== undefined && stands(dialog.by));

  function present(dialog: Presented, by: Presented): boolean {
    if (by.top) return false;
    by.top = dialog;
    dialog.by = by;
    return true;
  }

  function dismiss(dialog: Presented): boolean {
    const by = dialog.top ? dialog : dialog.by;
    if (!by?.top) return false;
    by.top.by = undefined;
    by.top = undefined;
    return true;
  }

  function mount() {
    isPlanned = false;
    const now = find(roots);
    for (const [piece, host] of [...hosts].reverse()) {
      if (now.some(([drawn]) => drawn.piece === piece)) continue;
      hosts.delete(piece);
      if (host.isPresented) dismiss(host.dialog);
    }
    for (const [drawn, holder] of now) {
      const { piece } = drawn;
      const host = hosts.get(piece) ?? { drawn, dialog: { piece }, isPresented: false };
      hosts.set(piece, host);
      host.drawn = drawn;
      const by = (holder && hosts.get(holder)?.dialog) ?? app;
      if (isWanted(drawn) && !host.isPresented && stands(by)) {
        // It counts as presented, even if the phone has refused it.
        host.isPresented = true;
        if (present(host.dialog, by)) tell(piece, 'topShow');
      } else if (!isWanted(drawn) && host.isPresented) {
        host.isPresented = false;
        if (dismiss(host.dialog)) tell(piece, 'topDismiss');
      }
    }
  }

  return {
    follow(given) {
      roots = given;
      if (!isPlanned) setTimeout(mount, lag());
      isPlanned = true;
    },
    over() {
      const all: (Drawn | undefined)[] = [];
      for (let dialog = app.top; dialog; dialog = dialog.top) {
        const host = dialog.piece && hosts.get(dialog.piece);
        if (dialog.piece) all.push(host?.isPresented ? host.drawn : undefined);
      }
      return all;
    },
    showPicker(time) {
      const picker = {};
      let top = app;
      while (top.top) top = top.top;
      present(picker, top);
      setTimeout(() => dismiss(picker), time);
    },
  };
}
