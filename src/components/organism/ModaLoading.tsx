import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { useEdition } from '@/config/edition';
import { color, space, type } from '@/config/theme';
import { useIsTold } from '@/platform/notices/useIsTold';
import { useText } from '@/translations/useText';
import { Button } from './Button';
import { Overlay } from './Overlay';
import { ProgressBar } from './ProgressBar';
import { Text } from './Text';

type Props = {
  isVisible: boolean;
  desc?: string;
  /** The progress from 0 to 1, where it is known. */
  part?: number;
  /** Cancels the request, by a button or the back key. */
  onCancel?: () => void;
};

/**
 * Covers the screen while a request runs, and makes way for messages and questions. It takes all presses at once, and
 * shows after a moment. The user can close it only where the request can be cancelled.
 */
export const ModaLoading = (props: Props) => <Loading {...props} width="70%" />;

/** The same, as wide as its text. */
export const ModaLoadingFit = (props: Props) => <Loading {...props} />;

function Loading({ isVisible, desc, part, onCancel, width }: Props & { width?: `${number}%` }) {
  const t = useText('app');
  const { themeColor } = useEdition();
  const isTold = useIsTold();
  return (
    <Overlay isVisible={isVisible && !isTold} showsAfter={300} label={desc} style={{ width }}>
      {part === undefined ? (
        <View style={styles.row} aria-live="polite">
          <ActivityIndicator size="small" color={themeColor} />
          {desc ? <Text style={styles.text}>{desc}</Text> : null}
        </View>
      ) : (
        <View style={styles.bar}>
          <ProgressBar part={part} text={desc ?? t('download')} />
        </View>
      )}
      {onCancel && <Button title={t('cancel')} look="text" onPress={onCancel} />}
    </Overlay>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 10, padding: 20 },
  bar: { gap: space.s, padding: 20, paddingBottom: space.s },
  text: { ...type.body, color: color.text, flexShrink: 1 },
});
