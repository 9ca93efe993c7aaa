/*
 * Loads a group's members together with their roles, lists them, and lets a press on a row remove
 * that member or make them an owner. `askMembers` joins the two answers into `Member` rows, which
 * `useReply` holds for the page. A press goes through `choose`, which asks first, and then through
 * `run`, which sends the order and deals with its end. A finished order closes the page, while a
 * failed one mostly leads to a fresh load. `reload` is shared by the retry button, the failed
 * orders and the orders that arrive late.
 */
import { FlatList, StyleSheet, View } from 'react-native';
import { userAvatar } from '@/api/avatar';
import type { End } from '@/api/once/row';
import { useArrivedLate } from '@/api/once/useArrivedLate';
import { at, isRecord, list, text } from '@/api/read';
import { tellFailure } from '@/api/tellFailure';
import { ChatService } from '@/chat/ChatService';
import { useContactNames } from '@/chat/ContactNames';
import { Waiting } from '@/components/Layout/Waiting';
import { Chat } from '@/components/organism/chat/Chat';
import { makeOwner, setMembers } from '@/components/organism/chat/chatChanges';
import { LoadFailure } from '@/components/organism/LoadFailure';
import { useReply } from '@/components/organism/loading/useReply';
import { useBusy } from '@/components/organism/useBusy';
import { color } from '@/config/theme';
import { type ScreenProps, usePage } from '@/navigation/go';
import { alert } from '@/platform/notices';
import { inSentence } from '@/translations/inSentence';
import { useText } from '@/translations/useText';

type Member = { id: string; username: string; name: string; isOwner: boolean };

/** The members of a group, in the server's order; `undefined` for an answer without any. */
async function askMembers(roomId: string): Promise<Member[] | undefined> {
  // The two requests don't depend on each other, so they run side by side. If either one rejects,
  // the whole load rejects.
  const [{ members }, { roles }] = await Promise.all([
    ChatService.groupMembers(roomId),
    ChatService.getMemberRoles(roomId),
  ]);
  // Both lists are needed, since without the roles every owner would look like a plain member. An
  // empty `members` array passes and gives an empty list, not `undefined`.
  if (!Array.isArray(members) || !Array.isArray(roles)) return undefined;
  // Keeps the user ids of the role records whose first role is 'owner'. A record with roles
  // ['owner'] and `u._id` 'x1' adds 'x1', so the member with `_id` 'x1' gets `isOwner: true`
  // below.
  const owners = roles.filter(role => at(role, 'roles', 0) === 'owner').map(role => at(role, 'u', '_id'));
  // Entries that aren't records are dropped before they are taken apart. Filtering and mapping
  // keep the order of the answer.
  return list(members)
    .filter(isRecord)
    .map(({ _id, username, name }) => ({
      id: text(_id),
      username: text(username),
      name: text(name),
      isOwner: owners.includes(_id),
    }));
}

/** The members of a group. Its owners can remove them, or make them owners too. */
export function MembersList({ route }: ScreenProps<'MembersList'>) {
  const page = usePage();
  const { roomId: rid } = route.params;
  const t = useText('chatPage');
  const nameOf = useContactNames();
  const { isBusy, busy } = useBusy();
  const { data: members, hasFailed, reload } = useReply(() => askMembers(rid));

  // Removing a member and making an owner both change what `askMembers` answers, so each of them
  // has `reload` here.
  useArrivedLate(setMembers, reload);
  useArrivedLate(makeOwner, reload);

  // Wraps an order into a press handler. Nothing is sent until the inner function is called, and
  // `isBusy` covers the list while the order runs.
  const run = (order: () => Promise<End<unknown>>) => () =>
    busy(async () => {
      const end = await order();
      if (end.is === 'done') return page.close();
      // Only a refusal with this error type means that the user lacks the right. It gets its own
      // message and no reload, whereas every other failure goes on to `tellFailure`.
      const isNoAdmin = end.is === 'refused' && at(end.reply, 'errorType') === 'error-not-allowed';
      if (isNoAdmin) return alert(t('oops'), t('adminHasPermission'));
      tellFailure(end);
      // Another owner may have done it meanwhile.
      reload();
    });

  // The rest pattern leaves the member's own name in `member.name`, so that `name` is free for the
  // one to show. The contact's name goes first, as in the rows.
  const choose = ({ id, username, isOwner, ...member }: Member) => {
    const name = nameOf(username) || member.name;
    // Both handlers are made before the question is shown, but neither sends anything until its
    // button is pressed.
    const remove = run(() => setMembers({ rid, people: [{ username, id, isIn: false }] }));
    const promote = run(() => makeOwner({ rid, userId: id, name }));
    alert(t('areYouSure'), `${t('youCanTakeAction')}\n\n${inSentence(name)}`, [
      { text: t('cancel'), style: 'cancel' },
      { text: t('removeMember'), style: 'destructive', onPress: remove },
      {
        text: t('addAdmin'),
        style: 'destructive',
        onPress: () => (isOwner ? alert(t('oops'), t('userAlreadyOwner')) : promote()),
      },
    ]);
  };

  // A failure fills the page only while there are no members to show. An empty array is truthy, so
  // a group without members gets an empty list and not the waiting sign.
  if (!members) return hasFailed ? <LoadFailure ground="light" onRetry={reload} /> : <Waiting />;
  return (
    <View style={styles.page}>
      <FlatList
        data={members}
        keyExtractor={({ id }) => id}
        renderItem={({ item }) => (
          <Chat
            ImageUrl={userAvatar(item.username)}
            ProfileName={nameOf(item.username) || item.name}
            LastChat={item.isOwner ? 'Admin' : undefined}
            onPress={() => choose(item)}
          />
        )}
      />
      {isBusy && <Waiting isOver />}
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: color.surface } });
