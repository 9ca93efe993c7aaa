import type { StyleProp, TextStyle } from 'react-native';
import { Text } from '../Text';
import { useEmojis } from './emojis';

/** Draws codes, such as ":heart:", as their emojis. */
export function EmojiText({ content, style }: { content: string; style?: StyleProp<TextStyle> }) {
  const emojis = useEmojis();
  // A blank keeps the line's height until the emojis have loaded.
  return <Text style={style}>{emojis ? emojis.draw(content) : '\u2003'}</Text>;
}
