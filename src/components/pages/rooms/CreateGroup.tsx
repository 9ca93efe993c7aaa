import { type ComponentRef, useEffect, useEffectEvent, useRef, useState } from 'react';
import { StyleSheet, TextInput, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Waiting } from '@/components/Layout/Waiting';
import { Button } from '@/components/organism/Button';
import { titleOf } from '@/components/organism/chat/contactList';
import {
  createChannel,
  type GroupRequest,
  type NewGroup,
  unfinishedGroup,
} from '@/components/organism/chat/createChannel';
import { DatabaseGate } from '@/components/organism/chat/DatabaseGate';
import { roomImage } from '@/components/organism/chat/roomLook';
import { InputSearchRounded } from '@/components/organism/InputSearchRounded';
import { Text } from '@/components/organism/Text';
import { useBusy } from '@/components/organism/useBusy';
import { color, fieldFrame, noOutline, space, type } from '@/config/theme';
import { navigate, usePage } from '@/navigation/go';
import { AboveKeyboard } from '@/platform/keyboard';
import { alert, toast } from '@/platform/notices';
import { useAppDispatch } from '@/store/store';
import { useText } from '@/translations/useText';
import { PeopleToPick, usePicks } from './PeopleToPick';
import { SectionLabel } from './SectionLabel';
import { useFriends } from './useFriends';

/** The page has come to rest by then. */
const FOCUS_AFTER = 600;

const openGroup = ({ rid, groupName }: NewGroup) =>
  navigate('ChatPage', {
    ProfileName: groupName,
    rid,
    roomType: 'p',
    image: roomImage({ roomImg: `/roomavatar/${rid}?T=${new Date().toISOString()}`, name: groupName }),
  });

/** Founds a group: its name, and who belongs to it. */
export function CreateGroup() {
  const t = useText('createGroup');
  const app = useText('app');
  const dispatch = useAppDispatch();
  const { bottom } = useSafeAreaInsets();
  const { isBusy, busy } = useBusy();
  const page = usePage();
  const [channelName, setName] = useState('');
  const [sought, seek] = useState('');
  const { picks, toggle, setPicks } = usePicks();
  const friends = useFriends();
  const field = useRef<ComponentRef<typeof TextInput>>(null);

  const goOn = useEffectEvent(({ name, users }: GroupRequest) => {
    if (channelName || picks.length > 0) return;
    setName(name);
    setPicks(users);
  });
  useEffect(() => {
    let isOpen = true;
    void unfinishedGroup().then(request => request && isOpen && goOn(request));
    const timer = setTimeout(() => field.current?.focus(), FOCUS_AFTER);
    return () => {
      isOpen = false;
      clearTimeout(timer);
    };
  }, []);

  const submit = () =>
    busy(async () => {
      if (!channelName.trim()) return alert(t('failedToCreateGroup'), t('groupNameEmpty'));
      if (picks.length === 0) return alert(t('message'), t('addOneUser'));
      const made = await dispatch(
        createChannel({
          name: channelName,
          users: [...picks],
          type: true,
          readOnly: false,
          broadcast: false,
          customFields: { groupName: channelName },
        }),
      );
      // Who has gone elsewhere meanwhile finds it among the chats.
      if (made.is === 'done') page.finish(() => openGroup(made.group));
      else if (made.is === 'refused') alert(made.reason || 'There was an error while creating channel');
      else toast(app('noLine'), 'long');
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
      <InputSearchRounded value={sought} onChangeText={seek} placeholder={t('findMyFriends')} />
    </View>
  );
  return (
    <AboveKeyboard style={styles.page}>
      <DatabaseGate>
        {friends ? (
          <PeopleToPick
            top={form}
            people={friends.filter(friend => titleOf(friend).toLocaleLowerCase().includes(wanted))}
            title={t('userList')}
            picksTitle={t('selected')}
            hasNumbers
            picks={picks}
            onToggle={toggle}
          />
        ) : (
          <Waiting />
        )}
        <Button
          title={t('create')}
          busy={isBusy}
          onPress={submit}
          style={[styles.create, { marginBottom: 15 + bottom }]}
        />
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
  create: { marginHorizontal: 15, marginTop: space.s },
});
