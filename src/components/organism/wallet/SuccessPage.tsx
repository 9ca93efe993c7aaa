/*
 * Fills the page with a cross at the top, the picture, title and lines in the middle, and the
 * children below. It keeps no state and doesn't navigate: leaving is up to `onClose`, which only
 * the cross calls.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { IconButton } from '@/components/organism/IconButton';
import { Image } from '@/components/organism/Image';
import { Text } from '@/components/organism/Text';
import { color, space, type } from '@/config/theme';
import { useText } from '@/translations/useText';

type Props = {
  title: string;
  titleColor?: string;
  /**
   * Each line is its own React key, so two equal lines would clash. An empty list leaves just the
   * title.
   */
  lines: readonly string[];
  onClose: () => void;
  children?: ReactNode;
};

/** The page after a successful payment. It has no header but a cross. */
export function SuccessPage({ title, titleColor = color.text, lines, onClose, children }: Props) {
  const t = useText('app');
  // Without a header the page itself must keep the cross clear of the status bar.
  const { top } = useSafeAreaInsets();
  return (
    <View style={[styles.page, { paddingTop: top, paddingBottom: space.xl }]}>
      <IconButton icon="close" label={t('close')} onPress={onClose} />
      <View style={styles.middle}>
        <Image source={require('@/resource/images/success.png')} style={styles.picture} alt="" />
        <Text role="heading" style={[styles.title, { color: titleColor }]}>
          {title}
        </Text>
        <View>
          {lines.map(line => (
            <Text key={line} style={styles.text}>
              {line}
            </Text>
          ))}
        </View>
      </View>
      {children}
    </View>
  );
}

/**
 * `middle` takes all the height that is left, which pushes the children to the bottom edge.
 */
const styles = StyleSheet.create({
  page: { flex: 1, gap: space.m, backgroundColor: color.surface },
  middle: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: space.l, padding: space.l },
  picture: { width: 200, height: 200 },
  title: type.title,
  text: { ...type.body, color: color.muted, textAlign: 'center' },
});
