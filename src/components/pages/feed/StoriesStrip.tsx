/*
 * Draws a sideways list of round pictures with names, one for each person given, and reports a tap
 * with the whole person. Size and text are worked out in each bubble, from the width of the window
 * and the length of the name.
 */
import { FlatList, Pressable, StyleSheet, useWindowDimensions, View } from 'react-native';
import { Image } from '@/components/organism/Image';
import { ListPicture } from '@/components/organism/ListPicture';
import type { Person } from '@/components/organism/people/person';
import { Text } from '@/components/organism/Text';
import { color, OFF_WHITE } from '@/config/theme';

type Props = { people: readonly Person[]; onPress: (person: Person) => void };

/** The people whom the user follows, side by side above the posts. */
export const StoriesStrip = ({ people, onPress }: Props) => (
  <FlatList
    horizontal
    showsHorizontalScrollIndicator={false}
    data={people}
    keyExtractor={({ username }) => username}
    renderItem={({ item }) => (
      <StoryBubble image={item.data.profileImage} text={item.data.name} OnPress={() => onPress(item)} />
    )}
    style={styles.strip}
  />
);

/** Longer names are cut. */
const LONGEST = 12;
/**
 * Twelve characters still fit. A name of 13 or more keeps its first 10 and gets three dots, so
 * "Maria Magdalena" becomes "Maria Magd...".
 */
const shortName = (name: string) => (name.length > LONGEST ? `${name.slice(0, 10)}...` : name);

function StoryBubble({ image, text, OnPress }: { image: string; text: string; OnPress: () => void }) {
  const { width } = useWindowDimensions();
  // A seventh of the window, but at most 64: a width of 350 gives 50, and from 448 on the size
  // stays the same.
  const size = Math.min(width / 7, 64);
  const box = { width: size, height: size };
  return (
    <Pressable role="button" onPress={OnPress} style={styles.bubble}>
      <View style={[styles.beside, box]}>
        <Image source={require('@/resource/icons/story_background.png')} style={[styles.ring, box]} />
        <View role="img" aria-label={text} style={styles.picture}>
          <ListPicture uri={image} />
        </View>
      </View>
      <Text aria-hidden style={styles.name}>
        {shortName(text)}
      </Text>
    </Pressable>
  );
}

/**
 * The strip must not grow, or it would share the free height with the posts. The ring is taken out
 * of the layout and drawn first, so the picture lies over it, and the margin of 3.5 leaves its rim
 * to be seen.
 */
const styles = StyleSheet.create({
  strip: { flexGrow: 0, backgroundColor: OFF_WHITE },
  bubble: { alignItems: 'center', gap: 3, paddingVertical: 8 },
  beside: { marginHorizontal: 9 },
  ring: { position: 'absolute' },
  picture: { flex: 1, margin: 3.5, borderRadius: 25, overflow: 'hidden', backgroundColor: color.line },
  name: { fontSize: 10, lineHeight: 14, color: color.text },
});
