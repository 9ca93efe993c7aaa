import { type Drawn, isDialog, type Piece } from './drawn.ts';

type Emit = (piece: Piece, event: string) => void;

/** The dialogs over the app, the topmost last. Nothing is in one that stays though the app has taken it away: it blocks all touches. */
export type Dialogs = { follow(roots: readonly Drawn[]): void; over(): (Drawn | undefined)[] };

/** All dialogs that the app draws, each with the one that it lies in. */
function find(drawn: readonly Drawn[], holder?: Piece): [Drawn, Piece | undefined][] {
  return drawn.flatMap(each => {
    const inside = find(each.children, isDialog(each) ? each.piece : holder);
    return isDialog(each) ? [[each, holder], ...inside] : inside;
  });
}

const isWanted = ({ props }: Drawn) => props.visible === true;

/** Android shows each dialog at once, the newest on top, and tells only of that. */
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

/** A system dialog of an iPhone. It can present another one on top. */
type Presented = { piece?: Piece; by?: Presented; top?: Presented };

/**
 * An iPhone shows and hides dialogs on its main thread, which is behind by `lag` milliseconds. One that presents a dialog
 * refuses a second one without a word, and hiding it takes away only what it presents.
 */
export function iphoneDialogs(emit: Emit, lag: () => number): Dialogs {
  const app: Presented = {};
  const hosts = new Map<Piece, { drawn: Drawn; dialog: Presented; isPresented: boolean }>();
  let roots: readonly Drawn[] = [];
  let isPlanned = false;

  const tell = (piece: Piece, event: string) => setTimeout(() => hosts.has(piece) && emit(piece, event), lag());

  function present(dialog: Presented, by: Presented) {
    if (by.top) return;
    by.top = dialog;
    dialog.by = by;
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
      const host = hosts.get(piece) ?? { dialog: { piece }, isPresented: false };
      const isChanged = host.isPresented !== isWanted(drawn);
      hosts.set(piece, { drawn, dialog: host.dialog, isPresented: isWanted(drawn) });
      if (!isChanged) continue;
      if (isWanted(drawn)) {
        present(host.dialog, (holder && hosts.get(holder)?.dialog) ?? app);
        tell(piece, 'topShow');
      } else if (dismiss(host.dialog)) tell(piece, 'topDismiss');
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
        all.push(host?.isPresented ? host.drawn : undefined);
      }
      return all;
    },
  };
}
