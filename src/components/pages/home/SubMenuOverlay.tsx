import { Pressable, ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';
import { isRecord } from '@/api/read';
import { BackPressHandler } from '@/components/organism/BackPressHandler';
import { Icon } from '@/components/organism/Icon';
import { Text } from '@/components/organism/Text';
import { useText } from '@/translations/useText';
import { type HomeIcon, readIcon } from './homeContent';

/** The lowest line that a finger can still hit. If the list doesn't fit with such lines, it scrolls. */
const LOWEST = 36;

/**
 * The height of the panel and of its lines, the title included. The number of entries decides the height; their
 * sub-entries make the panel grow. If the list scrolls, half of the first hidden line is in sight.
 */
export function menuGeometry(window: { width: number; height: number }, entries: number, lines: number) {
  const most = 0.8 * window.height;
  const line = Math.max(LOWEST, Math.min(most, (entries * window.width) / 7) / lines);
  const seen = lines * LOWEST <= most ? lines : Math.floor(most / LOWEST - 0.5) + 0.5;
  return { height: seen * line, line };
}

const entriesOf = (icon: HomeIcon) => icon.details.filter(isRecord).map(readIcon);

type Props = { icon: HomeIcon; onClose: () => void; openWebView: (url: string) => void };

/** The pages behind an icon, in two levels, over the whole home. */
export function SubMenuOverlay({ icon, onClose, openWebView }: Props) {
  const t = useText('app');
  const entries = entriesOf(icon);
  const lines = entries.flatMap(entry => [
    { ...entry, isSub: false },
    ...entriesOf(entry).map(sub => ({ ...sub, isSub: true })),
  ]);
  const { height, line } = menuGeometry(useWindowDimensions(), entries.length, lines.length + 1);
  const close = () => {
    onClose();
    return true;
  };
  return (
    <BackPressHandler onBack={close}>
      <View style={styles.shade}>
        <View role="dialog" aria-label={icon.name} style={[styles.panel, { height }]}>
          <View style={[styles.bar, { height: line }]}>
            <Text role="heading" numberOfLines={1} style={styles.title}>
              {icon.name}
            </Text>
            <Pressable role="button" aria-label={t('close')} onPress={onClose} hitSlop={8} style={styles.close}>
              <Icon name="close" size={22} color="black" />
            </Pressable>
          </View>
          <ScrollView contentContainerStyle={styles.lines}>
            {lines.map(({ name, url, isSub }, index) => (
              // biome-ignore lint/suspicious/noArrayIndexKey: names can repeat, and the list never changes
              <View key={index} style={[styles.line, { height: line }, isSub && styles.sub]}>
                {isSub && <View style={styles.dash} />}
                <Text role="link" numberOfLines={1} onPress={() => openWebView(url)} style={styles.name}>
                  {name}
                </Text>
              </View>
            ))}
          </ScrollView>
        </View>
      </View>
    </BackPressHandler>
  );
}

const blue = '#348ec3';

const styles = StyleSheet.create({
  shade: {
    ...StyleSheet.absoluteFill,
    zIndex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'rgba(0, 0, 0, 0.5)',
  },
  panel: { width: '80%', borderRadius: 8, overflow: 'hidden', backgroundColor: 'white' },
  bar: { flexDirection: 'row', alignItems: 'center', backgroundColor: blue },
  title: { flex: 8, marginLeft: 15, fontSize: 16, color: 'white' },
  close: { flex: 2, alignItems: 'center' },
  lines: { width: '90%', alignSelf: 'center' },
  line: {
    flexDirection: 'row',
    alignItems: 'center',
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderColor: 'black',
  },
  sub: { paddingLeft: 41 },
  dash: { width: 4, height: 1, marginRight: 5, backgroundColor: blue },
  name: { flexShrink: 1, fontSize: 16, color: blue },
});
