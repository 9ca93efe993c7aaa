/*
 * Draws one option in a list of tones: a radio that fills most of the row and, if the tone can be
 * heard first, a button beside it. The row keeps no state of its own. The caller says what is
 * chosen or being fetched, and `preview` tells for each tone whether it is loading or playing.
 */
import { ActivityIndicator, Pressable, StyleSheet, View } from 'react-native';
import { Icon } from '@/components/organism/Icon';
import { IconButton } from '@/components/organism/IconButton';
import { Text } from '@/components/organism/Text';
import { useEdition } from '@/config/edition';
import { color, space, type } from '@/config/theme';
import { useText } from '@/translations/useText';
import { ToneIcon } from './ToneIcon';
import type { Preview } from './usePreview';

type Props = {
  /** Left out, the row switches the notification off. */
  tone?: string;
  /**
   * Also read out after the word for play or pause, so that the preview buttons of several rows
   * can be told apart.
   */
  label: string;
  isChosen: boolean;
  /**
   * Shows a spinner in place of the check mark, even on the chosen row.
   */
  isFetching?: boolean;
  /**
   * The row isn't disabled while it fetches, so this can be called again before the tone has
   * arrived.
   */
  onPress: () => void;
  preview?: Preview;
};

export function ToneRow({ tone, label, isChosen, isFetching, onPress, preview }: Props) {
  const { themeColor } = useEdition();
  // The preview button stands beside the `Pressable` and not inside it, so listening to a tone
  // doesn't choose it.
  return (
    <View style={[styles.row, isChosen && styles.chosen]}>
      <Pressable
        role="radio"
        aria-label={label}
        aria-checked={isChosen}
        aria-busy={isFetching}
        onPress={onPress}
        style={({ pressed }) => [styles.choice, pressed && styles.pressed]}
      >
        <ToneIcon tone={tone} isOn={tone !== undefined} />
        <Text style={styles.label}>{label}</Text>
        {isFetching ? (
          <ActivityIndicator size="small" color={themeColor} />
        ) : (
          isChosen && <Icon name="check" size={22} color={themeColor} />
        )}
      </Pressable>
      {tone !== undefined && preview && <PreviewButton tone={tone} label={label} preview={preview} />}
    </View>
  );
}

type PreviewProps = { tone: string; label: string; preview: Preview };

function PreviewButton({ tone, label, preview: { stateOf, start, stop } }: PreviewProps) {
  const t = useText('app');
  const { themeColor } = useEdition();
  const state = stateOf(tone);
  // The spinner replaces the button, so a preview that is loading can be neither started again nor
  // stopped from this row.
  if (state === 'loading') return <ActivityIndicator size="small" color={themeColor} style={styles.loading} />;
  // Any state other than `loading` and `playing` offers to play.
  const isPlaying = state === 'playing';
  return (
    <IconButton
      icon={isPlaying ? 'pause' : 'play'}
      label={`${t(isPlaying ? 'pause' : 'play')} ${label}`}
      color={themeColor}
      onPress={() => (isPlaying ? stop() : start(tone))}
    />
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    paddingRight: space.s,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderColor: color.line,
  },
  chosen: { backgroundColor: '#F0FFF0' },
  choice: {
    flex: 1,
    minHeight: 52,
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.m,
    paddingLeft: space.l,
    paddingRight: space.s,
  },
  pressed: { opacity: 0.6 },
  label: { ...type.body, flex: 1, color: color.text },
  loading: { width: 44 },
});
