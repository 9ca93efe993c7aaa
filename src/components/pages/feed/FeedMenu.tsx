/*
 * Draws a round button in the corner of the feed that opens a short menu of pages. Closed, the
 * layer lets touches through to the posts; open, it shades them and takes the touches itself. A
 * tap on the shade, the back button or the round button closes the menu, and choosing an entry
 * closes it before going to the page.
 */
import { useState } from 'react';
import { type ImageSourcePropType, Pressable, StyleSheet, View } from 'react-native';
import { BackPressHandler } from '@/components/organism/BackPressHandler';
import { Icon } from '@/components/organism/Icon';
import { Image } from '@/components/organism/Image';
import { Text } from '@/components/organism/Text';
import { useEdition } from '@/config/edition';
import { color, radius, space, type } from '@/config/theme';
import { navigate } from '@/navigation/go';
import { type TextKey, useText } from '@/translations/useText';
import { useWords } from '@/translations/words';
import { words } from './words';

/**
 * The page also serves as the React key of an entry, so no two entries may lead to the same one.
 */
type Entry = {
  text: TextKey<'kavelaFeed'>;
  icon: ImageSourcePropType;
  page: 'StreamProfilePage' | 'Search' | 'AddPost';
};

/** From the bottom to the top. */
const entries: Entry[] = [
  { text: 'myProfile', icon: require('@/resource/icons/Profile_white.png'), page: 'StreamProfilePage' },
  { text: 'searchProfile', icon: require('@/resource/icons/Search_white.png'), page: 'Search' },
  { text: 'post', icon: require('@/resource/icons/post_add.png'), page: 'AddPost' },
];

/** The height of the button with its margins. */
export const FEED_MENU = 56 + 2 * space.l;

/** The menu over the feed, for people who may write posts. `from` is passed on to the page where they write. */
export function FeedMenu({ from }: { from: string | undefined }) {
  const t = useText('kavelaFeed');
  const w = useWords(words);
  const { themeColor } = useEdition();
  const [isOpen, setOpen] = useState(false);
  const disc = [styles.disc, { backgroundColor: themeColor }];
  // The returned true is meant for the back handler: in React Native it says that the press has
  // been dealt with, so the page stays. The tap on the shade makes no use of it.
  const close = () => {
    setOpen(false);
    return true;
  };
  // The feed can stay mounted beneath the next page, so the menu is closed first; otherwise it
  // would still be open on the way back. Only AddPost is given from.
  const open = (page: Entry['page']) => {
    setOpen(false);
    if (page === 'AddPost') navigate(page, { from });
    else navigate(page);
  };
  // The full-size Pressable comes before the entries and so lies beneath them, which leaves their
  // taps to them. toReversed turns the order for a column that is drawn from the top, putting
  // AddPost highest, and works on a copy; reversing the shared array itself would flip the menu at
  // each render.
  return (
    <View style={[styles.place, isOpen && styles.shade]}>
      {isOpen && (
        <BackPressHandler onBack={close}>
          <Pressable style={StyleSheet.absoluteFill} onPress={close} tabIndex={-1} aria-hidden />
          {entries.toReversed().map(({ text, icon, page }) => (
            <Pressable key={page} role="menuitem" aria-label={t(text)} onPress={() => open(page)} style={styles.entry}>
              <Text style={styles.label}>{t(text)}</Text>
              <View style={[disc, styles.small]}>
                <Image source={icon} style={styles.icon} resizeMode="contain" />
              </View>
            </Pressable>
          ))}
        </BackPressHandler>
      )}
      <Pressable
        role="button"
        aria-label={w('feedMenu')}
        aria-expanded={isOpen}
        onPress={() => setOpen(!isOpen)}
        style={({ pressed }) => [disc, pressed && styles.pressed]}
      >
        <Icon name={isOpen ? 'close' : 'plus'} size={28} color={color.white} />
      </Pressable>
    </View>
  );
}

const shadow = { boxShadow: '0 3px 10px rgba(0, 0, 0, 0.3)' };

/**
 * The small discs line up with the button below: 44 wide with a margin of 6 at the right puts
 * their middle 28 from the edge, the same as half of 56. Whoever changes one of these sizes has to
 * change the margin too.
 */
const styles = StyleSheet.create({
  place: {
    ...StyleSheet.absoluteFill,
    alignItems: 'flex-end',
    justifyContent: 'flex-end',
    gap: space.l,
    padding: space.l,
    pointerEvents: 'box-none',
  },
  shade: { backgroundColor: color.shade, pointerEvents: 'auto' },
  disc: { width: 56, height: 56, borderRadius: 28, alignItems: 'center', justifyContent: 'center', ...shadow },
  small: { width: 44, height: 44, marginRight: 6 },
  pressed: { opacity: 0.85 },
  icon: { width: 22, height: 22 },
  entry: { flexDirection: 'row', alignItems: 'center', gap: space.m },
  label: {
    ...type.body,
    color: color.text,
    paddingHorizontal: space.m,
    paddingVertical: space.xs,
    borderRadius: radius.s,
    overflow: 'hidden',
    backgroundColor: color.surface,
    ...shadow,
  },
});
