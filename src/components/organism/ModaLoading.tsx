import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { useEdition } from '@/config/edition';
import { color, type } from '@/config/theme';
import { Overlay } from './Overlay';
import { Text } from './Text';

type Props = { isVisible: boolean; desc?: string };

/** Covers the screen while a request runs. The user can't close it: whoever shows it hides it, whatever the outcome. */
export const ModaLoading = (props: Props) => <Loading {...props} width="70%" />;

/** The same, as wide as its text. */
export const ModaLoadingFit = (props: Props) => <Loading {...props} />;

function Loading({ isVisible, desc, width }: Props & { width?: `${number}%` }) {
  const { themeColor } = useEdition();
  return (
    <Overlay isVisible={isVisible} label={desc} style={{ width }}>
      <View style={styles.row} aria-live="polite">
        <ActivityIndicator size="small" color={themeColor} />
        {desc ? <Text style={styles.text}>{desc}</Text> : null}
      </View>
    </Overlay>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 10, padding: 20 },
  text: { ...type.body, color: color.text, flexShrink: 1 },
});
