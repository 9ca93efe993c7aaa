/*
 * Shows the phone book behind two gates: first the permission for contacts, then the database.
 * Inside, `SyncLine` shows the state of the matching with the service, and `Contacts` lists the
 * people from a live query. The two share no props: both read `isSyncing` and `hasFailed` from the
 * store, so a sync that is started in one changes what the other shows and allows.
 */
import { FlashList } from '@shopify/flash-list';
import { type ReactNode, useState } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { userAvatar } from '@/api/avatar';
import { Button } from '@/components/organism/Button';
import { CHAT_ROW, Chat } from '@/components/organism/chat/Chat';
import { byTitle, type ContactRow, contactList, othersThan, titleOf } from '@/components/organism/chat/contactList';
import { DatabaseGate } from '@/components/organism/chat/DatabaseGate';
import { IconButton } from '@/components/organism/IconButton';
import { InputSearchRounded } from '@/components/organism/InputSearchRounded';
import { useHasMoved } from '@/components/organism/loading/useHasMoved';
import { NotAllowed } from '@/components/organism/NotAllowed';
import { Text } from '@/components/organism/Text';
import { useEdition } from '@/config/edition';
import { color, space, type } from '@/config/theme';
import type { ContactRecord } from '@/database/tables';
import { useLiveQuery } from '@/database/useLiveQuery';
import { AboveKeyboard } from '@/platform/keyboard';
import { openSettings } from '@/platform/permissions';
import { useAppSelector } from '@/store/store';
import { useText } from '@/translations/useText';
import { useWords } from '@/translations/words';
import { usePhoneBook } from './usePhoneBook';
import { words } from './words';

type Props = {
  /** Drawn above the contacts. */
  top?: ReactNode;
  onPick: (contact: ContactRecord) => void;
};

/** The phone book. Asks for the permission, finds out who uses the app, lists friends first, and has a search. */
export function ContactBrowser({ top, onPick }: Props) {
  const w = useWords(words);
  const { permissionStatus, reqestContactPermission } = usePhoneBook();

  // After "denied" the app can ask again itself. After "never" the way leads through the settings,
  // and the permission is requested once more afterwards to pick up the change.
  if (permissionStatus === 'denied' || permissionStatus === 'never') {
    return (
      <NotAllowed icon="account-multiple-outline" text={w('notAllowed')}>
        {permissionStatus === 'denied' ? (
          <Button title="Reqest permission" onPress={reqestContactPermission} />
        ) : (
          <Button title="Go to app settings" onPress={() => openSettings().then(() => reqestContactPermission())} />
        )}
      </NotAllowed>
    );
  }
  // Without an answer yet, neither the refusal nor the list would be right, so nothing is drawn.
  if (!permissionStatus) return null;
  return (
    <DatabaseGate>
      <SyncLine onSync={() => reqestContactPermission({ shouldGetContacts: true })} />
      {top}
      <Contacts onPick={onPick} />
    </DatabaseGate>
  );
}

function SyncLine({ onSync }: { onSync: () => void }) {
  const t = useText('viewContact');
  const app = useText('app');
  const word = useWords(words);
  const { themeColor } = useEdition();
  const { isSyncing, hasFailed } = useAppSelector(({ contacts }) => contacts);
  // A failure comes before the other states and replaces the small icon with a message and a
  // button to try again.
  if (hasFailed) {
    return (
      <View role="alert" style={styles.failure}>
        <Text style={styles.failed}>{word('notMatched')}</Text>
        <Button title={app('tryAgain')} look="outlined" onPress={onSync} />
      </View>
    );
  }
  // The row has a fixed height, so the list below doesn't jump when the spinner takes the icon's
  // place.
  return (
    <View style={styles.sync}>
      {isSyncing ? (
        <>
          <Text aria-live="polite" style={styles.syncing}>
            {t('syncContacts')}
          </Text>
          <ActivityIndicator size="small" color={themeColor} />
        </>
      ) : (
        <IconButton icon="sync" label={app('syncContacts')} color={themeColor} onPress={onSync} />
      )}
    </View>
  );
}

