import { StyleSheet, View } from 'react-native';
import { Spinner } from '@/components/organism/Spinner';
import { useEdition } from '@/config/edition';
import { space } from '@/config/theme';

type Props = {
  /** Stands over the page, which still takes presses. */
  isOver?: boolean;
};

/** Shown in place of a page while its code or its first data load. */
export function Waiting({ isOver }: Props) {
  const { themeColor } = useEdition();
  return (
    <View style={[styles.space, isOver && styles.over]} aria-busy>
      <Spinner size="large" color={themeColor} />
    </View>
  );
}

const styles = StyleSheet.create({
  // In a list it is only as high as the spinner, and would touch what stands above.
  space: { flex: 1, alignItems: 'center', justifyContent: 'center', padding: space.l },
  over: { ...StyleSheet.absoluteFill, pointerEvents: 'none' },
});
