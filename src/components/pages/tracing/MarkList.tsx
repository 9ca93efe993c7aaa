import { type ReactNode, useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { FormPage } from '@/components/Layout/FormPage';
import { Icon } from '@/components/organism/Icon';
import { Image } from '@/components/organism/Image';
import { Text } from '@/components/organism/Text';
import { marks } from '@/components/organism/tracing/marks';
import { useEdition } from '@/config/edition';
import { color, radius, space, type } from '@/config/theme';

/** The marks of a list, with those of the stored record added. */
export function useMarks(name: keyof typeof marks, stored: readonly string[] = []) {
  const [marked, setMarked] = useState<readonly string[]>(() => {
    for (const entry of stored) marks[name].add(entry);
    return [...marks[name]];
  });
  const mark = (entries: readonly string[]) => {
    marks[name] = new Set(entries);
    setMarked(entries);
  };
  return { marked, mark };
}

type Props = {
  entries: readonly string[];
  marked: readonly string[];
  onPress: (entry: string) => void;
  above?: ReactNode;
  children: ReactNode;
};

/** A page with a list to mark what applies. */
export function MarkList({ entries, marked, onPress, above, children }: Props) {
  const { themeColor } = useEdition();
  return (
    <FormPage>
      <Image source={require('@/resource/images/doctor.png')} style={styles.doctor} />
      {above}
      <View style={styles.list}>
        {entries.map(entry => {
          const isMarked = marked.includes(entry);
          return (
            <Pressable
              key={entry}
              role="checkbox"
              aria-label={entry}
              aria-checked={isMarked}
              onPress={() => onPress(entry)}
              style={({ pressed }) => [styles.row, pressed && styles.pressed]}
            >
              <Text style={styles.text}>{entry}</Text>
              <Icon
                name={isMarked ? 'checkbox-marked' : 'checkbox-blank-outline'}
                color={isMarked ? themeColor : color.muted}
              />
            </Pressable>
          );
        })}
      </View>
      <Text style={styles.note}>You can edit and resubmit this information at any time.</Text>
      {children}
    </FormPage>
  );
}

const styles = StyleSheet.create({
  doctor: { width: 96, height: 96, alignSelf: 'center' },
  list: { borderWidth: 1, borderColor: color.line, borderRadius: radius.m, overflow: 'hidden' },
  row: {
    minHeight: 48,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: space.m,
    paddingHorizontal: space.l,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderColor: color.line,
  },
  pressed: { backgroundColor: color.ground },
  text: { ...type.body, flex: 1, color: color.text },
  note: { ...type.label, color: color.muted, textAlign: 'center' },
});
