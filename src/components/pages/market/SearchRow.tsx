import { Pressable, StyleSheet, View } from 'react-native';
import { Icon } from '@/components/organism/Icon';
import { IconButton } from '@/components/organism/IconButton';
import { useCartCount } from '@/components/organism/market/cart';
import { countText, type Half, halves } from '@/components/organism/market/halves';
import { Text } from '@/components/organism/Text';
import { useEdition } from '@/config/edition';
import { color, radius, space, type } from '@/config/theme';
import { useWords } from '@/translations/words';
import { type BuyingEntries, enter } from './entries';
import { words } from './words';

type Props = {
  entries: BuyingEntries;
  choosePhoto: () => void;
  /** Whose basket stands beside the field. */
  basket?: Half;
  hasPlace?: boolean;
};

/** The way to the search, which looks like its field, with what stands beside it. */
export function SearchRow({ entries, choosePhoto, basket, hasPlace }: Props) {
  const w = useWords(words);
  const { inkColor } = useEdition();
  return (
    <View style={styles.row}>
      {hasPlace && (
        <IconButton
          icon="map-marker-outline"
          label={w('place')}
          color={inkColor}
          onPress={() => enter(entries.place)}
        />
      )}
      <View style={styles.field}>
        <Pressable
          role="button"
          aria-label={w('lookingFor')}
          onPress={() => enter(entries.search)}
          style={styles.search}
        >
          <Icon name="magnify" size={20} color={color.muted} />
          <Text numberOfLines={2} style={styles.text}>
            {w('lookingFor')}
          </Text>
        </Pressable>
        <IconButton icon="camera" size={20} label={w('byPhoto')} color={inkColor} onPress={choosePhoto} />
      </View>
      {basket && (
        <BasketButton half={basket} look={hasPlace ? 'minimart' : 'mall'} onPress={() => enter(entries.basket)} />
      )}
    </View>
  );
}

/** An empty basket has nothing to show, so it doesn't open. */
function BasketButton({ half, look, onPress }: { half: Half; look: Half; onPress: () => void }) {
  const w = useWords(words);
  const { inkColor } = useEdition();
  const count = useCartCount(half);
  const shown = countText(count, half === 'mall' ? 99 : 9);
  return (
    <Pressable
      role="button"
      aria-label={shown ? w('basketWith', { count: shown }) : w('basket')}
      aria-disabled={!shown}
      disabled={!shown}
      onPress={onPress}
      hitSlop={4}
      style={({ pressed }) => [styles.basket, pressed && styles.pressed]}
    >
      <Icon name={halves[look].basket[shown ? 'filled' : 'empty']} size={22} />
      {shown !== '' && <Text style={[styles.count, { backgroundColor: inkColor }]}>{shown}</Text>}
    </Pressable>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: space.s, paddingHorizontal: space.m },
  field: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    height: 44,
    borderRadius: radius.round,
    backgroundColor: color.surface,
    boxShadow: '0 1px 5px rgba(0, 0, 0, 0.2)',
  },
  search: { flex: 1, height: '100%', flexDirection: 'row', alignItems: 'center', gap: space.s, paddingLeft: space.m },
  /** In two lines on narrow phones. */
  text: { ...type.label, fontSize: 14, lineHeight: 17, flex: 1, color: color.muted },
  basket: {
    width: 40,
    height: 40,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radius.round,
    backgroundColor: color.surface,
    boxShadow: '0 1px 5px rgba(0, 0, 0, 0.2)',
  },
  pressed: { opacity: 0.7 },
  count: {
    ...type.small,
    position: 'absolute',
    top: -4,
    right: -4,
    minWidth: 18,
    paddingHorizontal: 3,
    paddingVertical: 1,
    borderRadius: 9,
    overflow: 'hidden',
    fontWeight: '700',
    textAlign: 'center',
    color: color.white,
  },
});
