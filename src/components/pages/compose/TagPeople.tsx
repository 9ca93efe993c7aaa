/*
 * Joins a people search to the draft of the post. Each person found gets a button whose title and
 * action depend on whether the draft already holds them. A press writes a new list to the draft,
 * which renders the page again with the button turned round. The plus at the bottom, shown only
 * while there are results, just goes back, as there is nothing left to save.
 */
import { Pressable, StyleSheet, View } from 'react-native';
import { Icon } from '@/components/organism/Icon';
import { PeopleSearch } from '@/components/organism/people/PeopleSearch';
import type { Person } from '@/components/organism/people/person';
import { usePeopleSearch } from '@/components/organism/people/usePeopleSearch';
import { Text } from '@/components/organism/Text';
import { useEdition } from '@/config/edition';
import { color, space, type } from '@/config/theme';
import { goBack } from '@/navigation/go';
import { AboveKeyboard } from '@/platform/keyboard';
import { useText } from '@/translations/useText';
import { changeDraft, usePostDraft } from './draft';

/** Finds people and tags them in the post that is being written; each tag counts at once. */
export function TagPeople() {
  const t = useText('kavela');
  const { themeColor } = useEdition();
  const { tagPeople } = usePostDraft();
  const search = usePeopleSearch();

  const button = (person: Person) => {
    // People are compared by _id, so someone found again by a later search still counts as tagged
    // even if the object is a new one.
    const others = tagPeople.filter(({ _id }) => _id !== person._id);
    // With a and b tagged, b leaves one other: 1 < 2, so b is tagged and a press stores only a.
    // For c both remain, 2 < 2 is false, and a press adds c at the end.
    const isTagged = others.length < tagPeople.length;
    return {
      title: t(isTagged ? 'remove' : 'tag'),
      isQuiet: isTagged,
      onPress: () => changeDraft({ tagPeople: isTagged ? others : [...tagPeople, person] }),
    };
  };
  return (
    <AboveKeyboard style={styles.page}>
      <PeopleSearch search={search} begin={t('startTypingToSearch')} nobody={t('noUserFound')} button={button} />
      {!!search.people?.length && (
        <Pressable role="button" onPress={goBack} style={({ pressed }) => [styles.add, pressed && styles.pressed]}>
          <View style={[styles.plus, { backgroundColor: themeColor }]}>
            <Icon name="plus" color={color.white} />
          </View>
          <Text style={styles.hint}>{t('clickPlus')}</Text>
        </Pressable>
      )}
    </AboveKeyboard>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: color.surface },
  add: { alignItems: 'center', gap: space.xs, paddingVertical: space.m, borderTopWidth: 1, borderColor: color.line },
  pressed: { opacity: 0.6 },
  plus: { width: 42, height: 42, borderRadius: 21, alignItems: 'center', justifyContent: 'center' },
  hint: { ...type.label, color: color.muted },
});