function Contacts({ onPick }: Pick<Props, 'onPick'>) {
  const t = useText('viewContact');
  const [search, setSearch] = useState('');
  const own = useAppSelector(({ userData }) => userData.user.username);
  const contacts = useLiveQuery('contacts', othersThan(own));
  const { isSyncing, hasFailed } = useAppSelector(({ contacts: state }) => state);
  // Counts all friends, not just those that match the search, so the number in the heading stays
  // the same while typing.
  const friends = contacts?.filter(({ isQxNumber }) => isQxNumber).length ?? 0;
  // Until the first answer, nobody knows who is a friend and who could be invited.
  const isMatched = friends > 0 || !(isSyncing || hasFailed);
  // The heading for invitations is a row of its own among the contacts. With no friends and a sync
  // under way `isMatched` is false, and the heading is left out; with one known friend it stays
  // even during a sync.
  const rows = contactList(byTitle(contacts ?? []), search).filter(row => isMatched || row !== 'invite');
  const keyOf = (row: ContactRow) => (row === 'invite' ? row : row.id);
  // Friends who are found meanwhile move the others.
  const hasMoved = useHasMoved(rows.map(keyOf), search);
  // Stands below the hooks, which have to run in the same order on every render. `undefined` means
  // that the query has no answer yet, whereas an empty phone book goes on to an empty list.
  if (!contacts) return null;

  // Draws either the heading or a person. The number is shown only beside a name. Presses are off
  // just while a sync runs with no friend known; after a failed sync they work again, though the
  // headings stay hidden.
  const row = (item: ContactRow) =>
    item === 'invite' ? (
      <Text role="heading" style={styles.invite}>
        {t('inviteUser')}
      </Text>
    ) : (
      <Chat
        // The list uses its rows again. With a new key, a press that began on one person can't end on another.
        key={item.id}
        ImageUrl={userAvatar(item.userName)}
        ProfileName={titleOf(item)}
        LastChat={item.name ? item.number : undefined}
        imageRight={item.isQxNumber}
        // Until then, a friend could be taken for somebody to invite.
        onPress={isSyncing && !isMatched ? undefined : () => onPick(item)}
      />
    );

  // When `hasMoved` is set, the list's content takes no touches, so a press aimed at one person
  // doesn't land on another who has just moved there.
  return (
    <AboveKeyboard style={styles.list}>
      {isMatched && (
        <Text role="heading" style={styles.heading}>
          {`${t('myFriend')}(${friends})`}
        </Text>
      )}
      <InputSearchRounded value={search} onChangeText={setSearch} placeholder={t('findMyFriends')} />
      <FlashList
        data={rows}
        renderItem={({ item }) => row(item)}
        keyExtractor={keyOf}
        getItemType={item => (item === 'invite' ? 'heading' : 'contact')}
        // Friends that are found later appear at the top, in sight.
        maintainVisibleContentPosition={{ disabled: true }}
        contentContainerStyle={{ pointerEvents: hasMoved ? 'none' : 'auto' }}
        keyboardShouldPersistTaps="handled"
      />
    </AboveKeyboard>
  );
}

/**
 * The invitation heading is as high as a contact's row, and its equal line height centres the text
 * in it.
 */
const styles = StyleSheet.create({
  list: { flex: 1 },
  sync: {
    height: 44,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'flex-end',
    gap: space.s,
    paddingHorizontal: space.s,
  },
  syncing: { ...type.label, color: color.muted },
  failure: { flexDirection: 'row', alignItems: 'center', gap: space.m, padding: space.l },
  failed: { ...type.body, flex: 1, color: color.text },
  heading: { ...type.heading, color: color.text, paddingHorizontal: space.l, paddingTop: space.s },
  invite: {
    ...type.body,
    height: CHAT_ROW,
    lineHeight: CHAT_ROW,
    paddingHorizontal: space.l,
    fontWeight: 'bold',
    color: color.text,
  },
});
