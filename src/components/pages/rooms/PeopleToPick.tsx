import { type ReactElement, useState } from 'react';
import { FlatList, LayoutAnimation, Pressable, ScrollView, StyleSheet, View } from 'react-native';
import { userAvatar } from '@/api/avatar';
import { useContactNames } from '@/chat/ContactNames';
import { Waiting } from '@/components/Layout/Waiting';
import { Avatar } from '@/components/organism/chat/Avatar';
import { Chat } from '@/components/organism/chat/Chat';
import { titleOf } from '@/components/organism/chat/contactList';
import { Icon } from '@/components/organism/Icon';
import { LoadFailure } from '@/components/organism/LoadFailure';
import { useHasMoved } from '@/components/organism/loading/useHasMoved';
import { matchPhoneBook } from '@/components/organism/phoneBook';
import { Text } from '@/components/organism/Text';
import { color, space, type } from '@/config/theme';
import type { ContactRecord } from '@/database/tables';
import { sceneChanged } from '@/platform/secondTaps';
import { useAppSelector } from '@/store/store';
import { useText } from '@/translations/useText';
import { useWords, type Words } from '@/translations/words';
import { SectionLabel } from './SectionLabel';

/** The user names of the picked people, in the order in which they were picked. */
export function usePicks() {
  const [picks, setPicks] = useState<readonly string[]>([]);
  const toggle = (userName: string) => {
    LayoutAnimation.configureNext(LayoutAnimation.Presets.easeInEaseOut);
    const others = picks.filter(other => other !== userName);
    setPicks(others.length < picks.length ? others : [...picks, userName]);
  };
  return { picks, toggle, setPicks };
}

const words = { nobody: { en: 'Nobody picked yet', id: 'Belum ada yang dipilih' } } satisfies Words;

type Props = {
  /** Drawn above the people, and scrolls away with them. */
  top?: ReactElement;
  people: readonly ContactRecord[];
  /** The search that has found these people. */
  search?: string;
  title: string;
  picksTitle?: string;
  hasNumbers?: boolean;
  picks: readonly string[];
  onToggle: (userName: string) => void;
};

/** The contacts who can be picked. The picked ones stay in sight above them. */
export function PeopleToPick({ top, people, search, title, picksTitle, hasNumbers, picks, onToggle }: Props) {
  const w = useWords(words);
  // Friends who are found meanwhile move the others.
  const hasMoved = useHasMoved(
    people.map(({ id }) => id),
    search,
  );
  const remove = (userName: string) => {
    onToggle(userName);
    // The next pick lies under the finger now.
    sceneChanged();
  };
  const row = (person: ContactRecord | 'picks') =>
    person === 'picks' ? (
      <View style={styles.picks}>
        {picksTitle && <SectionLabel title={picksTitle} />}
        {/* The room for the picks is always there, so the first one doesn't push the list down. */}
        <View style={styles.room}>
          {picks.length === 0 && <Text style={styles.none}>{w('nobody')}</Text>}
          <ScrollView horizontal showsHorizontalScrollIndicator={false} keyboardShouldPersistTaps="handled">
            {picks.map(userName => (
              <Pick key={userName} userName={userName} onPress={() => remove(userName)} />
            ))}
          </ScrollView>
        </View>
        <SectionLabel title={title} />
      </View>
    ) : (
      <Chat
        ImageUrl={userAvatar(person.userName)}
        ProfileName={titleOf(person)}
        LastChat={hasNumbers ? person.number : undefined}
        isPicked={picks.includes(person.userName)}
        onPress={() => onToggle(person.userName)}
      />
    );
  return (
    <FlatList
      data={['picks' as const, ...people]}
      keyExtractor={person => (person === 'picks' ? person : person.id)}
      renderItem={({ item }) => row(item)}
      ListHeaderComponent={top}
      stickyHeaderIndices={[top ? 1 : 0]}
      ListFooterComponent={people.length === 0 ? <Nobody /> : undefined}
      keyboardShouldPersistTaps="handled"
      contentContainerStyle={[styles.content, { pointerEvents: hasMoved ? 'none' : 'auto' }]}
      style={styles.list}
    />
  );
}

/** Until the service has told who uses the app, nobody knows whether there is really no one to pick. */
function Nobody() {
  const t = useText('kavela');
  const { isSyncing, hasFailed } = useAppSelector(({ contacts }) => contacts);
  if (isSyncing) return <Waiting />;
  if (hasFailed) return <LoadFailure ground="light" onRetry={() => void matchPhoneBook({ isWanted: true })} />;
  return <Text style={styles.nobody}>{t('noContacts')}</Text>;
}

function Pick({ userName, onPress }: { userName: string; onPress: () => void }) {
  const t = useText('kavela');
  const name = useContactNames()(userName) || userName;
  return (
    <Pressable role="button" aria-label={`${t('remove')} ${name}`} onPress={onPress} style={styles.pick}>
      <Avatar uri={userAvatar(userName)} size={50} />
      <View style={styles.remove}>
        <Icon name="close" size={14} color={color.white} />
      </View>
      <Text numberOfLines={1} style={styles.name}>
        {name}
      </Text>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  list: { flex: 1 },
  // Leaves room at the end for a button that floats there.
  content: { paddingBottom: 90 },
  picks: { paddingTop: space.s, backgroundColor: color.surface },
  room: { height: 76, justifyContent: 'center' },
  none: { ...type.label, position: 'absolute', alignSelf: 'center', color: color.muted },
  nobody: { ...type.body, padding: space.xl, color: color.muted, textAlign: 'center' },
  pick: { width: 66, alignItems: 'center', gap: 2, paddingVertical: space.xs, marginLeft: space.s },
  remove: {
    position: 'absolute',
    top: 2,
    right: 6,
    padding: 2,
    borderRadius: 10,
    borderWidth: 1,
    borderColor: color.white,
    backgroundColor: color.muted,
  },
  name: { maxWidth: '100%', fontSize: 10, lineHeight: 14, fontWeight: '700', color: color.muted },
});
