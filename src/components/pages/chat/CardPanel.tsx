/*
 * Draws the messages that aren't shown as text: author and source on top if there are any, then a
 * file row or a media box, then caption and time. The kind alone chooses between row and box,
 * while the look gives the side, the tail's image and the last word on the panel's style. Nothing
 * here handles presses; they are left to the bubble around it.
 */
import { StyleSheet, View } from 'react-native';
import { Icon } from '@/components/organism/Icon';
import { Image } from '@/components/organism/Image';
import { Picture } from '@/components/organism/Picture';
import { Text } from '@/components/organism/Text';
import { color, radius, space, type } from '@/config/theme';
import type { Look } from './looks';
import type { SaidMessage } from './message';
import { Author, panelStyles, TimeLine } from './panelParts';
import { StillView } from './StillView';

/** A picture, video or document in a frame with a pointed lower corner. */
export function CardPanel({ said, look }: { said: SaidMessage; look: Look }) {
  // A message can have both a preview and a still. Each fills the media box, and the still is
  // drawn later, so it covers the preview. A still without a picture is skipped, which leaves the
  // preview or the box's plain ground.
  const { kind, source, still, caption, title } = said;
  // Both kinds get the narrow panel of 170 and show their time whatever the look says. Other
  // kinds, 'post film' too, get the card of 250 with a media box, and their time only if
  // look.datesPictures is set.
  const isFile = kind === 'film' || kind === 'file';
  // The tail and the square corner have to be on the same side, so both follow this one flag.
  const onLeft = look.isOnLeft;
  return (
    <View>
      <Image source={look.tail} style={[styles.tail, onLeft ? styles.leftTail : styles.rightTail]} />
      <View
        style={[
          panelStyles.panel,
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
              <Text numberOfLines={1} style={panelStyles.author}>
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
        {caption ? <Text style={panelStyles.words}>{caption}</Text> : null}
        {(isFile || look.datesPictures) && <TimeLine said={said} look={look} />}
      </View>
    </View>
  );
}

/**
 * Takes its size from the parent, here the media box with its height of 200. Without "as const",
 * position would have the type string, which a style doesn't accept.
 */
const fill = { position: 'absolute', top: 0, left: 0, right: 0, bottom: 0 } as const;

/**
 * One tail image serves both sides: scaleX -1 mirrors it for the left. Of its width of 15.5, 6
 * stick out at the side and 9.5 reach back inside, where the panel is drawn after it.
 */
const styles = StyleSheet.create({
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
});
