/*
 * Lets the user pick friends who aren't in the group yet and adds them all with one order. The
 * members come from `askMembers` and the friends from `useFriends`, and the list appears once both
 * are there. `usePicks` keeps the picked user names, from which `people` is built for the order.
 * The page closes when the order is done, or when the same order turns out to have arrived late.
 */
import { StyleSheet } from 'react-native';
import { isSame } from '@/api/once/same';
import { useArrivedLate } from '@/api/once/useArrivedLate';
import { at, list, text } from '@/api/read';
import { ChatService } from '@/chat/ChatService';
import { Waiting } from '@/components/Layout/Waiting';
import { setMembers } from '@/components/organism/chat/chatChanges';
import { DatabaseGate } from '@/components/organism/chat/DatabaseGate';
import { IconButton } from '@/components/organism/IconButton';
import { LoadFailure } from '@/components/organism/LoadFailure';
import { useReply } from '@/components/organism/loading/useReply';
import { useBusy } from '@/components/organism/useBusy';
import { useEdition } from '@/config/edition';
import { color } from '@/config/theme';
import { type ScreenProps, usePage } from '@/navigation/go';
import { AboveKeyboard } from '@/platform/keyboard';
import { alert } from '@/platform/notices';
import { useText } from '@/translations/useText';
import { PeopleToPick, usePicks } from './PeopleToPick';
import { useFriends } from './useFriends';

/** The user names of a group's members; `undefined` for an answer without any. */
async function askMembers(rid: string): Promise<Set<string> | undefined> {
  // Only the user names matter here, so no roles are asked for. The set makes the check for each
  // friend a quick lookup, and an empty group gives an empty set, which still counts as loaded.
  const { members } = await ChatService.groupMembers(rid);
  return Array.isArray(members) ? new Set(list(members).map(member => text(at(member, 'username')))) : undefined;
}

/** Adds people to a group. */
export function SelectUserView({ route }: ScreenProps<'SelectUserView'>) {
  const page = usePage();
  const { rid } = route.params;
  const t = useText('chatPage');
  const app = useText('app');
  const { themeColor } = useEdition();
  const { isBusy, busy } = useBusy();
  const { picks, toggle } = usePicks();
  const friends = useFriends();
  const { data: members, hasFailed, reload } = useReply(() => askMembers(rid));

  // Built anew from the picks at each render: ['a', 'b'] becomes two records with `isIn: true`.
  // The order and the check for a late arrival both use it, so they speak of the same people.
  const people = picks.map(username => ({ username, isIn: true }));
  // The group and the people must both match. A late order for another group, or for other people
  // than those picked now, leaves the page open.
  useArrivedLate(setMembers, said => isSame(said, { rid, people }) && page.close());
  const submit = () =>
    busy(async () => {
      // The picks stay as they are when the order isn't done, so the user can press the button
      // again without picking anew.
      const end = await setMembers({ rid, people });
      if (end.is === 'done') page.close();
      if (end.is !== 'refused') return;
      // An answer with an `error` is a refusal: the user isn't an admin. Anything else is a fault.
      if (at(end.reply, 'error') === undefined) alert('There was an error while addingg user to channel');
      else alert(t('message'), 'Anda bukan admin');
    });

  // Only missing members count as a failure here. Once they are known, the page stays, and it
  // waits for the friends if those are still being read.
  if (hasFailed && !members) return <LoadFailure ground="light" onRetry={reload} />;
  return (
    <AboveKeyboard style={styles.page}>
      <DatabaseGate>
        {friends && members ? (
          <PeopleToPick
            people={friends.filter(({ userName }) => !members.has(userName))}
            title={t('contact')}
            picks={picks}
            onToggle={toggle}
          />
        ) : (
          <Waiting />
        )}
        <IconButton
          icon="check"
          size={30}
          label={app('confirm')}
          color={color.white}
          disabled={isBusy}
          onPress={submit}
          style={[styles.confirm, { backgroundColor: themeColor }]}
        />
        {isBusy && <Waiting isOver />}
      </DatabaseGate>
    </AboveKeyboard>
  );
}

/**
 * The button reaches 80 above the bottom, 20 of offset and 60 of height. The list in
 * `PeopleToPick` ends with a padding of 90, so its last row can be scrolled clear of the button.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: color.surface },
  confirm: { position: 'absolute', right: 20, bottom: 20, width: 60, height: 60, borderRadius: 30, elevation: 4 },
});
