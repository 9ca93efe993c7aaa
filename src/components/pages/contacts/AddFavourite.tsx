/*
 * Shows the contacts and acts on the one that is picked: `pickRecipient` decides between an
 * invitation, a new favourite and handing the recipient to whoever opened the page.
 */
import { StyleSheet, View } from 'react-native';
import { inviteUser } from '@/components/organism/chat/inviteUser';
import { color } from '@/config/theme';
import type { ContactRecord } from '@/database/tables';
import { type ScreenProps, usePage } from '@/navigation/go';
import { store } from '@/store/store';
import { addFavourite } from '@/store/wallet';
import { ContactBrowser } from './ContactBrowser';
import { pickRecipient } from './pickRecipient';

/** The phone book, for choosing a receiver of money or a favourite. */
export function AddFavourite({ route }: ScreenProps<'AddFavourite'>) {
  const page = usePage();
  const onPick = (contact: ContactRecord) => {
    // Reads the favourites at the moment of the press, so the page needn't redraw when they
    // change.
    const choice = pickRecipient(contact, route.params ?? {}, store.getState().wallet.favourite);
    // Returns before `page.close()`, so the phone book stays open after an invitation.
    if (choice.is === 'invite') return void inviteUser(contact.userName);
    if (choice.is === 'favourite') store.dispatch(addFavourite(choice.favourites));
    else choice.handOver(choice.recipient);
    page.close();
  };
  return (
    <View style={styles.page}>
      <ContactBrowser onPick={onPick} />
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: color.surface } });
