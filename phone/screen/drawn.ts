/** React's own record of something that it draws. */
type Fiber = { memoizedProps?: Record<string, unknown> };

/** A drawn view, through all its versions. */
export type Piece = {
  view: string;
  tag: number;
  fiber: Fiber;
  /** The distance that a list was scrolled. */
  scrolled: { x: number; y: number };
  /** The place and size that the app was last told. */
  told?: string;
};

/** One version of a view, as React passes it on: it never changes. */
export type Drawn = { piece: Piece; props: Readonly<Record<string, unknown>>; children: Drawn[] };

export const isDialog = ({ piece }: Drawn) => piece.view.endsWith('ModalHostView');
/** A view that covers the whole screen, wherever it is in the tree. */
export const isLayer = (drawn: Drawn) => isDialog(drawn) || drawn.piece.view === 'RNSFullWindowOverlay';
export const isText = ({ piece }: Drawn) => piece.view === 'RCTText' || piece.view === 'RCTVirtualText';
export const isField = ({ piece }: Drawn) => piece.view.includes('TextInput');

export const textOf = ({ piece, props, children }: Drawn): string =>
  piece.view === 'RCTRawText' ? String(props.text) : children.map(textOf).join('');
