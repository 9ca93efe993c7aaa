import { Pressable, StyleSheet, View } from 'react-native';
import type { Word } from '@/chat/messageText';
import { EmojiText } from '@/components/organism/chat/EmojiText';
import { Icon, type IconName } from '@/components/organism/Icon';
import { Image } from '@/components/organism/Image';
import { Picture } from '@/components/organism/Picture';
import { Text } from '@/components/organism/Text';
import { useEdition } from '@/config/edition';
import { color, radius, space, type } from '@/config/theme';
import { contextMenu } from '@/platform/contextMenu';
import { LinkCard } from './LinkCard';
import type { Look } from './looks';
import type { MessageTarget, SaidMessage } from './message';
import { StillView } from './StillView';

type BubbleActions = {
  /** Opens the picture, file or page of the message. */
  open: (target: MessageTarget) => void;
  /** Opens the menu of the message. */
  onMenu?: () => void;
  onOptions?: () => void;
  onFailed: () => void;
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

const stateIcons: Record<SaidMessage['state'], IconName | undefined> = {
  sending: 'clock-outline',
  sent: 'check',
  read: 'check-all',
  // A failed message has its own mark, beside the bubble.
  failed: undefined,
};

/**
 * A message in its bubble. Screen readers treat it as one thing: links and buttons inside it are in the menu instead.
 */
export function Bubble({ said, look, label, menuLabel, isApart, open, onMenu, onOptions, onFailed, onReact }: Props) {
  const { link, target, reactions } = said;
  const isText = said.kind === 'text' || (said.kind === 'product' && !look.isInRoom);
  const hasFailed = said.state === 'failed';
  const openLink = link && (() => open({ to: 'page', address: link.url }));
  const openTarget = target && (() => open(target));
  // In the room itself, the links of a text are pressed one by one.
  const openText = look.isInRoom ? undefined : openLink;
  const press = hasFailed ? onFailed : isText ? openText : openTarget;
  const panel = isText ? <TextPanel {...{ said, look, open, onMenu }} /> : <Card said={said} look={look} />;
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
 * Blanks that don't break the line. The mark of no width behind them keeps them from being cut off at the end of a
 * text.
 */
const blanks = (count: number) => ` ${'\u00a0'.repeat(count)}\ufeff`;

/** The room for the time at the end of the last line. */
const roomForTime = { withState: blanks(16), alone: blanks(12) };

function TextPanel({ said, look, open, onMenu }: Pick<Props, 'said' | 'look' | 'open' | 'onMenu'>) {
  const { quote, target } = said;
  return (
    <View style={[styles.panel, styles.text, look.panel]}>
      {look.author && <Author said={said} look={look.author} />}
      {quote && look.quote && (
        <Pressable tabIndex={-1} onPress={target && (() => open(target))} onLongPress={onMenu}>
          <QuoteBox quote={quote} look={look.quote} />
        </Pressable>
      )}
      <Text style={styles.words}>
        {said.words.map((word, place) => drawWord(word, place, { ink: look.link, open }))}
        {look.showsState ? roomForTime.withState : roomForTime.alone}
      </Text>
      <TimeLine said={said} look={look} style={styles.corner} />
    </View>
  );
}

const drawWord = ({ text, is, address }: Word, place: number, { ink, open }: { ink: string; open: Props['open'] }) =>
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

/** The blank behind the name keeps it apart from the text, for users who press messages by voice. */
const Author = ({ said: { kind, author }, look }: { said: SaidMessage; look: NonNullable<Look['author']> }) => (
  <Text numberOfLines={1} style={styles.author}>
    {`${kind === 'film' || kind === 'file' ? look.beforeFiles : look.before}${author} `}
  </Text>
);

function TimeLine({ said, look, style }: { said: SaidMessage; look: Look; style?: object }) {
  const icon = look.showsState && stateIcons[said.state];
  return (
    <Text style={[styles.time, style]}>
      {said.time}
      {icon && ' '}
      {icon && <Icon name={icon} size={14} color={icon === 'check-all' ? '#2f74c0' : color.muted} />}
    </Text>
  );
}

/** A picture, video or document in a frame with a pointed lower corner. */
function Card({ said, look }: { said: SaidMessage; look: Look }) {
  const { kind, source, still, caption, title } = said;
  const isFile = kind === 'film' || kind === 'file';
  const onLeft = look.isOnLeft;
  return (
    <View>
      <Image source={look.tail} style={[styles.tail, onLeft ? styles.leftTail : styles.rightTail]} />
      <View
        style={[
          styles.panel,
          isFile ? styles.file : styles.card,
          onLeft ? styles.leftCorner : styles.rightCorner,
          look.panel,
        ]}
      >
        {look.author && <Author said={said} look={look.author} />}
        {source && (
          <View style={styles.source}>
            <Text numberOfLines={1} style={styles.from}>
              {source.from}
            </Text>
            <View style={styles.sourceName}>
              {source.portrait && <Picture source={{ uri: source.portrait }} alt="" style={styles.portrait} />}
              <Text numberOfLines={1} style={styles.author}>
                {source.name}
              </Text>
            </View>
          </View>
        )}
        {isFile ? (
          <View style={styles.fileRow} aria-hidden>
            {still && <StillView still={still} size={kind === 'film' ? 100 : 40} />}
            <Text numberOfLines={1} style={styles.fileName}>
              {kind === 'film' ? 'Video Attached' : title}
            </Text>
          </View>
        ) : (
          <View style={styles.media}>
            {said.preview && (
              <Picture source={{ uri: said.preview }} alt="" contentFit="cover" style={styles.picture} />
            )}
            {still && 'picture' in still && (
              <Picture
                source={{ uri: still.picture }}
                recyclingKey={still.picture}
                alt=""
                contentFit="cover"
                style={styles.picture}
              />
            )}
            {kind === 'post film' && (
              <View style={styles.camera}>
                <Icon name="video" size={20} color={color.white} />
              </View>
            )}
          </View>
        )}
        {caption ? <Text style={styles.words}>{caption}</Text> : null}
        {(isFile || look.datesPictures) && <TimeLine said={said} look={look} />}
      </View>
    </View>
  );
}

const fill = { position: 'absolute', top: 0, left: 0, right: 0, bottom: 0 } as const;

const styles = StyleSheet.create({
  message: { paddingHorizontal: space.m, paddingTop: 3 },
  apart: { paddingTop: 9 },
  still: { cursor: 'auto' },
  // The mark doesn't make the bubble wider.
  marked: { flexDirection: 'row', alignItems: 'center', gap: 6, alignSelf: 'stretch' },
  reversed: { flexDirection: 'row-reverse' },
  panel: {
    flexShrink: 1,
    borderWidth: StyleSheet.hairlineWidth,
    borderRadius: radius.m,
    paddingHorizontal: 10,
    paddingVertical: 6,
  },
  text: { minWidth: 90, maxWidth: '84%' },
  words: { ...type.body, lineHeight: 20, color: '#222222' },
  mention: { fontWeight: '700', color: '#000000', backgroundColor: 'rgba(0, 150, 255, 0.5)' },
  corner: { position: 'absolute', right: 8, bottom: 4 },
  time: { ...type.small, color: color.muted, textAlign: 'right' },
  author: { ...type.label, flexShrink: 1, fontWeight: '700', color: '#333333' },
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
  card: { width: 250 },
  file: { width: 170 },
  leftCorner: { borderBottomLeftRadius: 0 },
  rightCorner: { borderBottomRightRadius: 0 },
  tail: { position: 'absolute', bottom: 0, width: 15.5, height: 17.5 },
  leftTail: { left: -6, transform: [{ scaleX: -1 }] },
  rightTail: { right: -6 },
  source: { gap: 4, marginBottom: 6 },
  from: { ...type.label, color: color.muted },
  sourceName: { flexDirection: 'row', alignItems: 'center', gap: space.s },
  portrait: { width: 40, height: 40, borderRadius: 20, backgroundColor: color.line },
  media: { height: 200, marginVertical: 4, borderRadius: radius.s, overflow: 'hidden', backgroundColor: color.line },
  picture: fill,
  camera: { position: 'absolute', top: 6, right: 6, padding: 3, borderRadius: radius.s, backgroundColor: color.shade },
  fileRow: { alignItems: 'center', gap: 4, paddingVertical: 4 },
  fileName: { ...type.label, maxWidth: '100%', color: color.text },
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
