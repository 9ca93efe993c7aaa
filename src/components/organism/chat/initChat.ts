import { userAvatar } from '@/api/avatar';
import { ContactNames } from '@/chat/ContactNames';
import { directRoom, findDirectUser } from '@/chat/search';
import { pageInFront } from '@/navigation/go';
import { inviteUser } from './inviteUser';
import { tellRefusal } from './tellRefusal';

type Options = {
  /** What the person is called, where the caller knows better than the phone book. */
  title?: string;
  /** Stands in the composer, to be sent or not. It can greet the person by the name that the chat shows. */
  preText?: string | ((name: string) => string);
  /** For whom neither the phone nor the server knows a name. */
  givenName?: string;
  sharedImage?: string | null;
  /** In place of an invitation to the app. */
  whenUnknown?: (userName: string) => unknown;
};

/**
 * Opens the chat with a person, and tells whether it did. Whom the chat server doesn't know is invited, unless told
 * otherwise.
 */
export async function initChat(
  userName: string,
  { title, givenName, preText, whenUnknown = inviteUser, ...more }: Options = {},
): Promise<boolean> {
  const page = pageInFront();
  try {
    const found = await findDirectUser(userName);
    if (!found) {
      // An invitation leads out of the app: who has gone on meanwhile stays there.
      if (page.isInFront()) await whenUnknown(userName);
      return false;
    }
    const { name, fname } = found;
    const ProfileName = title || ContactNames.getName(name) || fname || givenName || name;
    page.open('ChatPage', {
      ProfileName,
      rid: await directRoom(name),
      roomType: 'd',
      userName: name,
      image: userAvatar(userName),
      preText: typeof preText === 'function' ? preText(ProfileName) : preText,
      ...more,
    });
    return true;
  } catch (error) {
    console.warn('The chat could not be opened', error);
    tellRefusal(error);
    return false;
  }
}
