/** Distances, in points. */
export const space = { xs: 4, s: 8, m: 12, l: 16, xl: 24, xxl: 32 } as const;

/** More room for the finger around something small, without moving anything. */
export const reach = (by: number) => ({ padding: by, margin: -by });

/** For a line of text by itself that can be pressed. */
export const pressedLine = { paddingVertical: 5 } as const;

export const radius = { s: 6, m: 10, l: 16, round: 999 } as const;

/** Text sizes with their line heights. */
export const type = {
  title: { fontSize: 22, lineHeight: 28, fontWeight: '700' },
  heading: { fontSize: 17, lineHeight: 24, fontWeight: '600' },
  body: { fontSize: 15, lineHeight: 22 },
  label: { fontSize: 13, lineHeight: 18 },
  small: { fontSize: 11, lineHeight: 15 },
} as const;

/** Colours that all editions share; the edition's own come from `useEdition()`. */
export const color = {
  text: '#1c1f23',
  muted: '#5f6871',
  /** For icons and inactive things; texts use `muted`. */
  faint: '#7f8993',
  line: '#e4e7ea',
  surface: '#ffffff',
  ground: '#f4f5f7',
  danger: '#c62828',
  success: '#2e7d32',
  /** For things that aren't decided yet, and their ground. */
  pending: '#8a4b00',
  pendingGround: '#fff4e0',
  /** The colour of the transfer pages, dark enough to be read on white, and white on it. */
  tomato: '#d63b1f',
  white: '#ffffff',
  shade: 'rgba(0, 0, 0, 0.45)',
} as const;

export const OFF_WHITE = '#f4f4f4';

/** Hides the browser's focus ring: text fields show their focus by their frame. */
export const noOutline = { outlineStyle: 'solid', outlineWidth: 0 } as const;

/** Keeps fingers and keys away from everything inside; only browsers know it. */
export const untouchable = { inert: true };

/** Lets a browser's text field grow with its text, as those of phones do by themselves. */
export const growsWithText = { fieldSizing: 'content' };

/** The frame of all input fields. */
export const fieldFrame = {
  minHeight: 48,
  flexDirection: 'row',
  alignItems: 'center',
  paddingHorizontal: space.m,
  borderWidth: 1,
  borderColor: color.line,
  borderRadius: radius.m,
  backgroundColor: color.surface,
} as const;
