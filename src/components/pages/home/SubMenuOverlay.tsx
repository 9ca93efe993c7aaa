import { Pressable, ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';
import { isRecord } from '@/api/read';
import { Icon } from '@/components/organism/Icon';
import { Text } from '@/components/organism/Text';
import { useText } from '@/translations/useText';
import { type HomeIcon, readIcon } from './homeContent';

/** Lines don't get lower than this: a longer list scrolls. */
const LOWEST = 24;

/** The panel's height and that of its lines: entries decide the first, all lines share it. */
export function menuGeometry(window: { width: number; height: number }, entries: number, lines: number) {
  const height = Math.min(0.8 * window.height, (entries * window.width) / 7);
  return { height, line: Math.max(LOWEST, height / (lines + 1)) };
}

const entriesOf = (icon: HomeIcon) => icon.details.filter(isRecord).map(readIcon);

type Props = { icon: HomeIcon; onClose: () => void; openWebView: (url: string) => void };

/** What is behind an icon, in two levels, over the whole home. */
export function SubMenuOverlay({ icon, onClose, openWebView }: Props) {
  const t = useText('app');
  const entries = entriesOf(icon);
  const lines = entries.reduce((count, entry) => count + 1 + entry.details.length, 0);
  const { height, line } = menuGeometry(useWindowDimensions(), entries.length, lines);
  return (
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
        <ScrollView contentContainerStyle={styles.entries}>
          {entries.map(entry => (
            <View key={entry.name} style={styles.entry}>
              <Line entry={entry} height={line} onPress={openWebView} />
              {entriesOf(entry).map(sub => (
                <Line key={sub.name} entry={sub} height={line} isSub onPress={openWebView} />
              ))}
            </View>
          ))}
        </ScrollView>
      </View>
    </View>
  );
}

type LineProps = { entry: HomeIcon; height: number; isSub?: boolean; onPress: (url: string) => void };

const Line = ({ entry, height, isSub = false, onPress }: LineProps) => (
  <View style={[styles.line, { height }, isSub && styles.sub]}>
    {isSub && <View style={styles.dash} />}
    <Text role="link" numberOfLines={1} onPress={() => onPress(entry.url)} style={styles.name}>
      {entry.name}
    </Text>
  </View>
);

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
  entries: { width: '90%', alignSelf: 'center' },
  entry: { borderBottomWidth: StyleSheet.hairlineWidth, borderColor: 'black' },
  line: { flexDirection: 'row', alignItems: 'center' },
  sub: { paddingLeft: 41, borderTopWidth: StyleSheet.hairlineWidth, borderColor: 'black' },
  dash: { width: 4, height: 1, marginRight: 5, backgroundColor: blue },
  name: { flexShrink: 1, fontSize: 16, color: blue },
});
