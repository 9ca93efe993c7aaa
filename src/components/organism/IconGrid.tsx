import { Pressable, StyleSheet, View } from 'react-native';
import { useEdition } from '@/config/edition';
import { color, radius, space, type } from '@/config/theme';
import { Icon, type IconName } from './Icon';
import { inRows } from './inRows';
import { ListPicture } from './ListPicture';
import { Text } from './Text';

/**
 * `equal` gives each icon the same share of the row, `apart` pushes them to its edges, `left` fills it from the left.
 */
export type IconLayout = {
  columns: number;
  spread: 'equal' | 'apart' | 'left';
  titleWidth?: number;
  titleLines?: number;
};

type Cell = {
  name: string;
  icon?: string;
  glyph?: IconName;
  /** The name for screen readers, in place of `name`. */
  label?: string;
  /** The colour behind the picture. */
  color?: string;
};

type Props<Item extends Cell> = {
  icons: readonly Item[];
  layout: IconLayout;
  onPress: (icon: Item) => void;
  /** The colour of the names, in place of the usual grey. */
  ink?: string;
};

/** Pictures with their names, in rows. A last row that isn't full lies as the layout says. */
export function IconGrid<Item extends Cell>({ icons, layout, onPress, ink = color.muted }: Props<Item>) {
  const { columns, spread } = layout;
  const cell = spread === 'equal' ? styles.share : { width: `${(spread === 'apart' ? 88 : 100) / columns}%` as const };
  return (
    <View style={styles.grid}>
      {inRows(icons, columns).map((row, number) => (
        // The icons have no ids, and the list is always replaced as a whole.
        // biome-ignore lint/suspicious/noArrayIndexKey: see above
        <View key={number} style={[styles.row, spread === 'apart' && styles.apart]}>
          {row.map((icon, index) => (
            <Pressable
              // biome-ignore lint/suspicious/noArrayIndexKey: see above
              key={index}
              role="button"
              aria-label={icon.label ?? icon.name}
              onPress={() => onPress(icon)}
              style={({ pressed }) => [styles.cell, cell, pressed && styles.pressed]}
            >
              {icon.glyph ? (
                <Glyph name={icon.glyph} />
              ) : (
                <View style={[styles.picture, { backgroundColor: icon.color }]}>
                  {icon.icon && <ListPicture uri={icon.icon} />}
                </View>
              )}
              <Text
                numberOfLines={layout.titleLines}
                style={[styles.name, { color: ink, maxWidth: layout.titleWidth ?? '100%' }]}
              >
                {icon.name}
              </Text>
            </Pressable>
          ))}
        </View>
      ))}
    </View>
  );
}

function Glyph({ name }: { name: IconName }) {
  const { themeColor } = useEdition();
  return (
    <View style={[styles.square, { backgroundColor: themeColor }]}>
      <Icon name={name} size={30} color={color.white} />
    </View>
  );
}

const styles = StyleSheet.create({
  grid: { gap: space.l, paddingHorizontal: space.xs },
  row: { flexDirection: 'row' },
  apart: { justifyContent: 'space-between' },
  cell: { alignItems: 'center', gap: space.s },
  share: { flex: 1 },
  pressed: { opacity: 0.7 },
  picture: {
    width: 60,
    height: 60,
    borderRadius: radius.l,
    overflow: 'hidden',
    boxShadow: '0 2px 6px rgba(0, 0, 0, 0.16)',
  },
  square: { width: 50, height: 50, borderRadius: radius.m, alignItems: 'center', justifyContent: 'center' },
  name: { ...type.label, lineHeight: 16, textAlign: 'center' },
});
