import { edition } from '@/config/edition';
import { composeSms } from '@/platform/sms';
import { textOf } from '@/translations/useText';

/** Writes an invitation to the app for a phone number, digits only; the user sends it. */
export async function inviteUser(userName: string): Promise<void> {
  const { appName, inviteURlIos, inviteURlAndroid } = edition();
  const install = `${textOf('viewContact', 'inviteText')} ${appName} ${textOf('viewContact', 'inviteSms')}`;
  const links = ` Ios Link- ${inviteURlIos} Android Link- ${inviteURlAndroid}`;
  await composeSms(`+${userName}`, install + links).catch(error =>
    console.warn('No message could be written on this phone', error),
  );
}
