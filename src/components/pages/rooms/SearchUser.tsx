/*
 * Looks for rooms and people as the user types and opens a chat with the one pressed. Each change
 * of the field goes both to `text`, which the field shows, and to `seek`, whose results come back
 * as `found`. `Found` draws one result and decides whether its room can be opened at once or has
 * to be started through `initChat`. While that runs, a waiting sign lies over the page.
 */
import { useState } from 'react';
import { FlatList, StyleSheet } from 'react-native';
import { useContactNames } from '@/chat/ContactNames';
import { lastMessageText } from '@/chat/lastMessageText';
import { roomTitle } from '@/chat/roomTitle';
import { type SearchEntry, search } from '@/chat/search';
import { Waiting } from '@/components/Layout/Waiting';
import { Chat } from '@/components/organism/chat/Chat';
import { initChat } from '@/components/organism/chat/initChat';
import { openChatPage } from '@/components/organism/chat/openChatPage';
import { roomImage } from '@/components/organism/chat/roomLook';
import { InputSearchRounded } from '@/components/organism/InputSearchRounded';
import { useSearch } from '@/components/organism/loading/useSearch';
import { Text } from '@/components/organism/Text';
import { useBusy } from '@/components/organism/useBusy';
import { color, space, type } from '@/config/theme';
import { AboveKeyboard } from '@/platform/keyboard';
import { useText } from '@/translations/useText';

const TITLE = 'Search user';

/** Finds the user's rooms by a part of their title, and people with whom they have no room yet. */
export function SearchUser() {
  const t = useText('kavela');
  // The field has its own state, so the typed letters appear at once and don't wait for a search
  // to answer.
  const [text, setText] = useState('');
  // `found` can be `undefined`, and then the list has no rows. The "no contacts" text needs both
  // `found` and an ended search, so it doesn't show up before the first result or while a newer
  // search is under way.
  const { found, isSearching, seek } = useSearch(sought => search({ text: sought }));
  const { isBusy, busy } = useBusy();
  return (
    <AboveKeyboard style={styles.page}>
      <InputSearchRounded
        autoFocus
        value={text}
        placeholder={TITLE}
        onChangeText={typed => {
          setText(typed);
          seek(typed);
        }}
      />
      <FlatList
        data={found}
        keyExtractor={({ rid }) => rid}
        renderItem={({ item }) => <Found entry={item} onWrite={userName => busy(() => initChat(userName))} />}
        keyboardShouldPersistTaps="handled"
        ListEmptyComponent={
          found && !isSearching ? (
            <Text aria-live="polite" style={styles.nobody}>
              {t('noContacts')}
            </Text>
          ) : undefined
        }
      />
      {isBusy && <Waiting isOver />}
    </AboveKeyboard>
  );
}

type Props = {
  entry: SearchEntry;
  /** Called with a person's user name, since there may be no room with them yet. */
  onWrite: (userName: string) => void;
};

/**
 * A press has two ways. An entry with `search` set and `t` equal to 'd' hands its `name` to
 * `onWrite`, which the page turns into a busy `initChat`. Any other entry, including a 'd' one
 * without `search`, goes straight to `openChatPage`. An entry without a last message shows 'No
 * Message' in place of the preview.
 */
function Found({ entry, onWrite }: Props) {
  const nameOf = useContactNames();
  return (
    <Chat
      ImageUrl={roomImage(entry)}
      ProfileName={roomTitle(entry, nameOf)}
      LastChat={entry.lastMessage ? lastMessageText(entry, nameOf) : 'No Message'}
      onPress={() => (entry.search && entry.t === 'd' ? onWrite(entry.name) : openChatPage(entry))}
    />
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: color.surface },
  nobody: { ...type.body, padding: space.xl, color: color.muted, textAlign: 'center' },
});
