/*
 * Draws one message and decides what a press, a long press and the options menu do with it. Kind
 * and look pick the panel; a failed state then takes the press for itself and drops the long press
 * and the options. A link card or reactions may follow below, with pressables of their own that
 * tabIndex -1 keeps out of the keyboard's tab order.
 */
import { Pressable, StyleSheet, View } from 'react-native';
import { EmojiText } from '@/components/organism/chat/EmojiText';
import { Icon } from '@/components/organism/Icon';
import { Text } from '@/components/organism/Text';
import { color, space, type } from '@/config/theme';
import { contextMenu } from '@/platform/contextMenu';
import { CardPanel } from './CardPanel';
import { LinkCard } from './LinkCard';
import type { Look } from './looks';
import type { MessageTarget, SaidMessage } from './message';
import { TextPanel } from './TextPanel';

type BubbleActions = {
  /** Opens the picture, file or page of the message. */
  open: (target: MessageTarget) => void;
  /** Opens the menu of the message. */
  onMenu?: () => void;
  onOptions?: () => void;
  onFailed: () => void;
  /**
   * Gets the emoji of the pressed reaction; without this handler the press does nothing.
   */
  onReact?: (emoji: string) => void;
};

type Props = BubbleActions & {
  said: SaidMessage;
  look: Look;
  /** The message's text for screen readers. */
  label: string;
  menuLabel: string;
  /** The first of several messages that one person wrote in a row. */
  isApart: boolean;
};

/**
 * A message in its bubble. Screen readers treat it as one thing: links and buttons inside it are in the menu instead.
 */
export function Bubble({ said, look, label, menuLabel, isApart, open, onMenu, onOptions, onFailed, onReact }: Props) {
  const { link, target, reactions } = said;
  // A product is drawn as text outside the room and as a card inside it.
  const isText = said.kind === 'text' || (said.kind === 'product' && !look.isInRoom);
  const hasFailed = said.state === 'failed';
  // Both openers stay undefined when there is nothing to open, instead of being functions that do
  // nothing: the style and the options below test for a missing press.
  const openLink = link && (() => open({ to: 'page', address: link.url }));
  const openTarget = target && (() => open(target));
  // In the room itself, the links of a text are pressed one by one.
  const openText = look.isInRoom ? undefined : openLink;
  // The failed state comes first: a picture that wasn't sent calls onFailed, though it has a
  // target. A sent text in the room gets undefined here even with a link, which also sets the
  // still style and makes contextMenu's last argument true.
  const press = hasFailed ? onFailed : isText ? openText : openTarget;
  const panel = isText ? <TextPanel {...{ said, look, open, onMenu }} /> : <CardPanel said={said} look={look} />;
  return (
    <Pressable
      role="button"
      aria-label={label}
      onPress={press}
      onLongPress={hasFailed ? undefined : onMenu}
      {...(onOptions && !hasFailed && contextMenu(menuLabel, onOptions, !press))}
      style={[styles.message, look.side, isApart && styles.apart, !press && styles.still]}
    >
      {hasFailed || (look.isInRoom && said.isPinned) ? (
        <View style={[styles.marked, !look.isOnLeft && styles.reversed]}>
          {hasFailed ? (
            <Icon name="alert-circle" size={20} color={color.danger} />
          ) : (
            <Icon name="pin" size={18} color={color.muted} />
          )}
          {panel}
        </View>
      ) : (
        panel
      )}
      {link && openLink && (link.picture || look.showsPlainLinks) ? (
        <Pressable tabIndex={-1} onPress={openLink} onLongPress={onMenu}>
          <LinkCard link={link} />
        </Pressable>
      ) : null}
      {look.isInRoom && reactions.length > 0 && <Reactions {...{ reactions, onReact, onMenu }} />}
    </Pressable>
  );
}

/**
 * The emoji is the key, so it may occur only once in the list. The long press is given again here
 * because the inner pressable takes the touch, and the bubble's own handler isn't called.
 */
const Reactions = ({
  reactions,
  onReact,
  onMenu,
}: Pick<SaidMessage, 'reactions'> & Pick<Props, 'onReact' | 'onMenu'>) => (
  <View style={styles.reactions}>
    {reactions.map(({ emoji, count, isOwn }) => (
      <Pressable
        key={emoji}
        tabIndex={-1}
        onPress={() => onReact?.(emoji)}
        onLongPress={onMenu}
        style={[styles.reaction, isOwn && styles.ownReaction]}
      >
        <EmojiText content={emoji} style={styles.emoji} />
        <Text style={styles.count}>{count}</Text>
      </Pressable>
    ))}
  </View>
);

/**
 * A reaction has a border of 1 even when it isn't the user's own, only transparent, so its size
 * stays the same when the user joins in. A height of 22 with a radius of 11 gives round ends.
 */
const styles = StyleSheet.create({
  message: { paddingHorizontal: space.m, paddingTop: 3 },
  apart: { paddingTop: 9 },
  still: { cursor: 'auto' },
  // The mark doesn't make the bubble wider.
  marked: { flexDirection: 'row', alignItems: 'center', gap: 6, alignSelf: 'stretch' },
  reversed: { flexDirection: 'row-reverse' },
  reactions: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    gap: 4,
    maxWidth: '84%',
    marginTop: -4,
    padding: 2,
    borderRadius: 13,
    backgroundColor: color.surface,
  },
  reaction: {
    minWidth: 34,
    height: 22,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 3,
    paddingHorizontal: 6,
    borderRadius: 11,
    borderWidth: 1,
    borderColor: 'transparent',
  },
  ownReaction: { borderColor: '#1d74f580', backgroundColor: '#e8f1ff' },
  emoji: { fontSize: 12, lineHeight: 16 },
  count: { ...type.small, color: color.text },
});
