import { StyleSheet, View } from 'react-native';
import { userAvatar } from '@/api/avatar';
import { at, text } from '@/api/read';
import { Waiting } from '@/components/Layout/Waiting';
import { BottomSheet } from '@/components/organism/BottomSheet';
import { Chat } from '@/components/organism/chat/Chat';
import { initChat } from '@/components/organism/chat/initChat';
import { businessInvitation, inviteUser } from '@/components/organism/chat/inviteUser';
import { useChoice } from '@/components/organism/MenuSheet';
import { Text } from '@/components/organism/Text';
import { useBusy } from '@/components/organism/useBusy';
import { color, space, type } from '@/config/theme';

const TITLE = 'Chat with our consultants';

type Props = {
  /** The people in the record of the home's icon; `undefined` closes the sheet. */
  people: readonly unknown[] | undefined;
  onClose: () => void;
};

const invite = (phone: string) => inviteUser(phone, businessInvitation());

/** Offers experts to chat with. The chat opens with a greeting, which the user still has to send. */
export function Consultants({ people, onClose }: Props) {
  const { isBusy, busy } = useBusy();
  const { choose, onClosed } = useChoice(onClose);
  const persons = people?.map(person => ({ phone: text(at(person, 'phone')), name: text(at(person, 'name')) }));
  const write = (phone: string, name: string) =>
    busy(() => initChat(phone, { title: name, preText: 'Hi', whenUnknown: invite }));
  return (
    <>
      <BottomSheet isVisible={people !== undefined} label={TITLE} onDismiss={onClose} onClosed={onClosed}>
        <Text role="heading" style={styles.title}>
          {TITLE}
        </Text>
        <View style={styles.people}>
          {persons?.map(({ phone, name }) => (
            <Chat
              key={phone}
              ImageUrl={userAvatar(phone)}
              ProfileName={name}
              onPress={() => choose({ opens: () => write(phone, name) })}
            />
          ))}
          {persons?.length === 0 && <Text style={styles.nobody}>No data found.</Text>}
        </View>
      </BottomSheet>
      {isBusy && <Waiting isOver />}
    </>
  );
}

const styles = StyleSheet.create({
  title: { ...type.heading, padding: space.l, color: color.text },
  people: { paddingBottom: space.l },
  nobody: { ...type.body, padding: space.xl, color: color.muted, textAlign: 'center' },
});
