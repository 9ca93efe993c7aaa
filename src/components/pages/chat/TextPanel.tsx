/*
 * Draws one text message as a bubble: the author, the quoted message, the words, and the time in
 * the lower right corner. `look` decides whether author and quote appear and how much room the
 * time gets. The time lies outside the layout flow, so the words end with unbreakable blanks that
 * keep its place free. Presses on links and on the quote leave through the same `open`, each with
 * its own kind of target.
 */
import { Pressable, StyleSheet, View } from 'react-native';
import type { Word } from '@/chat/messageText';
import { Text } from '@/components/organism/Text';
import { useEdition } from '@/config/edition';
import { radius, space, type } from '@/config/theme';
import type { Look } from './looks';
import type { MessageTarget, SaidMessage } from './message';
import { Author, panelStyles, TimeLine } from './panelParts';
import { StillView } from './StillView';

type Open = (target: MessageTarget) => void;

/**
 * Blanks that don't break the line. The mark of no width behind them keeps them from being cut off at the end of a
 * text.
 */
const blanks = (count: number) => ` ${'\u00a0'.repeat(count)}\ufeff`;

/** The room for the time at the end of the last line. */
const roomForTime = { withState: blanks(16), alone: blanks(12) };

type Props = { said: SaidMessage; look: Look; open: Open; onMenu?: () => void };

/** A text, below its author and the message that it answers. */
export function TextPanel({ said, look, open, onMenu }: Props) {
  // A quote without a `target` ignores a press, but a long press on it still calls `onMenu`.
  const { quote, target } = said;
  return (
    <View style={[panelStyles.panel, styles.text, look.panel]}>
      {look.author && <Author said={said} look={look.author} />}
      {quote && look.quote && (
        <Pressable tabIndex={-1} onPress={target && (() => open(target))} onLongPress={onMenu}>
          <QuoteBox quote={quote} look={look.quote} />
        </Pressable>
      )}
      <Text style={panelStyles.words}>
        {said.words.map((word, place) => drawWord(word, place, { ink: look.link, open }))}
        {look.showsState ? roomForTime.withState : roomForTime.alone}
      </Text>
      <TimeLine said={said} look={look} style={styles.corner} />
    </View>
  );
}

/**
 * A word without `is` comes back as a bare string and flows on in the surrounding text. Links and
 * mentions become nested texts, and one without an address can't be pressed. The place serves as
 * key, since the same word may occur twice in a message.
 */
const drawWord = ({ text, is, address }: Word, place: number, { ink, open }: { ink: string; open: Open }) =>
  is ? (
    <Text
      key={place}
      onPress={address ? () => open({ to: 'page', address }) : undefined}
      style={is === 'link' ? { color: ink } : styles.mention}
    >
      {text}
    </Text>
  ) : (
    text
  );

function QuoteBox({ quote, look }: { quote: NonNullable<SaidMessage['quote']>; look: NonNullable<Look['quote']> }) {
  const { themeColor } = useEdition();
  // A look without its own `bar` takes the edition's colour. `nothing` replaces an empty quoted
  // text, so a quoted picture without words reads "media" in another's bubble.
  const { ground, bar = themeColor, author, nothing } = look;
  return (
    <View style={[styles.quote, { backgroundColor: ground, borderLeftColor: bar }]}>
      <View style={styles.quoted}>
        <Text numberOfLines={1} style={[styles.quotedAuthor, { color: author }]}>
          {quote.author}
        </Text>
        <Text numberOfLines={2} style={styles.quotedText}>
          {quote.text || nothing}
        </Text>
      </View>
      {quote.still && <StillView still={quote.still} size={40} />}
    </View>
  );
}

const styles = StyleSheet.create({
  text: { minWidth: 90, maxWidth: '84%' },
  mention: { fontWeight: '700', color: '#000000', backgroundColor: 'rgba(0, 150, 255, 0.5)' },
  corner: { position: 'absolute', right: 8, bottom: 4 },
  quote: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.s,
    marginVertical: 3,
    paddingVertical: 4,
    paddingHorizontal: space.s,
    borderLeftWidth: 7,
    borderRadius: radius.s,
    overflow: 'hidden',
  },
  quoted: { flexShrink: 1, flexGrow: 1 },
  quotedAuthor: { fontSize: 12, lineHeight: 16, fontWeight: '700' },
  quotedText: { ...type.label, color: '#444444' },
});
