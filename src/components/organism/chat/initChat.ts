import { at, text } from '@/api/read';
import { ChatService } from '@/chat/ChatService';
import { ContactNames } from '@/chat/ContactNames';
import { navigate } from '@/navigation/go';
import { toast } from '@/platform/notices';
import { store } from '@/store/store';
import { textOf } from '@/translations/useText';
import { inviteUser } from './inviteUser';

export const userAvatar = (userName: string) =>
  `${ChatService.QuorinChatURL}/avatar/${encodeURIComponent(userName)}?format=png&height=15&width=15`;

const noLine = () => toast(textOf('app', 'noLine'), 'long');

/** Opens the chat with a person, or invites them when the chat server doesn't know them. */
export async function initChat(userName: string, sharedImage: string | null = null): Promise<void> {
  const found = await ChatService.findDirectUser(userName);
  if (!found) {
    // Without a line nobody can tell whether they are registered.
    if (store.getState().server.connected) await inviteUser(userName);
    else noLine();
    return;
  }
  const { name, fname } = found;
  try {
    const room = at(await ChatService.createDirectMessage(name), 'room');
    navigate('ChatPage', {
      ProfileName: ContactNames.getName(name) || fname || name,
      rid: text(at(room, '_id')),
      roomType: text(at(room, 't')),
      userName: name,
      image: userAvatar(userName),
      sharedImage,
    });
  } catch (error) {
    console.warn('The chat could not be opened', error);
    noLine();
  }
}
