import { color } from '@/config/theme';

/** How bubbles differ from list to list, and from the reader's side to the others'. */
export type Look = {
  side: 'flex-start' | 'flex-end';
  ground: string;
  border: string;
  tail: number;
  /** Stands before the author's name; no name is shown without it. */
  author?: { before: string; beforeFiles: string };
  /** Whether it tells if the message was sent and read. */
  showsState: boolean;
  /** Whether pictures have a time, too. */
  datesPictures: boolean;
  /** Pins, reactions and shared products are shown in the room alone. */
  isInRoom: boolean;
  /** The box around the words that are answered; without one they aren't shown. */
  quote?: { ground: string; bar?: string; author: string; nothing: string };
  /** Whether a linked page is shown that has no picture. */
  showsPlainLinks: boolean;
};

const orange = '#B9461B';
const ownQuote = { ground: '#f4d6b1', bar: '#FF7E4C', author: orange, nothing: 'image' };

const ofOthers: Look = {
  side: 'flex-start',
  ground: color.surface,
  border: '#C0C0C0',
  tail: require('@/resource/icons/bubbleTailWhite.png'),
  showsState: false,
  datesPictures: false,
  isInRoom: true,
  quote: { ground: '#F0F1F3', author: '#1561C9', nothing: 'media' },
  showsPlainLinks: true,
};

const ofReader: Look = {
  side: 'flex-end',
  ground: '#dcf8c6',
  border: '#dcf8c6',
  tail: require('@/resource/icons/bubbleTailGreen.png'),
  showsState: true,
  datesPictures: true,
  isInRoom: true,
  quote: ownQuote,
  showsPlainLinks: false,
};

const grey = { ground: '#e9e9e9', border: '#C0C0C0', tail: require('@/resource/icons/bubbleTailGrey.png') };
const inList: Look = { ...ofReader, ...grey, isInRoom: false };

export const looks = {
  ofOthers,
  inGroup: { ...ofOthers, author: { before: '', beforeFiles: '' } },
  ofReader,
  pinned: {
    ...inList,
    author: { before: 'Message by ', beforeFiles: 'Message by ' },
    quote: { ...ownQuote, ground: '#f2efe1' },
  },
  inThread: { ...inList, author: { before: '', beforeFiles: 'Message by ' }, quote: undefined },
} satisfies Record<string, Look>;
