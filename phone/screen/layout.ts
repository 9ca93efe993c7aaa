/*
 * Turns trees of drawn views into places on the screen, using Yoga, the layout engine of React
 * Native. For each root and each layer, a tree of Yoga nodes is built from the views' props,
 * calculated at the size of the screen, read out into one map and freed. Layers that are found
 * while building join the list being worked through, so they get a calculation of their own.
 * Scrolled distances are read from the pieces at that moment, so a map is out of date as soon as a
 * list scrolls or the tree changes.
 */
import Yoga, {
  Align,
  BoxSizing,
  Direction,
  Display,
  Edge,
  Errata,
  FlexDirection,
  Gutter,
  Justify,
  MeasureMode,
  type Node,
  Overflow,
  PositionType,
  Wrap,
} from 'yoga-layout';
import { number, record } from '../../src/api/read.ts';
import { type Drawn, isField, isLayer, isText, type Piece } from './drawn.ts';
import { textSize } from './textSize.ts';

/** A view's place on the screen; `left` and `top` are its distance from the corner of the view around it. */
export type Box = { x: number; y: number; width: number; height: number; left: number; top: number };
export type Insets = { top: number; bottom: number; left: number; right: number };
export type Screen = { width: number; height: number; insets: Insets };

const config = Yoga.Config.create();
// The same setting as in React Native.
config.setErrata(Errata.All);

type Length = number | `${number}%`;
type Setter = (node: Node, value: Length | 'auto') => void;

/** For styles that can't be "auto". */
const fixed =
  (set: (node: Node, value: Length) => void): Setter =>
  (node, value) =>
    value === 'auto' ? undefined : set(node, value);

/**
 * Each name is the middle or end of a style's name: "Left" yields left, insetLeft, marginLeft,
 * paddingLeft and borderLeftWidth, and the empty name yields inset, margin, padding and
 * borderWidth. Two names for one edge, such as marginInline and marginHorizontal, overwrite each
 * other, so the later prop wins.
 */
const edges: [name: string, edge: Edge][] = [
  ['', Edge.All],
  ['Horizontal', Edge.Horizontal],
  ['Inline', Edge.Horizontal],
  ['Vertical', Edge.Vertical],
  ['Block', Edge.Vertical],
  ['Left', Edge.Left],
  ['Right', Edge.Right],
  ['Top', Edge.Top],
  ['BlockStart', Edge.Top],
  ['Bottom', Edge.Bottom],
  ['BlockEnd', Edge.Bottom],
  ['Start', Edge.Start],
  ['InlineStart', Edge.Start],
  ['End', Edge.End],
  ['InlineEnd', Edge.End],
];

/**
 * Setters by the name of the style. Those without `fixed` accept "auto": width, height, flexBasis
 * and the margins.
 */
const lengths: Record<string, Setter> = {
  width: (node, value) => node.setWidth(value),
  height: (node, value) => node.setHeight(value),
  minWidth: fixed((node, value) => node.setMinWidth(value)),
  maxWidth: fixed((node, value) => node.setMaxWidth(value)),
  minHeight: fixed((node, value) => node.setMinHeight(value)),
  maxHeight: fixed((node, value) => node.setMaxHeight(value)),
  flexBasis: (node, value) => node.setFlexBasis(value),
  gap: fixed((node, value) => node.setGap(Gutter.All, value)),
  rowGap: fixed((node, value) => node.setGap(Gutter.Row, value)),
  columnGap: fixed((node, value) => node.setGap(Gutter.Column, value)),
  flex: fixed((node, value) => node.setFlex(Number(value))),
  flexGrow: fixed((node, value) => node.setFlexGrow(Number(value))),
  flexShrink: fixed((node, value) => node.setFlexShrink(Number(value))),
  aspectRatio: fixed((node, value) => node.setAspectRatio(Number(value))),
  ...Object.fromEntries(
    edges.flatMap(([name, edge]): [string, Setter][] => [
      [name ? name.charAt(0).toLowerCase() + name.slice(1) : 'inset', fixed((node, v) => node.setPosition(edge, v))],
      [`inset${name}`, fixed((node, value) => node.setPosition(edge, value))],
      [`margin${name}`, (node, value) => node.setMargin(edge, value)],
      [`padding${name}`, fixed((node, value) => node.setPadding(edge, value))],
      [`border${name}Width`, fixed((node, value) => node.setBorder(edge, Number(value)))],
    ]),
  ),
};

type Choice = (node: Node, value: string) => void;

/** Finds Yoga's name for a value: "flex-start" is FlexStart there. */
const choice =
  <Kind extends number>(kinds: Record<string, Kind | string>, set: (node: Node, kind: Kind) => void): Choice =>
  (node, value) => {
    const kind = kinds[value.replace(/(?:^|-)(\w)/g, (_, letter: string) => letter.toUpperCase())];
    // An enum of Yoga also leads from numbers back to names, so "1" would find a string here. That
    // and unknown words are skipped, which leaves Yoga's default in place.
    if (typeof kind === 'number') set(node, kind);
  };

