import { StyleSheet, View } from 'react-native';
import { Icon } from '@/components/organism/Icon';
import { Picture } from '@/components/organism/Picture';
import { color, radius } from '@/config/theme';
import type { Still } from './message';

/** Tells at a glance what was sent. */
export function StillView({ still, size }: { still: Still; size: number }) {
  const square = { width: size, height: size };
  if ('picture' in still) {
    return <Picture source={{ uri: still.picture }} alt="" contentFit="cover" style={[styles.still, square]} />;
  }
  if ('film' in still) {
    return (
      <View style={[styles.still, styles.film, square]}>
        <Icon name="play" size={size / 2} color={color.white} />
      </View>
    );
  }
  const isPdf = still.file === 'pdf';
  return (
    <Icon
      name={isPdf ? 'file-pdf-box' : 'file-document-outline'}
      size={Math.min(size, 40)}
      color={isPdf ? color.danger : color.muted}
    />
  );
}

const styles = StyleSheet.create({
  still: { borderRadius: radius.s, backgroundColor: color.line },
  film: { alignItems: 'center', justifyContent: 'center', backgroundColor: '#30363d' },
});
