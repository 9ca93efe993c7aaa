/*
 * Draws a strip of stores in which a store unfolds in place into its categories, and a category
 * opens a list of its parts. The chosen part is opened only after that list has closed.
 * `StoreTiles` therefore keeps two things apart: `parts`, which controls whether the list is
 * visible, and `chosen`, which survives until the closing is reported.
 */
import { useState } from 'react';
import { FlatList, Pressable, StyleSheet, useWindowDimensions } from 'react-native';
import type { CategoryPart, Store } from '@/components/organism/market/catalogue';
import { Overlay } from '@/components/organism/Overlay';
import { Text } from '@/components/organism/Text';
import { color, space, type } from '@/config/theme';
import { useWords } from '@/translations/words';
import { OwnTiles, TileStrip } from './Categories';
import { Tile } from './Tile';
import { type BuyingEntries, takeWay } from './waysOut';
import { words } from './words';

type Props = { entries: BuyingEntries; stores: readonly Store[] };

/** The shop's stores. A press on one shows its categories beside it. */
export function StoreStrip({ entries, stores }: Props) {
  return (
    <TileStrip>
      <OwnTiles entries={entries} />
      {stores.map((store, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: the list is always replaced as a whole
        <StoreTiles key={index} entries={entries} store={store} />
      ))}
    </TileStrip>
  );
}

function StoreTiles({ entries, store }: { entries: BuyingEntries; store: Store }) {
  const w = useWords(words);
  // Each store has its own state, so several can be unfolded at once.
  const [isOpen, setOpen] = useState(false);
  // `undefined` means closed. An empty array still opens the box, only without rows.
  const [parts, setParts] = useState<readonly CategoryPart[]>();
  // Given to the tile both as its name and as the text in the square. An open store's tile thus
  // turns into the way back.
  const label = isOpen ? w('backToStores') : store.name;
  const [chosen, setChosen] = useState<CategoryPart>();
  // A press on a part stores it and closes the list; `onClosed` then finds it in `chosen` and
  // leaves. Closing without a choice calls this with nothing, which clears the part of an earlier
  // visit. Without that, dismissing the list would open the old part again.
  const choose = (part?: CategoryPart) => {
    setChosen(part);
    setParts(undefined);
  };
  // `PartList` stands outside the condition and stays mounted while closed, so that it can still
  // report the end of its closing.
  return (
    <>
      <Tile name={label} text={label} ground="#486ea8" isOpen={isOpen} onPress={() => setOpen(!isOpen)} />
      {isOpen &&
        store.categories.map(({ name, icon, color: ground, subCategories }, index) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: the list is always replaced as a whole
          <Tile key={index} name={name} icon={icon} ground={ground} onPress={() => setParts(subCategories)} />
        ))}
      <PartList parts={parts} onChoose={choose} onClosed={() => chosen && takeWay(entries.partOfStore(chosen))} />
    </>
  );
}

type ListProps = {
  /** `undefined` closes the box. */
  parts: readonly CategoryPart[] | undefined;
  /** Called without a part when the user closes the list. */
  onChoose: (part?: CategoryPart) => void;
  /** Called when the list has closed, so that the chosen part can open. */
  onClosed: () => void;
};

/**
 * `onDismiss` is wrapped so that `onChoose` gets no argument: whatever the overlay might pass
 * would otherwise be taken for a part.
 */
function PartList({ parts, onChoose, onClosed }: ListProps) {
  const w = useWords(words);
  // The box follows the window, also when the device is turned. At 400 by 800 it is 350 wide and
  // 800 / 2 - 70 = 330 high, and longer lists scroll inside it.
  const { width, height } = useWindowDimensions();
  return (
    <Overlay
      isVisible={parts !== undefined}
      label={w('selectPart')}
      fades
      onDismiss={() => onChoose()}
      onClosed={onClosed}
      style={[styles.box, { width: width - 50, height: height / 2 - 70 }]}
    >
      <Text role="heading" style={styles.title}>
        {w('selectPart')}
      </Text>
      <FlatList
        data={parts}
        keyExtractor={(_, index) => String(index)}
        renderItem={({ item }) => (
          <Pressable
            role="button"
            onPress={() => onChoose(item)}
            style={({ pressed }) => [styles.part, pressed && styles.pressed]}
          >
            <Text style={styles.name}>{item.name}</Text>
          </Pressable>
        )}
      />
    </Overlay>
  );
}

/**
 * `minHeight` and not `height`, so a part with a long name can grow beyond 48.
 */
const styles = StyleSheet.create({
  box: { padding: space.l, gap: space.s },
  title: { ...type.heading, color: color.text, textAlign: 'center' },
  part: { minHeight: 48, justifyContent: 'center', borderBottomWidth: 1, borderBottomColor: color.line },
  pressed: { backgroundColor: color.ground },
  name: { ...type.body, color: color.text },
});
