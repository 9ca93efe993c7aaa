/*
 * Lets the user pick an emoji from swipeable pages, one for each category, and gives its code to
 * the caller. The outer component sizes the panel, `Keyboard` waits for the emojis and the usage
 * records, `Pages` keeps tabs and scroll position in step, and `Grid` draws one category. A press
 * travels back up through `choose`, which counts the emoji and then calls `onChoose`. Nothing here
 * closes the picker after a choice, so the caller has to set `isVisible` to false.
 */
import { type ComponentRef, useRef, useState } from 'react';
import { FlatList, Pressable, ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';
import { type Emojis, useEmojis } from '@/components/organism/chat/emojis';
import { Overlay } from '@/components/organism/Overlay';
import { Picture } from '@/components/organism/Picture';
import { Text } from '@/components/organism/Text';
import { color } from '@/config/theme';
import type { FrequentlyUsedEmojiRecord } from '@/database/tables';
import { useLiveQuery } from '@/database/useLiveQuery';
import { isIOS } from '@/platform/os';
import { useWords } from '@/translations/words';
import { countEmoji, type EmojiChoice, frequent } from './frequentEmojis';
import { words } from './words';

/**
 * The position in this list is the page number. The frequently used emojis must stay first and the
 * faces second, since `Pages` begins at 0 or 1.
 */
const tabs = [
  { category: 'frequentlyUsed', sign: '\u{1F552}' },
  { category: 'people', sign: '\u{1F603}' },
  { category: 'nature', sign: '\u{1F436}' },
  { category: 'food', sign: '\u{1F354}' },
  { category: 'activity', sign: '\u26BD' },
  { category: 'travel', sign: '\u{1F68C}' },
  { category: 'objects', sign: '\u{1F4A1}' },
  { category: 'symbols', sign: '\u{1F49B}' },
  { category: 'flags', sign: '\u{1F3C1}' },
] as const;

const COLUMNS = isIOS ? 8 : 9;
const MARGIN = isIOS ? 20 : 40;
/**
 * The height of the tab strip, which is also taken off the panel's height to get the height of a
 * page.
 */
const TABS = 45;

type Props = {
  isVisible: boolean;
  /** Called with the emoji's code, such as ":heart:". */
  onChoose: (code: string) => void;
  onDismiss: () => void;
};

/** Lets the user choose an emoji for a message. */
export function ReactionPicker({ isVisible, onChoose, onDismiss }: Props) {
  const w = useWords(words);
  const { width, height } = useWindowDimensions();
  // The height follows the shorter side of the window, so the panel also fits when the device is
  // turned. On iOS a window of 390 by 844 gives 370 by 350, and turned it gives 824 by 350.
  const panel = { width: width - MARGIN, height: Math.min(width, height) - 2 * MARGIN };
  return (
    <Overlay isVisible={isVisible} label={w('emojis')} fades onDismiss={onDismiss} style={[styles.panel, panel]}>
      <Keyboard size={panel} onChoose={onChoose} />
    </Overlay>
  );
}

type Size = { width: number; height: number };

function Keyboard({ size, onChoose }: { size: Size; onChoose: Props['onChoose'] }) {
  const emojis = useEmojis();
  const used = useLiveQuery('frequentlyUsedEmoji');
  const choose = (choice: EmojiChoice) => {
    // Counting isn't waited for and its failure is ignored, so the choice reaches the caller
    // either way.
    countEmoji(choice).catch(() => {});
    onChoose(`:${choice.name}:`);
  };
  // `Pages` must not mount before the usage records are there, because it fixes its first page
  // from their number once.
  return emojis && used ? <Pages {...{ emojis, used, size, choose }} /> : null;
}

type PagesProps = {
  emojis: Emojis;
  used: readonly FrequentlyUsedEmojiRecord[];
  size: Size;
  choose: (choice: EmojiChoice) => void;
};

function Pages({ emojis, used, size: { width, height }, choose }: PagesProps) {
  const w = useWords(words);
  // Users who haven't chosen any emoji yet begin with the faces.
  const [start] = useState(used.length > 0 ? 0 : 1);
  const [shown, setShown] = useState(start);
  const pages = useRef<ComponentRef<typeof ScrollView>>(null);
  // Only the shown page and its neighbours get a grid: with page 3 shown, these are 2, 3 and 4.
  // The others stay as empty views of full width, so that the scroll offsets remain right.
  const isNear = (page: number) => Math.abs(page - shown) < 2;
  // A page counts as shown from halfway on: at offset 600 and width 370, 1.62 rounds to page 2.
  // `onLayout` scrolls to the shown page again, because its offset changes with the width.
  return (
    <>
      <View role="tablist" style={styles.tabs}>
        {tabs.map(({ category, sign }, page) => (
          <Pressable
            key={category}
            role="tab"
            testID={`reaction-picker-${sign}`}
            aria-label={w(category)}
            aria-selected={page === shown}
            onPress={() => {
              // The tab is marked at once, and the jump isn't animated, so the pages in between
              // don't get drawn on the way.
              setShown(page);
              pages.current?.scrollTo({ x: page * width, animated: false });
            }}
            style={[styles.tab, page === shown && styles.shown]}
          >
            <Text style={styles.sign}>{sign}</Text>
          </Pressable>
        ))}
      </View>
      <ScrollView
        ref={pages}
        horizontal
        pagingEnabled
        showsHorizontalScrollIndicator={false}
        contentOffset={{ x: start * width, y: 0 }}
        onLayout={() => pages.current?.scrollTo({ x: shown * width, animated: false })}
        scrollEventThrottle={32}
        onScroll={({ nativeEvent: { contentOffset } }) => setShown(Math.round(contentOffset.x / width))}
      >
        {tabs.map(({ category }, page) => (
          <View key={category} style={{ width, height: height - TABS }}>
            {isNear(page) && (
              <Grid
                choices={category === 'frequentlyUsed' ? frequent(used, emojis.draw) : emojis.in(category)}
                cell={width / COLUMNS}
                choose={choose}
              />
            )}
          </View>
        ))}
      </ScrollView>
    </>
  );
}

type GridProps = { choices: readonly EmojiChoice[]; cell: number; choose: PagesProps['choose'] };

/**
 * Cells are square, so a row is as high as a cell is wide and the list can place rows without
 * measuring them. The index in `getItemLayout` counts rows: with cells of 40, row 2 begins at 80.
 * An item carries either a character, drawn as text, or the address of a picture.
 */
const Grid = ({ choices, cell, choose }: GridProps) => (
  <FlatList
    data={choices}
    numColumns={COLUMNS}
    keyExtractor={({ name }) => name}
    getItemLayout={(_, index) => ({ length: cell, offset: cell * index, index })}
    initialNumToRender={8}
    keyboardShouldPersistTaps="always"
    renderItem={({ item }) => (
      <Pressable
        role="button"
        testID={`reaction-picker-${item.name}`}
        aria-label={item.name.replaceAll('_', ' ')}
        onPress={() => choose(item)}
        style={({ pressed }) => [styles.cell, { width: cell, height: cell }, pressed && styles.pressed]}
      >
        {'emoji' in item ? (
          <Text style={{ fontSize: cell - 14, lineHeight: cell - 4 }}>{item.emoji}</Text>
        ) : (
          <Picture source={{ uri: item.picture }} alt="" style={{ width: cell - 8, height: cell - 8 }} />
        )}
      </Pressable>
    )}
  />
);

const styles = StyleSheet.create({
  panel: { maxWidth: '100%', overflow: 'hidden', backgroundColor: color.ground },
  tabs: { height: TABS, flexDirection: 'row' },
  tab: { flex: 1, alignItems: 'center', justifyContent: 'center', borderBottomWidth: 2, borderColor: '#0000000d' },
  shown: { borderColor: '#007aff' },
  sign: { fontSize: 15, lineHeight: 22 },
  cell: { alignItems: 'center', justifyContent: 'center' },
  pressed: { backgroundColor: color.ground },
});
