import { edition } from '@/config/edition';
import { composeSms } from '@/platform/sms';
import { textOf } from '@/translations/useText';

function invitation(): string {
  const { appName, inviteURlIos, inviteURlAndroid } = edition();
  const install = `${textOf('viewContact', 'inviteText')} ${appName} ${textOf('viewContact', 'inviteSms')}`;
  return `${install} Ios Link- ${inviteURlIos} Android Link- ${inviteURlAndroid}`;
}

/** Writes an invitation to the app for a phone number, digits only; the user sends it. */
export async function inviteUser(userName: string, text = invitation()): Promise<void> {
  await composeSms(`+${userName}`, text).catch(error =>
    console.warn('No message could be written on this phone', error),
  );
}
