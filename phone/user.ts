import { type Drawn, isDialog, isField, isText, textOf } from './screen/drawn.ts';
import type { Screen } from './screen/screen.ts';

export const wait = (time: number) => new Promise(resolve => setTimeout(resolve, time));

const PATIENCE = 15_000;
/** In points: buttons may reach this far into the system's bars. */
const TOLERANCE = 6;
/** In points: a button of this height is the background of a page, for taps beside other things. */
const GROUND = 200;

/** Icons are letters of a font, which nobody reads. */
const icons = /[\u{e000}-\u{f8ff}\u{f0000}-\u{fffff}]/gu;

/** Whether a view is hidden until it is opened, like a menu. */
const isHidden = ({ props }: Drawn) =>
  props.display === 'none' ||
  props.importantForAccessibility === 'no-hide-descendants' ||
  props.accessibilityElementsHidden === true;

/** Whether a view is upside down: a list that grows upwards is, and so are its rows. */
const isFlipped = ({ props }: Drawn) => /"scale[XY]?":-1/.test(JSON.stringify(props.transform ?? ''));

/** The visible views: of pages on top of each other only the last one, of tabs the open one. */
function shownOf({ piece, children }: Drawn): Drawn[] {
  if (piece.view === 'RNSScreenStack') return children.slice(-1);
  const open = children.filter(({ props }) => props.activityState === 2);
  return piece.view === 'RNSScreenContainer' && open.length > 0 ? open : children;
}

type Sight = { drawn: Drawn; path: readonly Drawn[] };

/** All visible views inside a view. Dialogs are elsewhere. */
function* sights(drawn: Drawn, path: readonly Drawn[] = []): Generator<Sight> {
  if (isHidden(drawn)) return;
  yield { drawn, path };
  for (const child of shownOf(drawn)) if (!isDialog(child)) yield* sights(child, [...path, drawn]);
}

export type User = ReturnType<typeof userOf>;

/** The phone's user, who looks at the screen, presses buttons, and types. */
export function userOf(screen: Screen) {
  /** The views of the topmost layer that takes all touches: a notice on an iPhone, a dialog, or else the page. */
  const front = (): Sight[] => {
    const page = screen.all().flatMap(root => [...sights(root)]);
    const notice = page.findLast(({ drawn }) => drawn.props.accessibilityContainerViewIsModal === true);
    if (notice) return [...sights(notice.drawn, notice.path)];
    const over = screen.dialogs.over();
    if (over.length === 0) return page;
    const top = over.at(-1);
    return top ? top.children.flatMap(child => [...sights(child, [top])]) : [];
  };
  const pressOf = ({ piece }: Drawn) => piece.fiber.memoizedProps?.onClick;
  const canPress = ({ drawn }: Sight) => typeof pressOf(drawn) === 'function';
  const labelOf = (drawn: Drawn) => String(drawn.props.accessibilityLabel ?? textOf(drawn)).replace(icons, '');
  const suits = (wanted: string | RegExp, said: string) =>
    typeof wanted === 'string' ? said === wanted : wanted.test(said);

  /** All buttons, with the way to press them. */
  const buttons = () =>
    front()
      .filter(canPress)
      .map(({ drawn }) => ({
        label: labelOf(drawn),
        press() {
          const press = pressOf(drawn);
          const nothing = () => undefined;
          const event = { nativeEvent: {}, stopPropagation: nothing, preventDefault: nothing, persist: nothing };
          if (typeof press === 'function') press(event);
        },
      }));
  /** All text fields, with the way to write into them. */
  const fields = () =>
    front()
      .filter(({ drawn }) => isField(drawn))
      .map(({ drawn: { props, piece } }) => ({
        labels: [props.accessibilityLabel, props.placeholder].map(String),
        write: (text: string) => screen.emit(piece, 'topChange', { text, eventCount: 1 }),
      }));
  const words = () =>
    front()
      .filter(({ drawn }) => isText(drawn))
      .map(({ drawn }) => textOf(drawn).replace(icons, '').trim())
      .filter(Boolean);

  const labels = () => buttons().map(({ label }) => label);

  /** Waits until something is there. If it doesn't come, `there` lists what is there instead, for the error. */
  async function until<Found>(look: () => Found | undefined, wish: string, there: () => string[]): Promise<Found> {
    for (const end = Date.now() + PATIENCE; Date.now() < end; await wait(30)) {
      const found = look();
      if (found) return found;
    }
    throw new Error(`${wish}, but there is: ${there().join(' | ')}`);
  }

  /** The length of a list's content below its visible part. */
  function leftToScroll(list: Drawn): number {
    // On iPhones, the sign for reloading a list comes before its content.
    const last = list.children.at(-1);
    const [frame, content] = [screen.boxOf(list), last && screen.boxOf(last)];
    return frame && content ? Math.max(0, content.y + content.height - frame.y - frame.height) : 0;
  }

  /** Faults of the page in front that would keep people from using it. */
  function hurdles(): string[] {
    const { height, insets } = screen.size;
    const found = screen.dialogs.over().includes(undefined) ? ['an empty dialog takes all touches'] : [];
    for (const sight of front()) {
      const { drawn, path } = sight;
      if (drawn.piece.view === 'RCTRawText' && !path.slice(-1).some(isText))
        found.push(`the text "${drawn.props.text}" stands outside Text`);
      const box = screen.boxOf(drawn);
      if (!box || !canPress(sight) || isText(drawn) || box.height > GROUND || path.some(isFlipped)) continue;
      const list = path.findLast(
        ({ piece }) => /ScrollView$/.test(piece.view) && !piece.fiber.memoizedProps?.horizontal,
      );
      const under = box.y + box.height - (list ? leftToScroll(list) : 0) - (height - insets.bottom);
      if (box.y < height && under > TOLERANCE)
        found.push(`"${labelOf(drawn)}" lies ${Math.round(under)} points under the lower bar`);
      if (!list && box.y + box.height > 0 && box.y + TOLERANCE < insets.top)
        found.push(`"${labelOf(drawn)}" lies under the upper bar`);
    }
    return found;
  }

  const findButton = (wanted: string | RegExp) =>
    until(() => buttons().findLast(({ label }) => suits(wanted, label)), `Wanted to press ${wanted}`, labels);

  return {
    hurdles,
    buttons,
    fields,
    labels,
    words,
    sees: async (wanted: string | RegExp) =>
      void (await until(() => words().some(word => suits(wanted, word)), `Wanted to see ${wanted}`, words)),
    offers: async (wanted: string | RegExp) => void (await findButton(wanted)),
    press: async (wanted: string | RegExp) => (await findButton(wanted)).press(),

    /** `place` chooses among fields of the same name. */
    async type(wanted: string | RegExp, text: string, place = 0) {
      const look = () => fields().filter(({ labels }) => labels.some(label => suits(wanted, label)))[place];
      (await until(look, `Wanted to write into ${wanted}`, labels)).write(text);
      await wait(50);
    },
  };
}
