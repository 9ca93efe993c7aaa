import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { useEdition } from '@/config/edition';
import { color } from '@/config/theme';

type HillProps = {
  tint: string;
  /** The distance of its top from the middle of the page, in widths of the page. */
  shift: number;
  /** The place of its top, from the top (`top`) or the bottom (`height`) of the page. */
  top?: number;
  height?: number;
};

/** A part of a circle much wider than the page. */
function Hill({ tint, shift, top, height = 0 }: HillProps) {
  const { width } = useWindowDimensions();
  const size = width * 3;
  const place = top === undefined ? { bottom: height - size } : { top };
  const left = (width - size) / 2 + shift * width;
  return (
    <View
      style={[styles.hill, place, { left, width: size, height: size, borderRadius: size / 2, backgroundColor: tint }]}
    />
  );
}

/** The front hill, dark enough for small print. */
export const NearHill = () => <Hill tint="rgba(0, 0, 0, 0.25)" shift={-0.3} height={200} />;

/**
 * The ground of the first page: white behind the edition's mark, and below that hills in its colour behind the form.
 */
export function Hills({ top }: { top: number }) {
  const { themeColor } = useEdition();
  return (
    <View style={styles.ground}>
      <Hill tint={`${themeColor}33`} shift={-0.15} top={top - 34} />
      <Hill tint={themeColor} shift={0.2} top={top} />
      <Hill tint={themeColor} shift={-0.3} height={200} />
      <NearHill />
    </View>
  );
}

const styles = StyleSheet.create({
  ground: { ...StyleSheet.absoluteFill, overflow: 'hidden', backgroundColor: color.surface },
  hill: { position: 'absolute' },
});
