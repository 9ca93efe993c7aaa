/*
 * Shows the phone book through ContactBrowser and starts a chat with the contact that is tapped.
 * The row for a new group goes in as the top of the list and leads to a page of its own instead.
 * Picking runs inside busy, so that isBusy can lay the waiting view over the list while the chat
 * is being set up.
 */
import { Pressable, StyleSheet, View } from 'react-native';
import { Waiting } from '@/components/Layout/Waiting';
import { initChat } from '@/components/organism/chat/initChat';
import { Icon } from '@/components/organism/Icon';
import { Text } from '@/components/organism/Text';
import { useBusy } from '@/components/organism/useBusy';
import { useEdition } from '@/config/edition';
import { color, space, type } from '@/config/theme';
import type { ScreenProps } from '@/navigation/go';
import { useText } from '@/translations/useText';
import { ContactBrowser } from './ContactBrowser';

/** The phone book, for chatting with people or inviting them. */
export function ViewContact({ navigation, route }: ScreenProps<'ViewContact'>) {
  const { isBusy, busy } = useBusy();
  // The page opens with or without params. A picture that came along goes to initChat with whoever
  // is picked; without one, undefined is passed on.
  const sharedImage = route.params?.sharedImage;
  return (
    <View style={styles.page}>
      <ContactBrowser
        top={<NewGroup onPress={() => navigation.navigate('CreateGroup')} />}
        onPick={({ userName }) => busy(() => initChat(userName, { sharedImage }))}
      />
      {isBusy && <Waiting isOver />}
    </View>
  );
}

function NewGroup({ onPress }: { onPress: () => void }) {
  const t = useText('viewContact');
  const { themeColor } = useEdition();
  // The pressed style comes last, so its background wins over the plain one, but only while the
  // row is held.
  return (
    <Pressable role="button" onPress={onPress} style={({ pressed }) => [styles.group, pressed && styles.pressed]}>
      <View style={[styles.icon, { backgroundColor: themeColor }]}>
        <Icon name="chat-plus" size={22} color={color.white} />
      </View>
      <Text style={styles.title}>{t('createGroup')}</Text>
      <Icon name="arrow-right" size={22} color={color.muted} />
    </Pressable>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: color.surface },
  group: { minHeight: 60, flexDirection: 'row', alignItems: 'center', gap: space.m, paddingHorizontal: space.l },
  pressed: { backgroundColor: color.ground },
  icon: { width: 40, height: 40, borderRadius: 20, alignItems: 'center', justifyContent: 'center' },
  title: { ...type.body, flex: 1, fontWeight: 'bold', color: color.text },
});
