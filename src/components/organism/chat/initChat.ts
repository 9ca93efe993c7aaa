import { userAvatar } from '@/api/avatar';
import { ContactNames } from '@/chat/ContactNames';
import { directRoom, findDirectUser } from '@/chat/search';
import { pageInFront } from '@/navigation/go';
import { inviteUser } from './inviteUser';
import { tellRefusal } from './tellRefusal';

type Options = {
  /** The person's name, where the caller knows it better than the phone book. */
  title?: string;
  /**
   * A text that stands ready in the composer; the user decides whether to send it. A function gets the name that the
   * chat shows.
   */
  preText?: string | ((name: string) => string);
  /** The name to show if neither the phone nor the server knows one. */
  givenName?: string;
  sharedImage?: string | null;
  /** Called for somebody whom the chat server doesn't know, in place of an invitation. */
  whenUnknown?: (userName: string) => unknown;
};

/**
 * Opens the chat with a person, and tells whether it did. Somebody whom the chat server doesn't know is invited to the
 * app, unless `whenUnknown` does something else.
 */
export async function initChat(
  userName: string,
  { title, givenName, preText, whenUnknown = inviteUser, ...more }: Options = {},
): Promise<boolean> {
  const page = pageInFront();
  try {
    const found = await findDirectUser(userName);
    if (!found) {
      // An invitation leads out of the app, so it opens only while the user is still on the page.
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
