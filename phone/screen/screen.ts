// Replaces React Native's renderer: it takes the tree that the app draws, lays it out, and tells the app the places of
// its views.
import { number } from '../../src/api/read.ts';
import { androidDialogs, iphoneDialogs } from './dialogs.ts';
import type { Drawn, Piece } from './drawn.ts';
import { type Box, type Insets, layOut } from './layout.ts';

type Props = Drawn['props'];
type Handler = (fiber: Piece['fiber'], event: string, payload: object) => void;

/** The system's bars on a phone with buttons (Android) and on one with gestures (iPhone); the app lies under both. */
const bars: Record<'android' | 'ios', Insets> = {
  android: { top: 24, bottom: 48, left: 0, right: 0 },
  ios: { top: 59, bottom: 34, left: 0, right: 0 },
};

/** In milliseconds: the time until the app is told its layout. */
const SOON = 4;

export type Screen = ReturnType<typeof screenOf>;
type Given = {
  os: 'android' | 'ios';
  width: number;
  height: number;
  /** The delay of the phone's main thread, in milliseconds. */
  lag: () => number;
  /** Called when a view is drawn for the first time. */
  begin: (drawn: Drawn, tell: (event: string, payload?: object) => void) => void;
};

/**
 * Holds the state of one screen: the newest children of each root, and the places worked out from
 * them. A change arrives through `renderer`, ends in `draw`, and is told to the app a little later
 * by `tellAll`. Questions about places, from `renderer`, `dom` or the user, all go through
 * `boxOf`.
 */
