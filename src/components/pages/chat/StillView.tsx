/*
 * Draws a small preview according to which key the still carries: `picture`, `film` or, failing
 * both, `file`. Pictures and films fill a square of the given size, while files get an icon. A
 * film's frame is made on the device and appears once it is ready.
 */
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Icon } from '@/components/organism/Icon';
import { Picture } from '@/components/organism/Picture';
import { color, radius } from '@/config/theme';
import { filmStill } from '@/platform/filmStill';
import type { Still } from './message';

/** A small picture of what was sent: a photo, a video's first frame, or the sign of a file's type. */
export function StillView({ still, size }: { still: Still; size: number }) {
  const square = { width: size, height: size };
  if ('picture' in still) {
    return <Picture source={{ uri: still.picture }} alt="" contentFit="cover" style={[styles.still, square]} />;
  }
  if ('film' in still) return <FilmStill film={still.film} size={size} />;
  const isPdf = still.file === 'pdf';
  // The icon stops growing at 40: a size of 64 still gives 40, and 24 gives 24.
  return (
    <Icon
      name={isPdf ? 'file-pdf-box' : 'file-document-outline'}
      size={Math.min(size, 40)}
      color={isPdf ? color.danger : color.muted}
    />
  );
}

function FilmStill({ film, size }: { film: string; size: number }) {
  // The frame is kept together with its film, so that after `film` changes the former film's frame
  // isn't drawn.
  const [made, setMade] = useState<{ film: string; picture: string }>();
  useEffect(() => {
    filmStill(film).then(
      picture => setMade({ film, picture }),
      () => {},
    );
  }, [film]);
  // Until a frame is there, or if making it fails, the dark square with the play sign stands
  // alone.
  return (
    <View style={[styles.still, styles.film, { width: size, height: size }]}>
      {made?.film === film && (
        <Picture source={{ uri: made.picture }} alt="" contentFit="cover" style={StyleSheet.absoluteFill} />
      )}
      <View style={styles.play}>
        <Icon name="play" size={size / 3} color={color.white} />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  still: { borderRadius: radius.s, backgroundColor: color.line },
  film: { alignItems: 'center', justifyContent: 'center', overflow: 'hidden', backgroundColor: '#30363d' },
  play: { borderRadius: radius.round, padding: 2, backgroundColor: color.shade },
});
