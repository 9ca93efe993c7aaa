/*
 * Gives the board's blocks their common frame. Post builds on Section, so a post has the same
 * padding, gap and bottom line as any other section, with the author's row placed before its
 * children.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Image } from '@/components/organism/Image';
import { Text } from '@/components/organism/Text';
import { useEdition } from '@/config/edition';
import { color, space, type } from '@/config/theme';
import type { Neighbour } from './neighbours';

/** A section of the board, with a line below it. */
export const Section = ({ children }: { children: ReactNode }) => <View style={styles.section}>{children}</View>;

/** A neighbour's post, under their picture and name. */
export function Post({ author, place, children }: { author: Neighbour; place?: string; children: ReactNode }) {
  const { themeColor } = useEdition();
  // The place is optional: a post by the group leaves it out and shows the name alone. The picture
  // has an empty alt because the name stands right beside it.
  return (
    <Section>
      <View style={styles.author}>
        <Image source={author.picture} style={styles.face} alt="" />
        <View>
          <Text style={[styles.name, { color: themeColor }]}>{author.name}</Text>
          {place && <Text style={styles.place}>{place}</Text>}
        </View>
      </View>
      {children}
    </Section>
  );
}

/**
 * Blocks in the board cancel this `space.m` padding with negative margins, so the two must stay
 * equal.
 */
const styles = StyleSheet.create({
  section: { gap: space.m, padding: space.m, borderBottomWidth: 1, borderBottomColor: color.line },
  author: { flexDirection: 'row', alignItems: 'center', gap: space.m },
  face: { width: 44, height: 44, borderRadius: 22 },
  name: { ...type.body, fontWeight: 'bold' },
  place: { ...type.label, color: color.muted },
});
