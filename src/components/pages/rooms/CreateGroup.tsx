import { type ComponentRef, useEffect, useRef, useState } from 'react';
import { StyleSheet, TextInput, View } from 'react-native';
import { isSame } from '@/api/once/same';
import { useArrivedLate } from '@/api/once/useArrivedLate';
import { Waiting } from '@/components/Layout/Waiting';
import { Button } from '@/components/organism/Button';
import { titleOf } from '@/components/organism/chat/contactList';
import { createGroup, makeGroup, type NewGroup } from '@/components/organism/chat/createGroup';
import { DatabaseGate } from '@/components/organism/chat/DatabaseGate';
import { roomImage } from '@/components/organism/chat/roomLook';
import { InputSearchRounded } from '@/components/organism/InputSearchRounded';
import { Text } from '@/components/organism/Text';
import { useBusy } from '@/components/organism/useBusy';
import { color, fieldFrame, noOutline, space, type } from '@/config/theme';
import { navigate, usePage } from '@/navigation/go';
import { AboveKeyboard } from '@/platform/keyboard';
import { alert } from '@/platform/notices';
import { useText } from '@/translations/useText';
import { PeopleToPick, usePicks } from './PeopleToPick';
import { SectionLabel } from './SectionLabel';
import { useFriends } from './useFriends';

/** In ms: after this time the page doesn't move any more. */
const FOCUS_AFTER = 600;

const openGroup = ({ rid, groupName }: NewGroup) =>
  navigate('ChatPage', {
    ProfileName: groupName,
    rid,
    roomType: 'p',
    image: roomImage({ roomImg: `/roomavatar/${rid}?T=${new Date().toISOString()}`, name: groupName }),
  });

/** Founds a group: the user gives its name and picks its members. */
export function CreateGroup() {
  const t = useText('createGroup');
  const { isBusy, busy } = useBusy();
  const page = usePage();
  const [channelName, setName] = useState('');
  const [sought, seek] = useState('');
  const { picks, toggle } = usePicks();
  const friends = useFriends();
  const field = useRef<ComponentRef<typeof TextInput>>(null);
  const beginning = useRef<ReturnType<typeof setTimeout>>(undefined);

  const request = {
    name: channelName,
    users: [...picks],
    type: true,
    readOnly: false,
    broadcast: false,
    customFields: { groupName: channelName },
  };
  // If the user has left the page meanwhile, the group doesn't open; it is among the chats.
  const enter = (group: NewGroup) => page.finish(() => openGroup(group));
  useArrivedLate(makeGroup, (wanted, group) => {
    if (group && isSame(wanted, request)) enter(group);
  });

  useEffect(() => {
    beginning.current = setTimeout(() => field.current?.focus(), FOCUS_AFTER);
    return () => clearTimeout(beginning.current);
  }, []);

  const submit = () =>
    busy(async () => {
      if (!channelName.trim()) return alert(t('failedToCreateGroup'), t('groupNameEmpty'));
      if (picks.length === 0) return alert(t('message'), t('addOneUser'));
      const made = await createGroup(request);
      if (made.is === 'done') enter(made.group);
      else if (made.is === 'refused') alert(made.reason || 'There was an error while creating channel');
    });

  const wanted = sought.trim().toLocaleLowerCase();
  const form = (
    <View style={styles.form}>
      <SectionLabel title={t('groupName')} />
      <Text style={styles.hint}>{t('addPhotosOrName')}</Text>
      <TextInput
        ref={field}
        value={channelName}
        onChangeText={setName}
        placeholder={t('groupNameRequired')}
        aria-label={t('groupNameRequired')}
        placeholderTextColor={color.muted}
        returnKeyType="done"
        autoCorrect={false}
        autoCapitalize="none"
        style={styles.name}
      />
      <SectionLabel title={t('myFriend')} />
      <InputSearchRounded
        value={sought}
        onChangeText={seek}
        // If the user already types in this field, the focus stays here.
        onFocus={() => clearTimeout(beginning.current)}
        placeholder={t('findMyFriends')}
      />
    </View>
  );
  return (
    <AboveKeyboard style={styles.page}>
      <DatabaseGate>
        {friends ? (
          <PeopleToPick
            top={form}
            people={friends.filter(friend => titleOf(friend).toLocaleLowerCase().includes(wanted))}
            search={wanted}
            title={t('userList')}
            picksTitle={t('selected')}
            hasNumbers
            picks={picks}
            onToggle={toggle}
          />
        ) : (
          <Waiting />
        )}
        <Button title={t('create')} busy={isBusy} onPress={submit} style={styles.create} />
      </DatabaseGate>
    </AboveKeyboard>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: color.surface },
  form: { paddingTop: space.s },
  hint: { ...type.label, color: color.muted, textAlign: 'center' },
  name: {
    ...fieldFrame,
    ...type.body,
    ...noOutline,
    marginHorizontal: space.l,
    marginVertical: space.s,
    color: color.text,
  },
  create: { marginHorizontal: 15, marginTop: space.s, marginBottom: 15 },
});