export function screenOf({ os, width, height, lag, begin }: Given) {
  const size = { width, height, insets: bars[os] };
  const roots = new Map<number, Drawn[]>();
  // Undefined means out of date: the next question lays everything out again. Whatever changes the
  // tree or a scrolled distance must reset it, as `draw` and `scroll` do.
  let boxes: Map<Piece, Box> | undefined;
  let handler: Handler = () => undefined;
  let isTelling = false;

  const all = () => [...roots.values()].flat();
  function boxOf({ piece }: Drawn): Box | undefined {
    boxes ??= layOut(all(), size);
    // Found by piece, which all versions of a view share, so an old version still gets the newest
    // place. A view that is no longer drawn has none.
    return boxes.get(piece);
  }
  const emit = ({ fiber, tag }: Piece, event: string, payload: object = {}) =>
    handler(fiber, event, { target: tag, ...payload });
  const dialogs = os === 'ios' ? iphoneDialogs(emit, lag) : androidDialogs(emit);

  function tell(drawn: Drawn) {
    const { piece, children } = drawn;
    const box = boxOf(drawn);
    // `told` is still undefined only before the first telling, so `begin` runs once for each
    // piece, and before its first layout event.
    if (box && piece.told === undefined) begin(drawn, (event, payload) => emit(piece, event, payload));
    // Compared in whole points: a move from 10.2 to 10.4 sends no event. Since it uses the
    // distance from the view around it, scrolling sends none either.
    const where = box && [box.left, box.top, box.width, box.height].map(Math.round).join();
    if (box && piece.told !== where) {
      piece.told = where;
      const { left: x, top: y, width, height } = box;
      if (piece.fiber.memoizedProps?.onLayout) emit(piece, 'topLayout', { layout: { x, y, width, height } });
    }
    children.forEach(tell);
  }

  function tellAll() {
    // Reset before telling, since a handler may draw again at once, and that draw needs a timer of
    // its own.
    isTelling = false;
    all().forEach(tell);
  }

  const draw = (root: number, children: Drawn[]) => {
    roots.set(root, children);
    boxes = undefined;
    // Draws that follow each other within this time share one timer, and the app is told only
    // about the last tree.
    if (!isTelling) setTimeout(tellAll, SOON);
    isTelling = true;
    dialogs.follow(all());
  };

  const measure = (drawn: Drawn, done: (...box: number[]) => void) => {
    const box = boxOf(drawn);
    // Without a box `done` isn't called at all, unlike `measureLayout`, which reports a failure.
    // The first two numbers are relative to the view around it, the last two to the screen.
    if (box) done(box.left, box.top, box.width, box.height, box.x, box.y);
  };
  const measureInWindow = (drawn: Drawn, done: (...box: number[]) => void) => {
    const box = boxOf(drawn);
    if (box) done(box.x, box.y, box.width, box.height);
  };
  const measureLayout = (drawn: Drawn, from: Drawn, failed: () => void, done: (...box: number[]) => void) => {
    const [box, other] = [boxOf(drawn), boxOf(from)];
    if (box && other) done(box.x - other.x, box.y - other.y, box.width, box.height);
    else failed();
  };
  const boundingBox = (drawn: Drawn) => {
    const { x = 0, y = 0, width = 0, height = 0 } = boxOf(drawn) ?? {};
    return [x, y, width, height];
  };
  /** Scrolls a list as far as its content allows, and tells the app. */
  function scroll(list: Drawn, to: { x: number; y: number }) {
    // The content is the last child, as a sign for reloading may come before it.
    const content = list.children.at(-1);
    const [frame, whole] = [boxOf(list), content && boxOf(content)];
    if (!frame || !whole) return;
    const { width, height } = whole;
    // With content 1000 high in a frame of 600 the room is 400: 900 becomes 400, and -5 becomes 0.
    // If the content is shorter than the frame, the room is negative, and the outer `max` still
    // gives 0.
    const within = (place: number, room: number) => Math.max(0, Math.min(place, room));
    const contentOffset = { x: within(to.x, width - frame.width), y: within(to.y, height - frame.height) };
    // Changes the piece itself, so every version of the list is scrolled. The boxes above were
    // read before, and are out of date from here on.
    list.piece.scrolled = contentOffset;
    boxes = undefined;
    const layoutMeasurement = { width: frame.width, height: frame.height };
    setTimeout(() =>
      emit(list.piece, 'topScroll', { contentOffset, contentSize: { width, height }, layoutMeasurement }),
    );
  }
  // Makes a new version with the same piece. The list of children is copied, because `appendChild`
  // pushes onto it and would otherwise change the older version too. Props that `own` doesn't name
  // keep their values.
  const copy = ({ piece, props }: Drawn, own: Props = {}, children: Drawn[] = []) => ({
    piece,
    props: { ...props, ...own },
    children: [...children],
  });

  /** The functions that React's renderer calls for each change. */
  const renderer = {
    createNode: (tag: number, view: string, _root: number, props: Props | null, fiber: Piece['fiber']): Drawn => ({
      piece: { view, tag, fiber, scrolled: { x: 0, y: 0 } },
      props: props ?? {},
      children: [],
    }),
    cloneNode: (drawn: Drawn) => copy(drawn, {}, drawn.children),
    // Without `children` the copy starts empty, and is filled through `appendChild`.
    cloneNodeWithNewChildren: (drawn: Drawn, children?: Drawn[]) => copy(drawn, {}, children),
    cloneNodeWithNewProps: (drawn: Drawn, props: Props) => copy(drawn, props, drawn.children),
    cloneNodeWithNewChildrenAndProps: (drawn: Drawn, props: Props, children?: Drawn[]) => copy(drawn, props, children),
    createChildSet: () => [],
    appendChild: (parent: Drawn, child: Drawn) => {
      parent.children.push(child);
      return parent;
    },
    // A set is a plain list that `completeRoot` receives whole, so it replaces everything that the
    // root had.
    appendChildToSet: (set: Drawn[], child: Drawn) => void set.push(child),
    completeRoot: draw,
    registerEventHandler: (given: Handler) => {
      handler = given;
    },
    measure,
    measureInWindow,
    measureLayout,
    getBoundingClientRect: boundingBox,
    dispatchCommand(drawn: Drawn, name: string, [x, y]: readonly unknown[]) {
      if (name === 'scrollTo') scroll(drawn, { x: number(x) ?? 0, y: number(y) ?? 0 });
      // `scroll` cuts the infinite distance down to the end of the content, and to 0 in a
      // direction without room.
      if (name === 'scrollToEnd') scroll(drawn, { x: Number.POSITIVE_INFINITY, y: Number.POSITIVE_INFINITY });
    },
    // Nothing is animated, but `done` is still called, for code that waits for the end.
    configureNextLayoutAnimation: (_: unknown, done: () => void) => void setTimeout(done, SOON),
    compareDocumentPosition: () => 0,
    findNodeAtPoint() {},
    findShadowNodeByTag_DEPRECATED: () => null,
    sendAccessibilityEvent() {},
    setIsJSResponder() {},
    setNativeProps() {},
    unstable_DefaultEventPriority: 32,
    unstable_DiscreteEventPriority: 2,
    unstable_ContinuousEventPriority: 8,
    unstable_IdleEventPriority: 268435456,
    unstable_getCurrentEventPriority: () => 32,
  };

  /** The functions for components that measure their views, as in a browser. */
  const dom = {
    measure,
    measureInWindow,
    measureLayout,
    getBoundingClientRect: boundingBox,
    isConnected: (drawn: Drawn) => !!boxOf(drawn),
    getScrollPosition: ({ piece }: Drawn) => [piece.scrolled.x, piece.scrolled.y],
    compareDocumentPosition: () => 0,
    getBorderWidth: () => [0, 0, 0, 0],
    getChildNodes: () => [],
    getInnerSize: (drawn: Drawn) => boundingBox(drawn).slice(2),
    // The top comes before the left here, after the view that they are measured from.
    getOffset: (drawn: Drawn) => [null, boxOf(drawn)?.top ?? 0, boxOf(drawn)?.left ?? 0],
    getParentNode: () => null,
    getScrollSize: () => [0, 0],
    getTagName: ({ piece }: Drawn) => `RN:${piece.view}`,
    getTextContent: () => '',
    linkRootNode: () => null,
    setNativeProps() {},
    hasPointerCapture: () => false,
    releasePointerCapture() {},
    setPointerCapture() {},
  };

  return { size, all, boxOf, emit, dialogs, renderer, dom };
}
