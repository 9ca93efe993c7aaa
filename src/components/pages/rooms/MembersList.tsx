import { FlatList, StyleSheet, View } from 'react-native';
import { userAvatar } from '@/api/avatar';
import { at, isRecord, list, text } from '@/api/read';
import { Refused } from '@/chat/ChatClient';
import { ChatService } from '@/chat/ChatService';
import { useContactNames } from '@/chat/ContactNames';
import { Waiting } from '@/components/Layout/Waiting';
import { Chat } from '@/components/organism/chat/Chat';
import { replyOf, tellRefusal } from '@/components/organism/chat/tellRefusal';
import { LoadFailure } from '@/components/organism/LoadFailure';
import { useReply } from '@/components/organism/loading/useReply';
import { useBusy } from '@/components/organism/useBusy';
import { color } from '@/config/theme';
import { type ScreenProps, usePage } from '@/navigation/go';
import { alert } from '@/platform/notices';
import { inSentence } from '@/translations/inSentence';
import { type TextKey, useText } from '@/translations/useText';

type Member = { id: string; username: string; name: string; isOwner: boolean };

/** The members of a group in the server's order; undefined for an answer without any. */
async function askMembers(roomId: string): Promise<Member[] | undefined> {
  const [{ members }, { roles }] = await Promise.all([
    ChatService.groupMembers(roomId),
    ChatService.getMemberRoles(roomId),
  ]);
  if (!Array.isArray(members) || !Array.isArray(roles)) return undefined;
  const owners = roles.filter(role => at(role, 'roles', 0) === 'owner').map(role => at(role, 'u', '_id'));
  return list(members)
    .filter(isRecord)
    .map(({ _id, username, name }) => ({
      id: text(_id),
      username: text(username),
      name: text(name),
      isOwner: owners.includes(_id),
    }));
}

const refusals: Record<string, TextKey<'chatPage'> | undefined> = {
  'error-not-allowed': 'adminHasPermission',
  'error-user-already-owner': 'userAlreadyOwner',
};

/** Who belongs to a group. Its owners take people out, and make them owners too. */
export function MembersList({ route }: ScreenProps<'MembersList'>) {
  const page = usePage();
  const { roomId } = route.params;
  const t = useText('chatPage');
  const nameOf = useContactNames();
  const { isBusy, busy } = useBusy();
  const { data: members, hasFailed, reload } = useReply(() => askMembers(roomId));

  const order = (which: 'removeMember' | 'addOwnerToGroup', userId: string) => () =>
    busy(async () => {
      try {
        await replyOf(ChatService[which]({ roomId, userId }));
        page.close();
      } catch (error) {
        const reason = error instanceof Refused && refusals[text(at(error.data, 'errorType'))];
        if (reason) return alert(t('oops'), t(reason));
        tellRefusal(error);
        // The change may have happened all the same.
        reload();
      }
    });

  const choose = ({ id, username, name }: Member) =>
    alert(t('areYouSure'), `${t('youCanTakeAction')}\n\n${inSentence(nameOf(username) || name)}`, [
      { text: t('cancel'), style: 'cancel' },
      { text: t('removeMember'), style: 'destructive', onPress: order('removeMember', id) },
      { text: t('addAdmin'), style: 'destructive', onPress: order('addOwnerToGroup', id) },
    ]);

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
