/*
 * Provides the list page on which several entries can be marked, and the hook that remembers the
 * marks. The marks live in the shared marks object outside React, so they outlast the page, and a
 * copy in state makes it redraw. MarkList itself only draws what it is given and reports presses.
 */
import { type ReactNode, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { FormPage } from '@/components/Layout/FormPage';
import { Image } from '@/components/organism/Image';
import { ListRow } from '@/components/organism/ListRow';
import { Text } from '@/components/organism/Text';
import { marks } from '@/components/organism/tracing/marks';
import { color, radius, type } from '@/config/theme';

/** The marks in a list, with those of the stored record added. */
export function useMarks(name: keyof typeof marks, stored: readonly string[] = []) {
  // Runs once per mount: stored entries join the shared set, which drops duplicates. A later
  // change of stored has no effect.
  const [marked, setMarked] = useState<readonly string[]>(() => {
    for (const entry of stored) marks[name].add(entry);
    return [...marks[name]];
  });
  // Replaces the whole set, so callers must pass every entry that is to stay marked.
  const mark = (entries: readonly string[]) => {
    marks[name] = new Set(entries);
    setMarked(entries);
  };
  return { marked, mark };
}

/**
 * Entries serve as keys and titles, so they must differ from each other.
 */
type Props = {
  entries: readonly string[];
  marked: readonly string[];
  onPress: (entry: string) => void;
  above?: ReactNode;
  children: ReactNode;
};

/** A page with a list in which the user marks everything that applies. */
export function MarkList({ entries, marked, onPress, above, children }: Props) {
  return (
    <FormPage>
      <Image source={require('@/resource/images/doctor.png')} style={styles.doctor} />
      {above}
      <View style={styles.list}>
        {entries.map(entry => (
          <ListRow key={entry} title={entry} checked={marked.includes(entry)} isMark onPress={() => onPress(entry)} />
        ))}
      </View>
      <Text style={styles.note}>You can edit and resubmit this information at any time.</Text>
      {children}
    </FormPage>
  );
}

const styles = StyleSheet.create({
  doctor: { width: 96, height: 96, alignSelf: 'center' },
  list: { borderWidth: 1, borderColor: color.line, borderRadius: radius.m, overflow: 'hidden' },
  note: { ...type.label, color: color.muted, textAlign: 'center' },
});