const choices: Record<string, Choice> = {
  alignItems: choice(Align, (node, kind) => node.setAlignItems(kind)),
  alignSelf: choice(Align, (node, kind) => node.setAlignSelf(kind)),
  alignContent: choice(Align, (node, kind) => node.setAlignContent(kind)),
  justifyContent: choice(Justify, (node, kind) => node.setJustifyContent(kind)),
  flexDirection: choice(FlexDirection, (node, kind) => node.setFlexDirection(kind)),
  flexWrap: choice(Wrap, (node, kind) => node.setFlexWrap(kind)),
  display: choice(Display, (node, kind) => node.setDisplay(kind)),
  position: choice(PositionType, (node, kind) => node.setPositionType(kind)),
  overflow: choice(Overflow, (node, kind) => node.setOverflow(kind)),
  boxSizing: choice(BoxSizing, (node, kind) => node.setBoxSizing(kind)),
};

const isPercent = (value: unknown): value is `${number}%` => typeof value === 'string' && /^-?[\d.]+%$/.test(value);

/** Applies those styles that decide a view's place and size. */
function applyStyle(node: Node, props: Drawn['props']) {
  for (const [name, value] of Object.entries(props)) {
    // Styles lie directly among the other props, and a name in neither table is ignored. No name
    // is in both tables, so trying a string as a choice and then as a length sets one thing at
    // most: "auto" reaches alignSelf here, but width two lines below.
    if (typeof value === 'string') choices[name]?.(node, value);
    const length = value === 'auto' || isPercent(value) ? value : number(value);
    if (length !== undefined) lengths[name]?.(node, length);
  }
}

/** Keeps a view clear of the system's bars. */
function keepClear(node: Node, { edges, mode }: Drawn['props'], insets: Insets) {
  const sides = [
    ['top', Edge.Top],
    ['bottom', Edge.Bottom],
    ['left', Edge.Left],
    ['right', Edge.Right],
  ] as const;
  for (const [side, edge] of sides) {
    // A side is kept clear unless `edges` says "off" for it; any other value counts as on.
    if (record(edges)[side] === 'off') continue;
    if (mode === 'margin') node.setMargin(edge, insets[side]);
    else node.setPadding(edge, insets[side]);
  }
}

/** Sizes that the system decides. */
const fixedSizes: Record<string, [width: number, height: number]> = { AndroidSwitch: [47, 27], Switch: [51, 31] };

/**
 * `inside` leaves out layers, and is empty for views that are measured.
 */
type Built = { drawn: Drawn; node: Node; inside: Built[] };

/** Makes a node for a view and for each view inside. Layers are collected, since they have a layout of their own. */
function build(drawn: Drawn, insets: Insets, layers: Drawn[]): Built {
  const node = Yoga.Node.create(config);
  const { view } = drawn.piece;
  applyStyle(node, drawn.props);
  if (view === 'RNCSafeAreaView') keepClear(node, drawn.props, insets);
  // Pages are on top of each other.
  if (/^RNS(Modal)?Screen$/.test(view)) node.setPositionType(PositionType.Absolute);
  const fixedSize = fixedSizes[view];
  if (fixedSize || isText(drawn) || isField(drawn)) {
    // Yoga allows no children in a node that measures itself, so such a view is a leaf, and the
    // texts inside a text get no box of their own. Without a limit Yoga's width is no usable
    // number, hence the infinite room. A text 60 wide stays 60 if it may have at most 200, but
    // becomes 200 if it must have exactly that.
    node.setMeasureFunc((width, mode) => {
      if (fixedSize) return { width: fixedSize[0], height: fixedSize[1] };
      const size = textSize(drawn, mode === MeasureMode.Undefined ? Number.POSITIVE_INFINITY : width);
      return mode === MeasureMode.Exactly ? { ...size, width } : size;
    });
    return { drawn, node, inside: [] };
  }
  layers.push(...drawn.children.filter(isLayer));
  // Layers are taken out before the children are numbered, because Yoga needs places without gaps.
  const inside = drawn.children.filter(child => !isLayer(child)).map(child => build(child, insets, layers));
  inside.forEach((child, place) => {
    node.insertChild(child.node, place);
  });
  return { drawn, node, inside };
}

/** Notes the place of a view and of all views inside. */
function place({ drawn: { piece }, node, inside }: Built, from: { x: number; y: number }, boxes: Map<Piece, Box>) {
  const { left, top, width, height } = node.getComputedLayout();
  const [x, y] = [from.x + left, from.y + top];
  boxes.set(piece, { x, y, width, height, left, top });
  // Scrolling moves what is inside, not the list itself: in a list at y 100 that is scrolled by
  // 30, a child with top 0 gets y 70. Its `left` and `top` stay as they were.
  for (const child of inside) place(child, { x: x - piece.scrolled.x, y: y - piece.scrolled.y }, boxes);
}

/** The places of all drawn views. */
export function layOut(roots: readonly Drawn[], { width, height, insets }: Screen): Map<Piece, Box> {
  const boxes = new Map<Piece, Box>();
  // A copy, because `build` appends to it. The loop also reaches what is appended while it runs,
  // so a dialog inside a dialog gets its turn.
  const layers = [...roots];
  for (const layer of layers) {
    const built = build(layer, insets, layers);
    // After `build`, so that this replaces any width and height from the layer's own style: every
    // root and layer fills the screen.
    built.node.setWidth(width);
    built.node.setHeight(height);
    built.node.calculateLayout(width, height, Direction.LTR);
    place(built, { x: 0, y: 0 }, boxes);
    // The nodes live in WebAssembly's memory, which JavaScript doesn't clean up. `place` must have
    // read them before.
    built.node.freeRecursive();
  }
  return boxes;
}
