import { userAvatar } from '@/api/avatar';
import { at, text } from '@/api/read';
import { ChatService } from '@/chat/ChatService';
import { ContactNames } from '@/chat/ContactNames';
import { navigate } from '@/navigation/go';
import { toast } from '@/platform/notices';
import { textOf } from '@/translations/useText';
import { inviteUser } from './inviteUser';

/**
 * Opens the chat with a person, and tells whether it did. Whom the chat server doesn't know is invited, unless told
 * otherwise. The name is what they are called where neither phone nor server knows one.
 */
export async function initChat(
  userName: string,
  sharedImage: string | null = null,
  whenUnknown: (userName: string) => unknown = inviteUser,
  givenName = '',
): Promise<boolean> {
  try {
    const found = await ChatService.findDirectUser(userName);
    if (!found) {
      await whenUnknown(userName);
      return false;
    }
    const { name, fname } = found;
    // A chat that is here already opens without a line too.
    const room = found.search
      ? at(await ChatService.createDirectMessage(name), 'room')
      : { _id: found.rid, t: found.t };
    navigate('ChatPage', {
      ProfileName: ContactNames.getName(name) || fname || givenName || name,
      rid: text(at(room, '_id')),
      roomType: text(at(room, 't')),
      userName: name,
      image: userAvatar(userName),
      sharedImage,
    });
    return true;
  } catch (error) {
    console.warn('The chat could not be opened', error);
    toast(textOf('app', 'noLine'), 'long');
    return false;
  }
}
