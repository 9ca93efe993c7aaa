import { StyleSheet } from 'react-native';
import { inkOn } from '@/config/ink';
import { color } from '@/config/theme';

const styles = StyleSheet.create({
  left: { alignItems: 'flex-start' },
  right: { alignItems: 'flex-end' },
  white: { backgroundColor: color.surface, borderColor: '#C0C0C0' },
  green: { backgroundColor: '#dcf8c6', borderColor: '#dcf8c6' },
  grey: { backgroundColor: '#e9e9e9', borderColor: '#C0C0C0' },
});

type Quote = { ground: string; bar?: string; author: string; nothing: string };

/** The look of bubbles. It differs from list to list, and between the reader's messages and others'. */
export type Look = {
  side: object;
  isOnLeft: boolean;
  panel: object;
  /** The colour of links. */
  link: string;
  tail: number;
  /** The text before the author's name; left out, there is no name. */
  author?: { before: string; beforeFiles: string };
  /** Whether the bubble shows that the message was sent and read. */
  showsState: boolean;
  /** Whether pictures show their time too. */
  datesPictures: boolean;
  /** Whether the list is the room itself: only there pins, reactions and shared products show. */
  isInRoom: boolean;
  /** The look of the quoted message; left out, it isn't shown. */
  quote?: Quote;
  /** Whether links to pages without a picture get a card too. */
  showsPlainLinks: boolean;
};

const quote = (ground: string, author: string, rest: Omit<Quote, 'ground' | 'author'>): Quote => ({
  ground,
  author: inkOn(ground, author),
  ...rest,
});
const orange = '#FF7E4C';
const blue = '#0096ff';

const ofOthers: Look = {
  side: styles.left,
  isOnLeft: true,
  panel: styles.white,
  link: inkOn(color.surface, blue),
  tail: require('@/resource/icons/bubbleTailWhite.png'),
  showsState: false,
  datesPictures: false,
  isInRoom: true,
  quote: quote('#F0F1F3', '#1D74F5', { nothing: 'media' }),
  showsPlainLinks: true,
};

const ofReader: Look = {
  side: styles.right,
  isOnLeft: false,
  panel: styles.green,
  link: inkOn('#dcf8c6', blue),
  tail: require('@/resource/icons/bubbleTailGreen.png'),
  showsState: true,
  datesPictures: true,
  isInRoom: true,
  quote: quote('#f4d6b1', orange, { bar: orange, nothing: 'image' }),
  showsPlainLinks: false,
};

const inList: Look = {
  ...ofReader,
  panel: styles.grey,
  link: inkOn('#e9e9e9', blue),
  tail: require('@/resource/icons/bubbleTailGrey.png'),
  isInRoom: false,
};

export const looks = {
  ofOthers,
  inGroup: { ...ofOthers, author: { before: '', beforeFiles: '' } },
  ofReader,
  pinned: {
    ...inList,
    author: { before: 'Message by ', beforeFiles: 'Message by ' },
    quote: quote('#f2efe1', orange, { bar: orange, nothing: 'image' }),
  },
  inThread: { ...inList, author: { before: '', beforeFiles: 'Message by ' }, quote: undefined },
} satisfies Record<string, Look>;
